namespace CornerOffice.Engine;

/// <summary>How plain text stands in a rectangle of the <see cref="Gui"/>.</summary>
public sealed record GuiStyle
{
    public Anchor Alignment { get; init; } = Anchor.TopLeft;
    public bool Bold { get; init; }

    /// <summary>The height of the letters' square, in pixels.</summary>
    public float FontSize { get; init; } = 16;
}
