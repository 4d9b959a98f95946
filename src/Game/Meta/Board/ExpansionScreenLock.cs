namespace CornerOffice.Meta;

/// <summary>
/// A lock on the board of expansions. It breaks at the first visit after the victory that opens it, while the players watch.
/// </summary>
public sealed class ExpansionScreenLock : Behaviour
{
    private const float RumbleSeconds = 1.4f;
    private const float RumbleStepSeconds = 0.1f;
    private const float RattlesForSeconds = 0.5f;
    private const float ShrinkSeconds = 0.5f;

    /// <summary>The number of victories at which the lock opens.</summary>
    [Authored] private int _lockLevel = 1;

    [Authored] private AnimatedImage _animatedImage = null!;
    [Authored] private Transform[] _lockLines = [];
    [Authored] private EffectSoundBank? _lockBreakSound;
    [Authored] private EffectSoundBank? _rumbleSound;

    private ExpansionScreenController? _parentController;

    public bool BusyAnimating { get; private set; }

    protected override void OnBegin() => StartRoutine(OpenIfEarned());

    public void SetParentController(ExpansionScreenController parent) => _parentController = parent;

    private IEnumerator OpenIfEarned()
    {
        while (!GameSaveDataController.IsInitialised) yield return null;
        var progress = ExpansionScreenController.Progress;
        if (progress.TimesCompleted < _lockLevel) yield break;
        if (progress.LastTimesCompletedDisplayed < _lockLevel)
        {
            BusyAnimating = true;
            // This happens before the board can be seen, so that the board does not jump.
            ExpansionButtonsHolderPanner.Instance.SetLockedPanTransform(Transform);
            while (_parentController == null || !_parentController.IsVisible) yield return null;
            yield return Break();
            _parentController.SelectClosestButton(Transform.LocalPosition);
            BusyAnimating = false;
        }
        GameObject.SetActive(false);
    }

    private IEnumerator Break()
    {
        yield return Wait.Seconds(RumbleSeconds);
        _rumbleSound.Play();
        for (var left = RumbleSeconds; left > 0; left -= RumbleStepSeconds)
        {
            UIShake.TryRumble(duration: 1, strengthM: 1.7f - left, speedM: 1);
            _animatedImage.Enabled = left < RattlesForSeconds;
            yield return Wait.Seconds(RumbleStepSeconds);
        }
        _animatedImage.Disappear();
        _lockBreakSound.Play();
        _parentController!.ThrowConfettiFrom(Transform);
        yield return Wait.Seconds(0.23f);
        yield return Tween.Run(this, ShrinkSeconds, ShrinkLines);
        ExpansionButtonsHolderPanner.Instance.SetLockedPanTransform(null);
    }

    private void ShrinkLines(float progress)
    {
        foreach (var line in _lockLines) line.LocalScale = new(1 - progress, 1, 1);
    }
}
