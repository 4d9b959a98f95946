namespace CornerOffice.Presentation;

/// <summary>Shows the next tip each time that it is enabled, in the scene or on a canvas.</summary>
public sealed class ThumbTips : Behaviour
{
    [PerRun] private static int _tipIndex = -1;

    public TextMesh? text;
    public Text? canvasText;

    [Authored] private LocalisedString[] _tipTags = [];

    /// <summary>Tips for the tower, which come before the other tips.</summary>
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
