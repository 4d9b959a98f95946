namespace CornerOffice.Tower;

/// <summary>
/// An object, such as a flask, that hurts staff when it is thrown at them. It hurts only a few in one flight, and may explode.
/// </summary>
public sealed class ScienceObject : Behaviour
{
    private const float RestingSpeed = 1;

    [Authored] private DamageData? _damageData;

    /// <summary>The speed above which the object hurts staff, in units per second.</summary>
    [Authored] private float _canCauseDamageThreshold = 11;

    /// <summary>How many enemies the object can hurt in one flight.</summary>
    [Authored] private int _numberOfEnemyHits = 1;
    [Authored] private ExplodeDetachedWeapon? _explodeDetachedWeapon;

    private Vector3 _lastVelocity;
    private int _hitsLeft;
    private bool _isBeingAffectedByScienceWeapon;

    public Rigidbody RigidBody { get; private set; } = null!;

    protected override void OnCreate() => RigidBody = RequireComponentInChildren<Rigidbody>();
    protected override void OnBegin() => _hitsLeft = _numberOfEnemyHits;

    protected override void OnPhysicsStep()
    {
        _lastVelocity = RigidBody.Velocity;
        if (_hitsLeft <= 0 && _lastVelocity.Magnitude <= RestingSpeed) _hitsLeft = _numberOfEnemyHits;
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (_lastVelocity.Magnitude <= _canCauseDamageThreshold || _hitsLeft <= 0) return;
        if (contact.OtherBody is { } victim) TryHurt(victim, contact.Points[0].Point);
        ExplodeObject(contact.GameObject.Layer);
    }

    /// <summary>Sets whether a gun holds the object. While it does, the object can't explode.</summary>
    public void SetIsBeingAffectedByScience(bool isBeingAffected) => _isBeingAffectedByScienceWeapon = isBeingAffected;

    public void ExplodeObject(int collisionLayer)
    {
        if (_explodeDetachedWeapon == null || _isBeingAffectedByScienceWeapon) return;
        _explodeDetachedWeapon.Enabled = true;
        _explodeDetachedWeapon.Setup(UnitManager.Instance.GetNearestHero(RigidBody.Position));
        _explodeDetachedWeapon.TriggerExplosion(collisionLayer);
    }

    private void TryHurt(Rigidbody victim, Vector3 point)
    {
        if (victim.GetComponentInParent<Health>() is not { Unit.Faction: not FactionType.Hero } health) return;
        health.TakeDamage(
            PropImpact.CreateDamage(RigidBody, _lastVelocity, momentumM: 0.5f, _damageData, thrower: null, health, victim, point));
        _hitsLeft--;
    }
}
