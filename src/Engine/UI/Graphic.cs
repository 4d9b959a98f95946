namespace CornerOffice.Engine;

/// <summary>A UI element that draws something.</summary>
public abstract class Graphic : UIComponent
{
    [Authored] private Color _color = Color.White;
    [Authored] private bool _blocksPointer = true;

    /// <summary>Multiplies what is drawn. Values above 1 brighten it.</summary>
    public Color Color { get => _color; set => _color = value; }

    /// <summary>Whether the pointer notices it, so that what lies behind does not.</summary>
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }
}
