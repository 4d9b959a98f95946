namespace CornerOffice.Presentation;

/// <summary>The HUD on the screen. It can fade as a whole, or only the part that shows special abilities.</summary>
public sealed class MainUICanvas : SingletonBehaviour<MainUICanvas>
{
    /// <summary>The group of the whole HUD. If it is null, the group on this object is used.</summary>
    public CanvasGroup? mainGroup;

    /// <summary>The group that shows special abilities.</summary>
    public CanvasGroup? abilityHudGroup;

    private readonly GroupFade _mainFade = new();
    private readonly GroupFade _abilityFade = new();

    /// <summary>How visible the HUD is, from 0 to 1. 1 if there is no HUD.</summary>
    public static float HudAlpha => HasInstance && Instance.mainGroup != null ? Instance.mainGroup.Alpha : 1;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (mainGroup == null) mainGroup = GetComponent<CanvasGroup>();
    }

    /// <summary>
    /// Fades the HUD out or in, in real time. A negative time means the usual one. Returns the routine, so that callers can wait for it.
    /// </summary>
    public Routine FadeHud(bool hide, float timeToFade = -1, Action? postCompleteAction = null) =>
        _mainFade.Start(this, mainGroup, hide ? 0 : 1, timeToFade, postCompleteAction);

    public Routine FadeAbilityHud(bool hide, float timeToFade = -1, Action? postCompleteAction = null) =>
        _abilityFade.Start(this, abilityHudGroup, hide ? 0 : 1, timeToFade, postCompleteAction);

    /// <summary>Runs one fade at a time. A fade that is replaced counts as finished, so that nobody waits for it forever.</summary>
    private sealed class GroupFade
    {
        private Routine? _routine;
        private Action? _pendingAction;

        public Routine Start(Behaviour host, CanvasGroup? group, float alpha, float seconds, Action? action)
        {
            // The callback of a replaced fade may start a fade itself.
            while (_pendingAction is not null) Finish();
            host.StopRoutine(_routine);
            _pendingAction = action;
            var routine = host.StartRoutine(Fade(group, alpha, seconds));
            if (!routine.HasEnded) _routine = routine;
            return routine;
        }

        private IEnumerator Fade(CanvasGroup? group, float alpha, float seconds)
        {
            if (group != null) yield return MiscUtils.Fade(group, alpha, seconds);
            Finish();
        }

        private void Finish()
        {
            var action = _pendingAction;
            _pendingAction = null;
            action?.Invoke();
        }
    }
}
