namespace CornerOffice.Sound;

/// <summary>The sounds of a part of a body that is hit.</summary>
public sealed class BodyPartSound : Behaviour
{
    [Authored] private ImpactSoundBank? _softHit;
    [Authored] private ImpactSoundBank? _hardHit;

    /// <summary>The minimum speed of a hard hit, in units per second.</summary>
    [Authored] private float _hardThreshold;

    public void PlaySound(float speed) => (speed >= _hardThreshold ? _hardHit : _softHit).Play(Transform.Position, speed);
}
