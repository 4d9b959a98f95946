namespace CornerOffice.Presentation;

/// <summary>
/// The screen that appears at a video trigger, with a spinner while it prepares. There are no videos, so it would only request an
/// advertisement. Nothing in the game creates it.
/// </summary>
public sealed class VideoContainer : SingletonBehaviour<VideoContainer>
{
    private const float SpinnerFadeSeconds = 0.2f;

    public CanvasGroup loadingSpinnerGroup = null!;
    public RectTransform loadingSpinnerRect = null!;
    public WorldSpaceSpringReveal springReveal = null!;

    /// <summary>Degrees per second.</summary>
    public float loadingSpinnerSpeed = -360;

    private IEnumerator? _playerPrepareRoutine;
    private IEnumerator? _spinnerRoutine;
    private VideoTrigger? _triggerPlaying;

    protected override void OnBegin() => springReveal.SetVisible(false, forceVisibility: true, quiet: true);

    /// <summary>
    /// Shows the screen, and requests an advertisement. The screen can do nothing else, because there are no videos. So even
    /// <see cref="StopVid"/> calls this method.
    /// </summary>
    public void SetClipToPlay()
    {
        if (!springReveal.IsVisible)
        {
            SetSpinnerRotating(true);
            springReveal.SetVisible(true);
        }
        StartRoutine(RoutineUtils.Assign(this, ref _playerPrepareRoutine, Prepare()));
    }

    public void SetTriggered(VideoTrigger trigger)
    {
        if (IsTriggeredByThis(trigger)) return;
        _triggerPlaying = trigger;
        Transform.Position = trigger.VideoPlayerPosition.Position;
        SetClipToPlay();
    }

    public void SetNotTriggered(VideoTrigger trigger)
    {
        if (!IsTriggeredByThis(trigger)) return;
        _triggerPlaying = null;
        SetClipToPlay();
    }

    public bool IsTriggeredByThis(VideoTrigger trigger) => _triggerPlaying == trigger;
    public void PlayDebugVid() => SetClipToPlay();
    public void StopVid() => SetClipToPlay();

    public void SetSpinnerRotating(bool rotate) =>
        StartRoutine(RoutineUtils.Assign(this, ref _spinnerRoutine,
            rotate ? Spin() : MiscUtils.Fade(loadingSpinnerGroup, 0, SpinnerFadeSeconds)));

    private IEnumerator Prepare()
    {
        yield return null;
        OpenAD.Instance.Quenzo(JumpSceneOpenAD.GameUIPlacement);
        SetSpinnerRotating(false);
    }

    private IEnumerator Spin()
    {
        loadingSpinnerGroup.Alpha = 1;
        while (true)
        {
            loadingSpinnerRect.Rotate(new(0, 0, loadingSpinnerSpeed * Time.Delta));
            yield return null;
        }
    }
}
