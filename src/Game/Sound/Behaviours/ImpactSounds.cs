namespace CornerOffice.Sound;

/// <summary>Plays a sound when a prop hits something.</summary>
public sealed class ImpactSounds : Behaviour
{
    /// <summary>Seconds without a sound at the start, while the props of a new level settle.</summary>
    private const float SilentStart = 0.5f;

    public ImpactSoundBank? impactSounds;

    /// <summary>Whether the particle system among the object's children starts with each sound.</summary>
    [Authored] private bool _emitParticlesToo;

    [Authored] private bool _onlyWhenOnScreen;

    private ParticleSystem? _particles;
    private float _spawnTime;

    public void ChangeImpactSounds(ImpactSoundBank? newImpactSounds) => impactSounds = newImpactSounds;

    protected override void OnCreate()
    {
        _spawnTime = Time.Now;
        if (_emitParticlesToo) _particles = GetComponentInChildren<ParticleSystem>(true);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (impactSounds == null || Time.Now - _spawnTime < SilentStart) return;
        var speed = contact.RelativeVelocity.Magnitude;
        if (speed <= impactSounds.VelocityRange.Min) return;
        if (_onlyWhenOnScreen && !IsOnScreen(contact.Points[0].Point)) return;
        if (impactSounds.Play(Transform.Position, speed) != null && _particles != null) _particles.Play();
    }

    private static bool IsOnScreen(Vector3 point) =>
        !CameraManager.HasInstance || CameraManager.Instance.IsOnScreen(point, xBuffer: 2, yBuffer: 2);
}
