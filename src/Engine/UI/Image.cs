namespace CornerOffice.Engine;

public enum FillMethod
{
    /// <summary>From left to right.</summary>
    Horizontal,

    /// <summary>From bottom to top.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}

/// <summary>A panel in one colour, or a sprite.</summary>
public sealed class Image : Graphic
{
    [Authored] private Sprite? _sprite;
    [Authored] private float _corner;
    [Authored] private FillMethod _fillMethod;
    [Authored] private float _fill = 1;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }

    /// <summary>The radius of the corners of a panel.</summary>
    public float Corner { get => _corner; set => _corner = value; }

    public FillMethod FillMethod { get => _fillMethod; set => _fillMethod = value; }

    /// <summary>How much of it is shown, 0 to 1.</summary>
    public float FillAmount { get => _fill; set => _fill = Mathf.Clamp01(value); }
}
