namespace CornerOffice.Weapons;

/// <summary>A gun that no hand holds.</summary>
public sealed class WeaponSettings
{
    public Projectile? projectile;
    public Transform? firePoint;

    /// <summary>Seconds between shots.</summary>
    public float fireRate;

    /// <summary>Shots in a full load.</summary>
    public float fireCount;

    public float currentFireCount;
    public EffectSoundBank? fireSound;

    /// <summary>A burst is under way.</summary>
    public bool hasFiredGun;

    /// <summary>Loops during a burst.</summary>
    public EffectSoundBank? spinningSound;

    public EffectSoundBank? spinningDownSound;
}
