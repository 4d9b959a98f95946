namespace CornerOffice.Tower;

/// <summary>The parts of a security camera, and the way it shoots.</summary>
public sealed class SecurityCamSettings
{
    /// <summary>1 if the camera faces right, -1 if it faces left.</summary>
    public float xFacingDirection = 1;

    /// <summary>The camera shoots only if this is above 1. In the warehouse, the upgrade level for security counts instead.</summary>
    public int securityLevel = 1;

    /// <summary>False while the camera warns the heroes, fires a burst, and pauses after it.</summary>
    public bool canFireGun = true;

    /// <summary>The head of the camera, which looks in its forward direction.</summary>
    public Transform cameraJoint = null!;
    [Template] public Projectile projectile = null!;

    /// <summary>The point at which projectiles are created. The camera's line of sight begins at the parent of this point.</summary>
    public Transform firePoint = null!;

    /// <summary>Seconds between the shots of a burst.</summary>
    public float fireRate = 0.2f;

    /// <summary>The number of shots in a burst.</summary>
    public float fireCount = 3;

    /// <summary>The number of shots that are left in the current burst.</summary>
    public float currentFireCount;
    public EffectSoundBank? fireSound;
    public LineRenderer laserLineRenderer = null!;

    /// <summary>The layers that stop the laser.</summary>
    public LayerMask layerMask;
}
