namespace CornerOffice.Story;

/// <summary>A loading bar in the story of the job hunt. It loads nothing, but slows down and breaks. Then other panels follow.</summary>
public sealed class LoadingStory : Behaviour
{
    public enum ELoadingPhase
    {
        DelayAtStart,
        IntialLoading,
        SlowDownLoading,
        ErrorDetectedPhase,
    }

    private const float StartDelaySeconds = 0.5f;
    private const float PercentPerSecond = 20;
    private const float SlowFromPercent = 34;
    private const float BreakAtPercent = 40;
    private const float SlowPace = 0.25f;
    private const float LowestPitch = 0.2f;
    private const float Silence = 0.01f;

    /// <summary>
    /// The story after the last panel. Nothing reads this value: the panel's button uses <see cref="StoryContinue.nextStory"/>.
    /// </summary>
    public GameObject? nextStory;

    public PulsePostProcessVolumeWeight pulseRed = null!;
    public EffectSoundBank? crashSound;
    public EffectSoundBank? loadingSound;
    [NotAuthored] public EffectSoundInstance? loadingSoundInstance;

    [Authored] private Text _percentageText = null!;
    [Authored] private Image _loadingBar = null!;

    /// <summary>The panels in order. The first one holds the bar.</summary>
    [Authored] private GameObject[] _noScenarios = [];

    [Authored] private AudioSource _musicSource = null!;

    private ELoadingPhase _currentLoadingPhase;
    private float _delay;
    private float _percent;
    private int _shownPercent = -1;
    private int _currentStory;

    protected override void OnBegin() => ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(delay: 0, followTransform: null);

    protected override void OnFrame()
    {
        switch (_currentLoadingPhase)
        {
            case ELoadingPhase.DelayAtStart: AwaitStart(); break;
            case ELoadingPhase.IntialLoading: Load(); break;
            case ELoadingPhase.SlowDownLoading: Stall(); break;
        }
        ShowProgress();
    }

    /// <summary>Replaces the panel with the next one. The last one stays.</summary>
    public void Continue()
    {
        UIShake.TryRumble(duration: 2, strengthM: 5, speedM: 1);
        crashSound.Play();
        pulseRed.StartPulsing();
        if (_currentStory + 1 >= _noScenarios.Length) return;
        _noScenarios[_currentStory++].SetActive(false);
        var panel = _noScenarios[_currentStory];
        panel.SetActive(true);
        PlayerUIController.AllPlayersFocus(panel.GetComponentInChildren<Button>());
    }

    private void AwaitStart()
    {
        _delay += Time.Delta;
        if (_delay <= StartDelaySeconds) return;
        loadingSoundInstance = loadingSound.Play();
        _currentLoadingPhase = ELoadingPhase.IntialLoading;
    }

    private void Load()
    {
        _percent += Time.Delta * PercentPerSecond;
        if (_percent >= SlowFromPercent) _currentLoadingPhase = ELoadingPhase.SlowDownLoading;
    }

    private void Stall()
    {
        _percent += Time.Delta * PercentPerSecond * SlowPace;
        RunSoundsDown();
        if (_percent <= BreakAtPercent) return;
        if (loadingSoundInstance != null && !loadingSoundInstance.IsPooled) loadingSoundInstance.StopAndDestroy();
        loadingSoundInstance = null;
        Continue();
        _currentLoadingPhase = ELoadingPhase.ErrorDetectedPhase;
    }

    private void RunSoundsDown()
    {
        _musicSource.Volume *= 1 - 8 * Time.Delta;
        if (_musicSource.Volume < Silence && _musicSource.IsPlaying) _musicSource.Stop();
        if (loadingSoundInstance != null && loadingSoundInstance.IsPlaying)
            loadingSoundInstance.PitchMultiplier = Mathf.Lerp(loadingSoundInstance.PitchMultiplier, LowestPitch, 4 * Time.Delta);
    }

    private void ShowProgress()
    {
        _loadingBar.FillAmount = _percent / 100;
        var rounded = Mathf.RoundToInt(_percent);
        if (rounded != _shownPercent) _percentageText.Value = $"{rounded}%";
        _shownPercent = rounded;
    }
}
