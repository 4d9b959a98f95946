namespace CornerOffice.Engine;

/// <summary>The size, weight and alignment of a text in the <see cref="Gui"/>.</summary>
public sealed record GuiStyle
{
    public Anchor Alignment { get; init; } = Anchor.TopLeft;
    public bool Bold { get; init; }

    /// <summary>The font size in pixels.</summary>
    public float FontSize { get; init; } = 16;
}
