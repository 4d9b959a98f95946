namespace CornerOffice.Presentation;

/// <summary>Shows the game's version in a corner of the screen, which each level can choose.</summary>
public sealed class PersistentVersionTextAdapter : SingletonBehaviour<PersistentVersionTextAdapter>
{
    public enum ETextPosition
    {
        TopLeft,
        TopRight,
        BottomRight,
        BottomLeft,
    }

    private const float FadeSeconds = 0.2f;

    public CanvasGroup textGroup = null!;
    public RectTransform textRect = null!;
    public Text text = null!;

    [Authored] private Text _slowTimeText = null!;

    private IEnumerator? _positionSwitchRoutine;

    public ETextPosition CurrentTextPosition { get; private set; }

    /// <summary>
    /// Shows the speed in place of the version while the game is slowed down by a key. Players who look for help may press F1 by
    /// accident, and would think that the game is broken.
    /// </summary>
    protected override void OnFrame()
    {
        var speed = TimeManager.HasInstance ? TimeManager.Instance.ScaleByKey : 1;
        text.Enabled = speed == 1;
        _slowTimeText.Enabled = speed < 1;
        if (speed >= 1) return;
        var percent = Mathf.RoundToInt(speed * 100);
        _slowTimeText.Value = string.Format(LocalisationManager.LocaliseKey("UI_Label_HUD_TimeByKey"), percent);
    }

    /// <summary>
    /// Moves the text to another corner. It fades out first, and then in again, except in a build for exhibitions, where it stays hidden.
    /// </summary>
    public void SetTextPosition(ETextPosition positionToSet)
    {
        CurrentTextPosition = positionToSet;
        StartRoutine(RoutineUtils.Assign(this, ref _positionSwitchRoutine, SwitchPosition(positionToSet)));
    }

    /// <summary>Moves the text to another corner at once, without fading.</summary>
    public void ChangePosition(ETextPosition positionToChangeTo)
    {
        var isRight = positionToChangeTo is ETextPosition.TopRight or ETextPosition.BottomRight;
        var y = positionToChangeTo is ETextPosition.TopLeft or ETextPosition.TopRight ? 1 : 0;
        text.Alignment = _slowTimeText.Alignment = isRight ? TextAlignment.Right : TextAlignment.Left;
        textRect.AnchorMin = new(0, y);
        textRect.AnchorMax = new(1, y);
        textRect.Pivot = new(isRight ? 1 : 0, y);
        textRect.AnchoredPosition = Vector2.Zero;
    }

    private IEnumerator SwitchPosition(ETextPosition position)
    {
        yield return MiscUtils.Fade(textGroup, 0, FadeSeconds);
        ChangePosition(position);
        if (!GameSettings.AppInfo.IsExhibitionBuild) yield return MiscUtils.Fade(textGroup, 1, FadeSeconds);
    }
}
