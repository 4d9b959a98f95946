namespace CornerOffice.Flow;

/// <summary>
/// Covers the screen between scenes. It turns black with a hole, a wipe or a fade, stays black while the scenes change, and shows the
/// next scene with any of these transitions. It runs in real time.
/// </summary>
public sealed partial class ScreenTransitionOverlay : SingletonBehaviour<ScreenTransitionOverlay>
{
    /// <summary>The types from which a random transition is chosen.</summary>
    public ETransitionType[] AllTransitions = Enum.GetValues<ETransitionType>();

    private IEnumerator? _transitionRoutine;

    public bool IsTransitioning { get; private set; }

    /// <summary>Whether the screen is black, or about to be. Also true while a menu is dark except for one object.</summary>
    public bool IsBlackScreen { get; private set; }

    /// <summary>
    /// Turns the screen black, or shows the scene again, and ends any other transition. A hole follows
    /// <paramref name="followTransform"/>.
    /// </summary>
    public void Transition(bool toBlack, ETransitionType type, bool withSound, Transform? followTransform = null,
        Action? completionCallback = null, float delay = 0) =>
        Begin(ChooseSteps(toBlack, type, withSound, followTransform, delay), completionCallback);

    /// <summary>Turns the screen black while the music fades, and then loads another scene.</summary>
    public void Leave(ETransitionType type, Transform? followTransform, Action loadNextScene, float delay = 0)
    {
        if (MusicManager.HasInstance) MusicManager.Instance.FadeOut();
        Begin(TurnBlack(), Load);

        IEnumerator TurnBlack()
        {
            yield return ChooseSteps(toBlack: true, type, withSound: true, followTransform, delay);
            // The next frame can take a second. Until it is shown, players see this frame, which is completely black.
            yield return null;
        }

        void Load()
        {
            Graphics.CompileAhead();
            loadNextScene();
        }
    }

    /// <summary>Shows the scene again with a random transition, if the screen is black.</summary>
    public void TryRandomTransitionFromBlack(float delay, Transform? followTransform)
    {
        if (IsBlackScreen) Transition(toBlack: false, AllTransitions.ChooseRandom(), withSound: true, followTransform, delay: delay);
    }

    /// <summary>
    /// Darkens everything in a menu except one object, or shows everything again. The callback is called only after everything is shown
    /// again.
    /// </summary>
    public void SetUIObjectHighlighted(bool shouldSet, float rectSize, bool withSound, Transform objectToHighlight,
        Action? completionCallback = null, float delay = 0)
    {
        Begin(shouldSet
            ? CloseHole(rectSize, withSound, objectToHighlight, delay)
            : OpenHole(rectSize, withSound, objectToHighlight, delay), completionCallback);
    }

    // Transitions without parameters, which buttons can name in the content. No button does so now.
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

    /// <summary>Returns the routine of a transition, and logs the transition.</summary>
    private IEnumerator ChooseSteps(bool toBlack, ETransitionType type, bool withSound, Transform? followTransform, float delay)
    {
        var way = toBlack ? "To" : "From";
        var sound = withSound ? "With" : "Without";
        Log.Info($"[ScreenTransitionOverlay] - Transition | {way} Black | Type = {type} | {sound} Sound");
        return type switch
        {
            ETransitionType.Hole when toBlack => CloseHole(0, withSound, followTransform, delay),
            ETransitionType.Hole => OpenHole(0, withSound, followTransform, delay),
            ETransitionType.Fade => FadeScreen(toBlack, withSound, delay),
            _ when toBlack => WipeIn(type, withSound, delay),
            _ => WipeOut(type, withSound, delay),
        };
    }

    private void Begin(IEnumerator steps, Action? completionCallback) =>
        StartRoutine(RoutineUtils.Assign(this, ref _transitionRoutine, Run(steps, completionCallback)));

    private IEnumerator Run(IEnumerator steps, Action? completionCallback)
    {
        yield return steps;
        IsTransitioning = false;
        _transitionRoutine = null;
        completionCallback?.Invoke();
    }

    /// <summary>Shows one layer and hides the others. With null, all layers are hidden.</summary>
    public void SetGroupExclusivelyVisible(CanvasGroup? group)
    {
        _holeLayer.Alpha = _wipeLayer.Alpha = _fadeLayer.Alpha = 0;
        if (group != null) group.Alpha = 1;
        IsBlackScreen = false;
    }

    /// <summary>
    /// Starts a transition on one layer, and hides the others. A screen that was turned black in one way can be opened in another way.
    /// </summary>
    private void BeginOnLayer(CanvasGroup? layer, bool isBlack)
    {
        SetGroupExclusivelyVisible(layer);
        IsBlackScreen = isBlack;
        IsTransitioning = true;
    }
}
