namespace CornerOffice.Presentation;

/// <summary>Shows a tip, in the scene or on a canvas. Each new one shows the next.</summary>
public sealed class ThumbTips : Behaviour
{
    [PerRun] private static int _tipIndex = -1;

    public TextMesh? text;
    public Text? canvasText;

    [Authored] private LocalisedString[] _tipTags = [];

    private int _ownIndex;

    protected override void OnCreate() => _ownIndex = ++_tipIndex;

    protected override void OnBegin()
    {
        var tip = _tipTags[_ownIndex % _tipTags.Length].Localise();
        if (text != null) text.Text = tip;
        if (canvasText != null) canvasText.Value = tip;
    }
}
