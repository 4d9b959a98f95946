namespace CornerOffice.Tower;

/// <summary>The parts of a security camera, and how it shoots.</summary>
public sealed class SecurityCamSettings
{
    /// <summary>1 to the right, -1 to the left.</summary>
    public float xFacingDirection = 1;

    /// <summary>Up to 1 it only watches. The side-scrolling level has one of its own, which counts instead.</summary>
    public int securityLevel = 1;

    /// <summary>False while a burst runs.</summary>
    public bool canFireGun = true;

    /// <summary>The head, which looks along its forward direction.</summary>
    public Transform cameraJoint = null!;
    [Template] public Projectile projectile = null!;

    /// <summary>Sight and laser start at its parent.</summary>
    public Transform firePoint = null!;

    /// <summary>Seconds between the shots of a burst.</summary>
    public float fireRate = 0.2f;
    public float fireCount = 3;
    public float currentFireCount;
    public EffectSoundBank? fireSound;
    public LineRenderer laserLineRenderer = null!;

    /// <summary>What stops the laser.</summary>
    public LayerMask layerMask;
}
