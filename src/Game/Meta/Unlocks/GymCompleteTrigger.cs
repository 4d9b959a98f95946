/*
 * Polls the use counts of two groups of machines every frame and, once all reach their targets,
 * starts a single routine that saves the reward in the normal tower's progress, then presents it
 * in slow motion while players are invulnerable.
 */
namespace CornerOffice.Meta;

/// <summary>Unlocks the secret archetype once every machine in the gym has been used often enough.</summary>
public sealed class GymCompleteTrigger : Behaviour
{
    private const float SlowTimeScale = 0.02f;

    /// <summary>Machines that must be used a hundred times.</summary>
    [Authored] private PlayerMovementTrigger[] _triggers100 = [];

    /// <summary>Machines that must be used ten times.</summary>
    [Authored] private PlayerMovementTrigger[] _triggers10 = [];

    [Authored] private EffectSoundBank? _sound;

    private bool _hasTriggered;

    protected override void OnFrame()
    {
        if (_hasTriggered) return;
        // An empty group counts as complete, while one machine at 99 of 100 holds everything back.
        _hasTriggered = Array.TrueForAll(_triggers100, static spot => spot.TriggerCount >= 100)
            && Array.TrueForAll(_triggers10, static spot => spot.TriggerCount >= 10);
        if (_hasTriggered && !GameSettings.AppInfo.IsExhibitionBuild) StartRoutine(Complete());
    }

    private IEnumerator Complete()
    {
        var reward = OfficeArchitype.Saitama;
        var progress = GameSaveDataController.GetLevelData(LevelInfo.NormalTower);
        // A reward that is already owned ends the routine here, before time or players are
        // touched.
        if (progress is null || progress.HasArchetypeUnlocked(reward)) yield break;
        progress.SetArchetypeUnlocked(reward);
        // Saving comes before the presentation, so the unlock doesn't depend on the screen
        // existing or its page being turned.
        GameSaveDataController.TrySave();
        if (!UnlockScreen.HasInstance) yield break;

        PlayerManager.Instance.MakePlayersInvulnerable(true);
        TimeManager.Instance.LerpTimeScaleTo(SlowTimeScale, this);
        yield return PauseMenu.WaitUnpaused(1);
        _sound.Play(Transform.Position);
        yield return UnlockScreen.Instance.Present([reward]);
        yield return Wait.RealSeconds(1);
        TimeManager.Instance.LerpTimeScaleTo(1, this);
        PlayerManager.Instance.MakePlayersInvulnerable(false);
    }
}
