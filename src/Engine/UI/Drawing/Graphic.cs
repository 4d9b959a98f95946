namespace CornerOffice.Engine;

/// <summary>A UI element that draws something.</summary>
public abstract class Graphic : UIComponent
{
    /// <summary>
    /// While an element grows or shrinks, its letters and pictures get new cells in the atlas only in steps of this many pixels.
    /// </summary>
    private const float SizeStep = 16;

    /// <summary>The maximum size of a cell, in pixels. Anything larger is scaled up from it.</summary>
    private const float LargestSize = 400;

    [Authored] private Color _color = Color.White;
    [Authored] private Material? _material;
    [Authored] private bool _blocksPointer = true;

    private Color _tint = Color.White;
    private float _pixelsBefore;

    /// <summary>The colour by which everything in the element is multiplied. Values above 1 brighten it.</summary>
    public Color Color { get => _color; set => _color = value; }

    /// <summary>
    /// A material by whose colour the element's colour is multiplied. A panel also has a glow in the colour of the material's emission,
    /// unless that is black.
    /// </summary>
    public Material? Material { get => _material; set => _material = value; }

    /// <summary>Whether the element catches the pointer. If not, the pointer reaches what is behind it.</summary>
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }

    /// <summary>The colour by which a control multiplies the element to show its state.</summary>
    internal Color Tint { get => _tint; set => _tint = value; }

    internal abstract void Paint(UIBatch batch, in DrawSpace space);

    private protected Color ShownColor => Shown(_color);

    /// <summary>Returns a colour as it is changed by the control's state and the material.</summary>
    private protected Color Shown(Color color) => color * _tint * (_material == null ? Color.White : _material.color);

    /// <summary>
    /// Returns the size, in pixels, at which the atlas must provide letters or a picture drawn at the given size. While that size changes,
    /// the result is rounded up to a multiple of <see cref="SizeStep"/>. It is never larger than <see cref="LargestSize"/>.
    /// </summary>
    private protected float AtlasSize(float pixels)
    {
        var isMoving = _pixelsBefore != 0 && MathF.Abs(pixels - _pixelsBefore) > 0.01f;
        _pixelsBefore = pixels;
        return MathF.Min(LargestSize, isMoving ? MathF.Ceiling(pixels / SizeStep) * SizeStep : pixels);
    }
}
