namespace CornerOffice.Sound;

/// <summary>How a part of a body sounds when it is hit.</summary>
public sealed class BodyPartSound : Behaviour
{
    [Authored] private ImpactSoundBank? _softHit;
    [Authored] private ImpactSoundBank? _hardHit;

    /// <summary>From this speed on a hit is hard.</summary>
    [Authored] private float _hardThreshold;

    public void PlaySound(float speed) => (speed >= _hardThreshold ? _hardHit : _softHit).Play(Transform.Position, speed);
}
