namespace CornerOffice.Presentation;

/// <summary>Plays the particle system among its children on a hard impact. For example, sheets of paper fly out of an in-tray.</summary>
public sealed class ImpactParticles : Behaviour
{
    /// <summary>The speed of the slowest impact that counts, in units per second.</summary>
    [Authored] private float _minVelocity = 4;

    /// <summary>The shortest time between two bursts of particles, in seconds.</summary>
    [Authored] private float _minDelay = 0.5f;

    private ParticleSystem _particles = null!;
    private float _lastParticleTime;

    protected override void OnCreate() => _particles = RequireComponentInChildren<ParticleSystem>();

    protected override void OnContactBegin(Contact contact)
    {
        if (Time.Now - _lastParticleTime <= _minDelay || contact.RelativeVelocity.Magnitude <= _minVelocity) return;
        _particles.Play();
        _lastParticleTime = Time.Now;
    }
}
