namespace CornerOffice.Presentation;

/// <summary>What the players see of their own state over the scene, as one that can fade.</summary>
public sealed class MainUICanvas : SingletonBehaviour<MainUICanvas>
{
    /// <summary>The whole HUD; the group beside it unless set.</summary>
    public CanvasGroup? mainGroup;

    /// <summary>The part that shows special abilities.</summary>
    public CanvasGroup? abilityHudGroup;

    private readonly GroupFade _mainFade = new();
    private readonly GroupFade _abilityFade = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        if (mainGroup == null) mainGroup = GetComponent<CanvasGroup>();
    }

    /// <summary>Hides it or shows it, in real time. The answer can be yielded to wait for the end.</summary>
    public Routine FadeHud(bool hide, float timeToFade = -1, Action? postCompleteAction = null) =>
        _mainFade.Start(this, mainGroup, hide ? 0 : 1, timeToFade, postCompleteAction);

    public Routine FadeAbilityHud(bool hide, float timeToFade = -1, Action? postCompleteAction = null) =>
        _abilityFade.Start(this, abilityHudGroup, hide ? 0 : 1, timeToFade, postCompleteAction);

    /// <summary>One fade at a time. One that is replaced counts as finished, so that nobody waits for it for ever.</summary>
    private sealed class GroupFade
    {
        private Routine? _routine;
        private Action? _pendingAction;

        public Routine Start(Behaviour host, CanvasGroup? group, float alpha, float seconds, Action? action)
        {
            // A replaced fade's action may itself start a fade.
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
