namespace CornerOffice.Combat;

/// <summary>One hit. <see cref="Health.TakeDamage"/> changes it on the way, and nobody keeps it.</summary>
public sealed class Damage(Unit? owner, float damageAmount, DamageType damageType, DamageData? data)
{
    private Vector3? _point;

    public Damage(Unit? owner, float damageAmount, DamageType damageType, Vector3 damagePoint, Vector3 damageVelocity, DamageData? data)
        : this(owner, damageAmount, damageType, data) => (this.damagePoint, this.damageVelocity) = (damagePoint, damageVelocity);

    /// <summary>The unit that is credited with it.</summary>
    public readonly Unit? owner = owner;

    /// <summary>The unit behind it: the one who lit the fire, threw the body or kicked the chair, or else the owner.</summary>
    public Unit? Culprit { get => field.OrNull() ?? owner.OrNull(); set; }

    /// <summary>Hit points; a negative amount heals.</summary>
    public float damageAmount = damageAmount;

    public DamageType damageType = damageType;

    /// <summary>The struck part of the body.</summary>
    public Rigidbody? damagedRigidbody;

    /// <summary>Where it hits. A hit that names no place is given one by <see cref="Health.TakeDamage"/>.</summary>
    public Vector3 damagePoint
    {
        get => _point ?? Vector3.Zero;
        set => _point = value;
    }

    /// <summary>Whether <see cref="damagePoint"/> was set.</summary>
    public bool HasPlace => _point is not null;

    /// <summary>How the victim is thrown.</summary>
    public Vector3 damageVelocity;

    /// <summary>The striking limb or thing.</summary>
    public Rigidbody? damagingRigidbody;

    /// <summary>How strongly the victim is pushed away from the point.</summary>
    public float explosionForce;

    public readonly DamageData? data = data;

    /// <summary>Passed on by an earlier hit; such a hit is not passed on again.</summary>
    public bool isChainedDamage;

    /// <summary>A hit that costs nothing and only throws.</summary>
    public static Damage Shove(Unit? owner, Vector3 point, Vector3 velocity, float explosionForce, Rigidbody? damagedRigidbody = null) =>
        new(owner, 0, DamageType.Force, point, velocity, data: null)
        {
            explosionForce = explosionForce,
            damagedRigidbody = damagedRigidbody,
        };
}
