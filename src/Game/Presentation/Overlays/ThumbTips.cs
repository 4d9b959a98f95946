namespace CornerOffice.Presentation;

/// <summary>Shows a tip, in the scene or on a canvas: the next one each time that any of these appears.</summary>
public sealed class ThumbTips : Behaviour
{
    [PerRun] private static int _tipIndex = -1;

    public TextMesh? text;
    public Text? canvasText;

    [Authored] private LocalisedString[] _tipTags = [];

    /// <summary>Before the others, where a run leads up.</summary>
    [Authored] private LocalisedString[] _towerTips = [];

    protected override void OnEnable()
    {
        var isInTower = LevelGenerator.HasInstance && LevelManager.Level is { hasExperience: true };
        LocalisedString[] tips = isInTower ? [.. _towerTips, .. _tipTags] : _tipTags;
        var tip = tips[++_tipIndex % tips.Length].Localise();
        if (text != null) text.Text = tip;
        if (canvasText != null) canvasText.Value = tip;
    }
}
