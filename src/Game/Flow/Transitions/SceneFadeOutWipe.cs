namespace CornerOffice.Flow;

/// <summary>
/// A black sheet with a hole, which belongs to one scene. The hole closes around a character, and the next scene can follow by itself. No
/// scene of the game contains this component.
/// </summary>
public sealed class SceneFadeOutWipe : SingletonBehaviour<SceneFadeOutWipe>
{
    private const float NearlyThere = 0.01f;

    /// <summary>Whether the scene begins in black.</summary>
    [Authored] private bool _startHidden;

    /// <summary>How fast the hole opens and closes: the rate of its exponential easing, per second.</summary>
    [Authored] private float _fadeSpeed = 8;

    /// <summary>The size of the hole at which the whole screen is visible.</summary>
    [Authored] private float _openSize = 4500;

    [Authored] private GameObject _sheet = null!;
    [Authored] private ScreenHole _hole = null!;
    [Authored] private GameObject _loadingText = null!;
    [Authored] private EffectSoundBank? _fadeOutSound;
    [Authored] private EffectSoundBank? _fadeInSound;
    [Authored] private SceneReference? _nextScene;

    private IEnumerator? _currentFadeRoutine;

    /// <summary>Whether the hole is closing or has closed.</summary>
    public bool IsFading { get; private set; }

    /// <summary>Whether another scene is loaded when the hole has closed.</summary>
    public bool IsLoadingNewScene { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        _sheet.SetActive(_startHidden);
        _loadingText.SetActive(false);
        _hole.Show(0, null);
    }

    /// <summary>Closes the hole around an object, and loads the next scene.</summary>
    public void FadeOut(Transform? followTransform) => FadeOut(followTransform, null, true);

    public void FadeOut(Transform? followTransform, SceneReference? sceneToLoad, bool shouldLoadScene,
        Action? completionCallback = null, bool playSounds = true)
    {
        IsLoadingNewScene = shouldLoadScene;
        _nextScene = sceneToLoad ?? _nextScene;
        StartRoutine(RoutineUtils.Assign(this, ref _currentFadeRoutine, Close(followTransform, completionCallback, playSounds)));
    }

    /// <summary>Opens the hole again, in game time.</summary>
    public void FadeIn(Transform? followTransform, Action? completionCallback = null, bool playSounds = true)
    {
        IsFading = false;
        StartRoutine(RoutineUtils.Assign(this, ref _currentFadeRoutine, Open(followTransform, completionCallback, playSounds)));
    }

    private IEnumerator Close(Transform? followTransform, Action? completionCallback, bool playSounds)
    {
        if (playSounds) _fadeOutSound.Play();
        IsFading = true;
        ShowSheet();
        for (var share = 1f; share > NearlyThere; share = Mathf.Lerp(share, 0, Time.RealDelta * _fadeSpeed))
        {
            _hole.Show(share * _openSize, followTransform);
            yield return null;
        }
        _hole.Show(0, followTransform);
        completionCallback?.Invoke();
        _loadingText.SetActive(true);
        if (!IsLoadingNewScene) yield break;

        Log.Info($"_nextScene name {_nextScene?.SceneName}");
        SceneController.LoadScene(_nextScene);
    }

    private IEnumerator Open(Transform? followTransform, Action? completionCallback, bool playSounds)
    {
        if (playSounds) _fadeInSound.Play();
        ShowSheet();
        for (var share = 0f; share < 1 - NearlyThere; share = Mathf.Lerp(share, 1, Time.Delta * _fadeSpeed))
        {
            _hole.Show(share * _openSize, followTransform);
            yield return null;
        }
        completionCallback?.Invoke();
        _sheet.SetActive(false);
    }

    private void ShowSheet()
    {
        _sheet.SetActive(true);
        _loadingText.SetActive(false);
        _hole.Center();
    }
}
