namespace CornerOffice.Tower;

/// <summary>A spot where the heroes gather to leave a scene together.</summary>
public sealed class WayOutTrigger : GatheringSpot
{
    /// <summary>The object that takes the heroes away once it is activated.</summary>
    [Authored] private GameObject _leaving = null!;

    [Authored] private EffectSoundBank? _sound;

    public override float CollectRange() => WithRoomForOthers(1.2f);

    public override void Collect(CharacterMovement character)
    {
        if (_leaving.ActiveSelf) return;
        _leaving.SetActive(true);
        _sound.Play(Transform.Position);
    }
}
