namespace CornerOffice.Combat;

/// <summary>A hit. <see cref="Health.TakeDamage"/> may change it. Don't keep it after that.</summary>
public sealed class Damage(Unit? owner, float damageAmount, DamageType damageType, DamageData? data)
{
    private Vector3? _point;

    public Damage(Unit? owner, float damageAmount, DamageType damageType, Vector3 damagePoint, Vector3 damageVelocity, DamageData? data)
        : this(owner, damageAmount, damageType, data) => (this.damagePoint, this.damageVelocity) = (damagePoint, damageVelocity);

    /// <summary>
    /// The attacker, or null if there is none, as in most falls. If a fragile part of a body hits the ground, this is the victim itself.
    /// </summary>
    public readonly Unit? owner = owner;

    /// <summary>
    /// The unit that gets the credit if the victim dies: the one who lit the fire, threw the body or kicked the chair. If there was no
    /// such unit, it is the owner.
    /// </summary>
    public Unit? Culprit { get => field.OrNull() ?? owner.OrNull(); set; }

    /// <summary>The health that the hit takes. A negative number heals.</summary>
    public float damageAmount = damageAmount;

    public DamageType damageType = damageType;

    /// <summary>The part of the body that was hit.</summary>
    public Rigidbody? damagedRigidbody;

    /// <summary>Where the hit lands. If it isn't set, <see cref="Health.TakeDamage"/> sets it to the victim's head.</summary>
    public Vector3 damagePoint
    {
        get => _point ?? Vector3.Zero;
        set => _point = value;
    }

    /// <summary>Whether <see cref="damagePoint"/> was set.</summary>
    public bool HasPlace => _point is not null;

    /// <summary>The velocity that the hit gives to its victim.</summary>
    public Vector3 damageVelocity;

    /// <summary>The limb or thing that hit.</summary>
    public Rigidbody? damagingRigidbody;

    /// <summary>How strongly the victim is pushed away from <see cref="damagePoint"/>.</summary>
    public float explosionForce;

    public readonly DamageData? data = data;

    /// <summary>Whether the hit was passed on from another victim. Such a hit is not passed on again.</summary>
    public bool isChainedDamage;

    /// <summary>Returns a hit that takes no health, and only pushes.</summary>
    public static Damage Shove(Unit? owner, Vector3 point, Vector3 velocity, float explosionForce, Rigidbody? damagedRigidbody = null) =>
        new(owner, 0, DamageType.Force, point, velocity, data: null)
        {
            explosionForce = explosionForce,
            damagedRigidbody = damagedRigidbody,
        };
}
