namespace CornerOffice.Engine;

/// <summary>A UI element that draws something.</summary>
public abstract class Graphic : UIComponent
{
    /// <summary>While something grows or shrinks, its letters and pictures are drawn anew only in steps of so many pixels.</summary>
    private const float SizeStep = 16;

    /// <summary>What is larger is stretched.</summary>
    private const float LargestSize = 400;

    [Authored] private Color _color = Color.White;
    [Authored] private Material? _material;
    [Authored] private bool _blocksPointer = true;

    private Color _tint = Color.White;
    private float _pixelsBefore;

    /// <summary>Multiplies what is drawn. Values above 1 brighten it.</summary>
    public Color Color { get => _color; set => _color = value; }

    /// <summary>Multiplies the colour by its own; with an emission it glows.</summary>
    public Material? Material { get => _material; set => _material = value; }

    /// <summary>Whether the pointer notices it, so that what lies behind does not.</summary>
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }

    /// <summary>What a control adds to the colour to show its state.</summary>
    internal Color Tint { get => _tint; set => _tint = value; }

    internal abstract void Paint(UIBatch batch, in DrawSpace space);

    private protected Color ShownColor => Shown(_color);

    /// <summary>A colour as the control's state and the material change it.</summary>
    private protected Color Shown(Color color) => color * _tint * (_material == null ? Color.White : _material.color);

    /// <summary>The size at which to ask the atlas for something that is so many pixels high: exact, once it rests.</summary>
    private protected float AtlasSize(float pixels)
    {
        var isMoving = _pixelsBefore != 0 && MathF.Abs(pixels - _pixelsBefore) > 0.01f;
        _pixelsBefore = pixels;
        return MathF.Min(LargestSize, isMoving ? MathF.Ceiling(pixels / SizeStep) * SizeStep : pixels);
    }
}
