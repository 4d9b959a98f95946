namespace CornerOffice.Engine;

/// <summary>How a control is tinted in each of its states.</summary>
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

    /// <summary>With the pointer on it.</summary>
    public Color highlighted;

    public Color pressed;
    public Color selected;

    /// <summary>While it cannot be used.</summary>
    public Color disabled;

    /// <summary>Applied to all of them.</summary>
    public float multiplier;

    /// <summary>Real seconds from one to the next.</summary>
    public float fadeDuration;
}
