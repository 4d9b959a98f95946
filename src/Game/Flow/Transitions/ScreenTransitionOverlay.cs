namespace CornerOffice.Flow;

/// <summary>
/// Covers the screen between scenes: black closes in as a hole, a wipe or a fade, stays while the scenes change, and
/// opens again in the next one. Runs in real time.
/// </summary>
public sealed partial class ScreenTransitionOverlay : SingletonBehaviour<ScreenTransitionOverlay>
{
    /// <summary>What a random transition chooses from.</summary>
    public ETransitionType[] allTransitions = Enum.GetValues<ETransitionType>();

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

    /// <summary>Opens a black screen in a way of its own choice.</summary>
    public void TryRandomTransitionFromBlack(float delay, Transform? followTransform)
    {
        if (IsBlackScreen) Transition(false, allTransitions.ChooseRandom(), true, followTransform, null, delay);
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
    public void HoleToBlack() => Transition(true, ETransitionType.Hole, true);
    public void HoleFromBlack() => Transition(false, ETransitionType.Hole, true);
    public void HoleToBlackOnPlayer() => Transition(true, ETransitionType.Hole, true, PlayerManager.MainHead);
    public void HoleFromBlackOnPlayer() => Transition(false, ETransitionType.Hole, true, PlayerManager.MainHead);
    public void WipeToBlackFromLeft() => Transition(true, ETransitionType.WipeFromLeft, true);
    public void WipeToBlackFromRight() => Transition(true, ETransitionType.WipeFromRight, true);
    public void WipeFromBlackToRight() => Transition(false, ETransitionType.WipeFromLeft, true);
    public void WipeFromBlackToLeft() => Transition(false, ETransitionType.WipeFromRight, true);
    public void FadeToBlack() => Transition(true, ETransitionType.Fade, true);
    public void FadeFromBlack() => Transition(false, ETransitionType.Fade, true);

    private void Begin(IEnumerator steps, Action? completionCallback) =>
        StartRoutine(RoutineUtils.Assign(this, ref _transitionRoutine, Run(steps, completionCallback)));

    private IEnumerator Run(IEnumerator steps, Action? completionCallback)
    {
        yield return steps;
        IsTransitioning = false;
        completionCallback?.Invoke();
    }

    /// <summary>Shows one layer in place of all others. Black that came one way can leave another way.</summary>
    /// <summary>Hides all layers but one, or all.</summary>
    public void SetGroupExclusivelyVisible(CanvasGroup? group)
    {
        _holeLayer.Alpha = _wipeLayer.Alpha = _fadeLayer.Alpha = 0;
        if (group != null) group.Alpha = 1;
        IsBlackScreen = false;
    }

    private void BeginOnLayer(CanvasGroup? layer, bool isBlack)
    {
        SetGroupExclusivelyVisible(layer);
        IsBlackScreen = isBlack;
        IsTransitioning = true;
    }
}
