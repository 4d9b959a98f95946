namespace CornerOffice.Sound;

/// <summary>Lets a prop be heard when it hits something.</summary>
public sealed class ImpactSounds : Behaviour
{
    /// <summary>What is set down in a new level settles first, silently.</summary>
    private const float SilentStart = 0.5f;

    public ImpactSoundBank? impactSounds;

    private float _spawnTime;

    public void ChangeImpactSounds(ImpactSoundBank? newImpactSounds) => impactSounds = newImpactSounds;

    protected override void OnCreate() => _spawnTime = Time.Now;

    protected override void OnContactBegin(Contact contact)
    {
        if (impactSounds == null || Time.Now - _spawnTime < SilentStart) return;
        var speed = contact.RelativeVelocity.Magnitude;
        if (speed <= impactSounds.VelocityRange.Min) return;
        impactSounds.Play(Transform.Position, speed);
    }
}
