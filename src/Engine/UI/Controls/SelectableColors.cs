namespace CornerOffice.Engine;

/// <summary>The colours of a control in each of its states. The graphic's own colour is multiplied by them.</summary>
public struct SelectableColors
{
    public static readonly SelectableColors Default = new()
    {
        normal = Color.White,
        highlighted = new(1.06f, 1.06f, 1.06f),
        pressed = new(0.82f, 0.82f, 0.82f),
        selected = new(1.06f, 1.06f, 1.06f),
        disabled = new(0.78f, 0.78f, 0.78f, 0.5f),
        multiplier = 1,
        fadeDuration = 0.1f,
    };

    public Color normal;

    /// <summary>The colour while the pointer is on the control.</summary>
    public Color highlighted;

    public Color pressed;
    public Color selected;

    /// <summary>The colour while the control cannot be used.</summary>
    public Color disabled;

    /// <summary>A factor by which the colours of all states are multiplied.</summary>
    public float multiplier;

    /// <summary>Real seconds for the change from one colour to the next.</summary>
    public float fadeDuration;
}
