namespace CornerOffice.Sound;

/// <summary>The sounds of a part of a body that is hit.</summary>
public sealed class BodyPartSound : Behaviour
{
    [Authored] private ImpactSoundBank? _softHit;
    [Authored] private ImpactSoundBank? _hardHit;

    /// <summary>The speed from which on a hit counts as hard.</summary>
    [Authored] private float _hardThreshold;

    public void PlaySound(float speed) => (speed >= _hardThreshold ? _hardHit : _softHit).Play(Transform.Position, speed);
}
