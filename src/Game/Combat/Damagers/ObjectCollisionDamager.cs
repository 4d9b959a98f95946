namespace CornerOffice.Combat;

/// <summary>Furniture and other things that hurt whom they fly into.</summary>
public sealed class ObjectCollisionDamager : Behaviour
{
    private const float TimeBetweenHits = 0.1f;

    /// <summary>After so many seconds without a hit, the same victim can be hit again.</summary>
    private const float Forgetting = 0.5f;

    /// <summary>Slower than this nothing hurts.</summary>
    [Authored] private float _minVelocity = 1;
    [Authored] private DamageData _damageData = null!;

    private readonly List<Health> _alreadyHitHealths = [];
    private float _lastCollisionTime = float.NegativeInfinity;
    private Vector3 _lastVelocity;
    private ShovedThing _shove = null!;

    public Rigidbody Rigidbody { get; private set; } = null!;

    protected override void OnCreate()
    {
        Rigidbody = RequireComponent<Rigidbody>();
        _shove = GameObject.GetOrAddComponent<ShovedThing>();
    }

    protected override void OnPhysicsStep()
    {
        _lastVelocity = Rigidbody.Velocity;
        if (Time.Now - _lastCollisionTime > Forgetting) _alreadyHitHealths.Clear();
    }

    protected override void OnContactBegin(Contact contact)
    {
        var unit = contact.Other.GetComponentInParent<Unit>();
        var isSpared = _shove.IsTouchedBy(unit) || _shove.SparesFriend(unit);
        _shove.ReceiveTouch(unit);
        if (isSpared || !Enabled || Time.Now - _lastCollisionTime <= TimeBetweenHits) return;
        if (contact.OtherBody is not { } body || !IsRammed(contact, body)) return;
        var health = contact.Other.GetComponentInParent<Health>();
        if (health != null && !HasAlreadyHit(health)) Hit(health, body, contact.Points[0].Point);
    }

    public bool HasAlreadyHit(Health health) => _alreadyHitHealths.Contains(health);
    public void ClearAlreadyHits() => _alreadyHitHealths.Clear();

    /// <summary>Much faster than the other, or on its way into it.</summary>
    private bool IsRammed(Contact contact, Rigidbody body)
    {
        var speed = _lastVelocity.Magnitude;
        if (speed <= _minVelocity || contact.RelativeVelocity.Magnitude <= _minVelocity) return false;
        return speed > 1.5f * body.Velocity.Magnitude || Vector3.Dot(_lastVelocity.Normalized, contact.RelativeVelocity.Normalized) < -0.2f;
    }

    private void Hit(Health health, Rigidbody body, Vector3 point)
    {
        _lastCollisionTime = Time.Now;
        _alreadyHitHealths.Add(health);
        var amount = _damageData.GetDamage(null, health);
        health.TakeDamage(new(null, amount, DamageType.Melee, point, _lastVelocity * _damageData.velocitySpeedM, _damageData)
        {
            Culprit = _shove.Pusher,
            damagedRigidbody = body,
            damagingRigidbody = Rigidbody,
            // Each of the victim's bodies gets this push: with all of it, the victim would fly faster than the thing.
            explosionForce = _lastVelocity.Magnitude * _damageData.velocitySpeedM,
        });
    }
}
