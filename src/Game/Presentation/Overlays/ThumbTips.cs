namespace CornerOffice.Presentation;

/// <summary>Shows a tip, in the scene or on a canvas: the next one each time that any of these appears.</summary>
public sealed class ThumbTips : Behaviour
{
    [PerRun] private static int _tipIndex = -1;

    public TextMesh? text;
    public Text? canvasText;

    [Authored] private LocalisedString[] _tipTags = [];

    protected override void OnEnable()
    {
        var tip = _tipTags[++_tipIndex % _tipTags.Length].Localise();
        if (text != null) text.Text = tip;
        if (canvasText != null) canvasText.Value = tip;
    }
}
