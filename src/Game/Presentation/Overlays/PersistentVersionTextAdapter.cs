namespace CornerOffice.Presentation;

/// <summary>Keeps the version in the corner of the screen that the level asks for.</summary>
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

    /// <summary>A player who looks for help may press F1. A slow game that says nothing looks broken.</summary>
    protected override void OnFrame()
    {
        var speed = TimeManager.HasInstance ? TimeManager.Instance.ScaleByKey : 1;
        text.Enabled = speed == 1;
        _slowTimeText.Enabled = speed < 1;
        if (speed >= 1) return;
        var percent = Mathf.RoundToInt(speed * 100);
        _slowTimeText.Value = string.Format(LocalisationManager.LocaliseKey("UI_Label_HUD_TimeByKey"), percent);
    }

    /// <summary>Fades out, moves and fades in again. At a fair it stays away.</summary>
    public void SetTextPosition(ETextPosition positionToSet)
    {
        CurrentTextPosition = positionToSet;
        StartRoutine(RoutineUtils.Assign(this, ref _positionSwitchRoutine, SwitchPosition(positionToSet)));
    }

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
