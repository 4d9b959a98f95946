/*
 * OnFrame gathers time in _counter while an invitation is possible, and calls Ring whenever
 * _ringRate is reached. Ring restarts _vibrateCounter, which switches the wobble off again after
 * _vibrateTime. A visible prompt or a performed action calls FallSilent, which ends the ringing
 * for good, since _hasDeactivated isn't set back.
 */
namespace CornerOffice.Port;

/// <summary>
/// A phone that rings while a lone player could invite a friend through the desktop store. It stops when a hero comes near.
/// </summary>
public sealed class RemotePlayPhoneRingingZone : CharacterIntervalTrigger
{
    private const float AudibleDistance = 11;

    [Authored] private EffectSoundBank? _ringingSound;
    [Authored] private RotationWobble _ringerWobble = null!;

    // Seconds between two rings, and seconds for which the phone shakes at each ring.
    [Authored] private float _ringRate = 2;
    [Authored] private float _vibrateTime = 0.8f;

    private EffectSoundInstance? _ringingSoundInstance;
    private bool _hasDeactivated;
    /// <summary>
    /// The negative start delays the first ring: with a rate of 2, it comes after about 4 seconds
    /// in which CouldInvite holds.
    /// </summary>
    private float _counter = -2;
    private float _vibrateCounter = -10;

    private static bool CouldInvite => GameSettings.AppInfo.Platform == EPlatform.STEAM && SteamController.Initialized
        && PlayerManager.PlayerCount == 1 && !StoryMomentController.PlayingSequence;

    protected override void OnFrame()
    {
        base.OnFrame();
        // While no invitation is possible the counter pauses and keeps its value.
        if (!_hasDeactivated && CouldInvite) _counter += Time.Delta;
        if (_counter >= _ringRate) Ring();
        if (_vibrateCounter >= _vibrateTime) return;
        _vibrateCounter += Time.Delta;
        if (_vibrateCounter >= _vibrateTime) _ringerWobble.Enabled = false;
    }

    public override void OnShowPrompt(bool isVisible)
    {
        base.OnShowPrompt(isVisible);
        if (isVisible) FallSilent();
    }

    public override void OnPerformAction(bool isActive)
    {
        base.OnPerformAction(isActive);
        if (isActive) FallSilent();
    }

    private void Ring()
    {
        // Subtracting keeps the overshoot, so the rhythm doesn't drift: 2.05 at a rate of 2 leaves
        // 0.05.
        _counter -= _ringRate;
        _vibrateCounter = 0;
        _ringerWobble.Enabled = true;
        _ringingSoundInstance = _ringingSound.Play(Transform.Position);
        var distance = UnitManager.Instance.GetNearestHeroDistance(Transform.Position);
        // The volume falls linearly with distance, 0.5 at 5.5 units and 0 from 11 on, and is set
        // once per ring, so it doesn't follow a hero who moves meanwhile.
        _ringingSoundInstance?.SetVolumeMultiplier(Mathf.Clamp01(1 - distance / AudibleDistance));
    }

    private void FallSilent()
    {
        _hasDeactivated = true;
        _ringerWobble.Enabled = false;
        _ringingSoundInstance = _ringingSoundInstance?.StopAndDestroy();
    }
}
