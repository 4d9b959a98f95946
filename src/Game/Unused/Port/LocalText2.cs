namespace CornerOffice.Port;

/// <summary>Fills its label from the port's table, once. The key is what the label says.</summary>
public sealed class LocalText2 : LocalText
{
    /// <summary>All keys that were looked up, a line each.</summary>
    [PerRun] public static string xx = "";

    public override void UpdataLocalText()
    {
        if (localText == null) return;
        textName = localText.Value;
        xx += textName + "\n";
        base.UpdataLocalText();
    }
}
