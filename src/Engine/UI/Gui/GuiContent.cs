namespace CornerOffice.Engine;

/// <summary>A text that <see cref="Gui"/> draws, and the tooltip for it.</summary>
public sealed class GuiContent(string text)
{
    public string Text { get; set; } = text;

    /// <summary>A text that is shown beside the pointer while the pointer is on <see cref="Text"/>. Empty for none.</summary>
    public string Tooltip { get; set; } = "";
}
