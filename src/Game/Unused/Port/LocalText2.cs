namespace CornerOffice.Port;

/// <summary>Translates its label once, with the table of the code for phones. The label's text is the key.</summary>
public sealed class LocalText2 : LocalText
{
    /// <summary>All keys that were looked up, each on a line of its own.</summary>
    [PerRun] public static string xx = "";

    public override void UpdataLocalText()
    {
        if (localText == null) return;
        textName = localText.Value;
        xx += textName + "\n";
        base.UpdataLocalText();
    }
}
