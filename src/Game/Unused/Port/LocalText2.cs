namespace CornerOffice.Port;

/// <summary>Sets the text of its label once, from the phone edition's texts. The key is the label's original text.</summary>
public sealed class LocalText2 : LocalText
{
    /// <summary>The text keys that were looked up, one on each line.</summary>
    [PerRun] public static string xx = "";

    public override void UpdataLocalText()
    {
        if (localText == null) return;
        textName = localText.Value;
        xx += textName + "\n";
        base.UpdataLocalText();
    }
}
