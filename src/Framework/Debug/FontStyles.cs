namespace CornerOffice.Framework;

/// <summary>Text styles for the <see cref="Gui"/>. Each is created when code first asks for it.</summary>
public static class FontStyles
{
    [PerRun] private static GuiStyle? _bold;
    [PerRun] private static GuiStyle? _centered;
    [PerRun] private static GuiStyle? _middleLeftAligned;
    [PerRun] private static GuiStyle? _middleRightAligned;
    [PerRun] private static GuiStyle? _topLeftAligned;
    [PerRun] private static GuiStyle? _topRightAligned;

    /// <summary>Bold and centred.</summary>
    public static GuiStyle Bold => Get(ref _bold, Anchor.Center, isBold: true);

    public static GuiStyle Centered => Get(ref _centered, Anchor.Center, isBold: false);
    public static GuiStyle MiddleLeftAligned => Get(ref _middleLeftAligned, Anchor.Left, isBold: false);
    public static GuiStyle MiddleRightAligned => Get(ref _middleRightAligned, Anchor.Right, isBold: false);
    public static GuiStyle TopLeftAligned => Get(ref _topLeftAligned, Anchor.TopLeft, isBold: false);
    public static GuiStyle TopRightAligned => Get(ref _topRightAligned, Anchor.TopRight, isBold: false);

    /// <summary>Returns the style in a field. If there is none, it creates one from the style of labels.</summary>
    public static GuiStyle Get(ref GuiStyle? style, Anchor alignment, bool isBold) =>
        style ??= Gui.Label with { Alignment = alignment, Bold = isBold };

    public static GuiStyle WithFontSize(this GuiStyle style, int fontSize) => style with { FontSize = fontSize };
}
