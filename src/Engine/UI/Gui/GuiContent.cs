namespace CornerOffice.Engine;

/// <summary>What the <see cref="Gui"/> writes.</summary>
public sealed class GuiContent(string text)
{
    public string Text { get; set; } = text;

    /// <summary>What appears beside the pointer as long as it is on the text.</summary>
    public string Tooltip { get; set; } = "";
}
