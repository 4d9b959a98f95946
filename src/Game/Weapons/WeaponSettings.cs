namespace CornerOffice.Weapons;

/// <summary>The settings of the gun of a <see cref="ProjectileAimAtEnemy"/>, which floats near its owner.</summary>
public sealed class WeaponSettings
{
    public Projectile? projectile;
    public Transform? firePoint;

    /// <summary>Seconds between two shots.</summary>
    public float fireRate;

    /// <summary>The number of shots in a burst.</summary>
    public float fireCount;

    /// <summary>The number of shots that are left in the burst.</summary>
    public float currentFireCount;
    public EffectSoundBank? fireSound;

    /// <summary>Whether a burst is being fired.</summary>
    public bool hasFiredGun;

    /// <summary>A sound that repeats during a burst.</summary>
    public EffectSoundBank? spinningSound;

    public EffectSoundBank? spinningDownSound;
}
