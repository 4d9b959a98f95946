namespace CornerOffice.Flow;

/// <summary>
/// Covers the screen between scenes: black closes in as a hole, a wipe or a fade, stays while the scenes change, and
/// opens again in the next one. Runs in real time.
/// </summary>
public sealed partial class ScreenTransitionOverlay : SingletonBehaviour<ScreenTransitionOverlay>
{
    /// <summary>What a random transition chooses from.</summary>
    public ETransitionType[] AllTransitions = Enum.GetValues<ETransitionType>();

    private IEnumerator? _transitionRoutine;

    public bool IsTransitioning { get; private set; }

    /// <summary>Whether the screen is black, or about to be.</summary>
    public bool IsBlackScreen { get; private set; }

    /// <summary>Goes to black or comes back from it, whatever was running. A hole keeps to what it follows.</summary>
    public void Transition(bool toBlack, ETransitionType type, bool withSound, Transform? followTransform = null,
        Action? completionCallback = null, float delay = 0)
    {
        var (way, sound) = (toBlack ? "To" : "From", withSound ? "With" : "Without");
        Log.Info($"[ScreenTransitionOverlay] - Transition | {way} Black | Type = {type} | {sound} Sound");
        Begin(type switch
        {
            ETransitionType.Hole when toBlack => CloseHole(0, withSound, followTransform, delay),
            ETransitionType.Hole => OpenHole(0, withSound, followTransform, delay),
            ETransitionType.Fade => FadeScreen(toBlack, withSound, delay),
            _ when toBlack => WipeIn(type, withSound, delay),
            _ => WipeOut(type, withSound, delay),
        }, completionCallback);
    }

    /// <summary>Goes to black while the music fades, and then on to another scene.</summary>
    public void Leave(ETransitionType type, Transform? followTransform, Action loadNextScene, float delay = 0)
    {
        if (MusicManager.HasInstance) MusicManager.Instance.FadeOut();
        Transition(toBlack: true, type, withSound: true, followTransform, Load, delay);

        void Load()
        {
            Graphics.CompileAhead();
            loadNextScene();
        }
    }

    /// <summary>Opens a black screen in a way of its own choice.</summary>
    public void TryRandomTransitionFromBlack(float delay, Transform? followTransform)
    {
        if (IsBlackScreen) Transition(toBlack: false, AllTransitions.ChooseRandom(), withSound: true, followTransform, delay: delay);
    }

    /// <summary>Darkens all but one thing of a menu, or lets go of it.</summary>
    public void SetUIObjectHighlighted(bool shouldSet, float rectSize, bool withSound, Transform objectToHighlight,
        Action? completionCallback = null, float delay = 0)
    {
        Begin(shouldSet
            ? CloseHole(rectSize, withSound, objectToHighlight, delay)
            : OpenHole(rectSize, withSound, objectToHighlight, delay), completionCallback);
    }

    // For buttons.
    public void HoleToBlack() => Transition(toBlack: true, ETransitionType.Hole, withSound: true);
    public void HoleFromBlack() => Transition(toBlack: false, ETransitionType.Hole, withSound: true);
    public void HoleToBlackOnPlayer() => Transition(toBlack: true, ETransitionType.Hole, withSound: true, PlayerManager.MainHead);
    public void HoleFromBlackOnPlayer() => Transition(toBlack: false, ETransitionType.Hole, withSound: true, PlayerManager.MainHead);
    public void WipeToBlackFromLeft() => Transition(toBlack: true, ETransitionType.WipeFromLeft, withSound: true);
    public void WipeToBlackFromRight() => Transition(toBlack: true, ETransitionType.WipeFromRight, withSound: true);
    public void WipeFromBlackToRight() => Transition(toBlack: false, ETransitionType.WipeFromLeft, withSound: true);
    public void WipeFromBlackToLeft() => Transition(toBlack: false, ETransitionType.WipeFromRight, withSound: true);
    public void FadeToBlack() => Transition(toBlack: true, ETransitionType.Fade, withSound: true);
    public void FadeFromBlack() => Transition(toBlack: false, ETransitionType.Fade, withSound: true);

    private void Begin(IEnumerator steps, Action? completionCallback) =>
        StartRoutine(RoutineUtils.Assign(this, ref _transitionRoutine, Run(steps, completionCallback)));

    private IEnumerator Run(IEnumerator steps, Action? completionCallback)
    {
        yield return steps;
        IsTransitioning = false;
        _transitionRoutine = null;
        completionCallback?.Invoke();
    }

    /// <summary>Hides all layers but one, or all.</summary>
    public void SetGroupExclusivelyVisible(CanvasGroup? group)
    {
        _holeLayer.Alpha = _wipeLayer.Alpha = _fadeLayer.Alpha = 0;
        if (group != null) group.Alpha = 1;
        IsBlackScreen = false;
    }

    /// <summary>Shows one layer in place of all others. Black that came one way can leave another way.</summary>
    private void BeginOnLayer(CanvasGroup? layer, bool isBlack)
    {
        SetGroupExclusivelyVisible(layer);
        IsBlackScreen = isBlack;
        IsTransitioning = true;
    }
}
