namespace CornerOffice.Combat;

/// <summary>Makes a thing, such as furniture, hurt characters that it flies into.</summary>
public sealed class ObjectCollisionDamager : Behaviour
{
    private const float TimeBetweenHits = 0.1f;

    /// <summary>Seconds without a hit after which the same character can be hit again.</summary>
    private const float Forgetting = 0.5f;

    /// <summary>The lowest speed at which the thing hurts.</summary>
    [Authored] private float _minVelocity = 1;
    [Authored] private DamageData _damageData = null!;

    /// <summary>Whether the thing turns about a fixed middle. Its speed is then measured where it strikes.</summary>
    [Authored] private bool _isWheel;

    private readonly List<Health> _alreadyHitHealths = [];
    private float _lastCollisionTime = float.NegativeInfinity;
    private Vector3 _lastVelocity;
    private Vector3 _lastSpin;
    private ShovedThing _shove = null!;

    public Rigidbody Rigidbody { get; private set; } = null!;

    protected override void OnCreate()
    {
        Rigidbody = RequireComponent<Rigidbody>();
        _shove = GameObject.GetOrAddComponent<ShovedThing>();
    }

    protected override void OnPhysicsStep()
    {
        (_lastVelocity, _lastSpin) = (Rigidbody.Velocity, Rigidbody.AngularVelocity);
        if (Time.Now - _lastCollisionTime > Forgetting) _alreadyHitHealths.Clear();
    }

    protected override void OnContactBegin(Contact contact)
    {
        var unit = contact.Other.GetComponentInParent<Unit>();
        var isSpared = _shove.IsTouchedBy(unit) || _shove.SparesFriend(unit);
        _shove.ReceiveTouch(unit);
        if (isSpared || !Enabled || Time.Now - _lastCollisionTime <= TimeBetweenHits) return;
        var point = contact.Points[0].Point;
        var velocity = _lastVelocity;
        if (_isWheel) velocity += Vector3.Cross(_lastSpin, point - Rigidbody.WorldCenterOfMass);
        if (contact.OtherBody is not { } body || !IsRammed(contact, body, velocity)) return;
        var health = contact.Other.GetComponentInParent<Health>();
        if (health != null && !HasAlreadyHit(health)) Hit(health, body, point, velocity);
    }

    public bool HasAlreadyHit(Health health) => _alreadyHitHealths.Contains(health);
    public void ClearAlreadyHits() => _alreadyHitHealths.Clear();

    /// <summary>Returns whether the thing hits the other body, because it is much faster than that body, or moves toward it.</summary>
    private bool IsRammed(Contact contact, Rigidbody body, Vector3 velocity)
    {
        var speed = velocity.Magnitude;
        if (speed <= _minVelocity || contact.RelativeVelocity.Magnitude <= _minVelocity) return false;
        return speed > 1.5f * body.Velocity.Magnitude || Vector3.Dot(velocity.Normalized, contact.RelativeVelocity.Normalized) < -0.2f;
    }

    private void Hit(Health health, Rigidbody body, Vector3 point, Vector3 velocity)
    {
        _lastCollisionTime = Time.Now;
        _alreadyHitHealths.Add(health);
        var amount = _damageData.GetDamage(null, health);
        health.TakeDamage(new(null, amount, DamageType.Melee, point, velocity * _damageData.velocitySpeedM, _damageData)
        {
            Culprit = _shove.Pusher,
            damagedRigidbody = body,
            damagingRigidbody = Rigidbody,
            // Each part of the character gets this push. Without the factor, the character would fly faster than the thing.
            explosionForce = velocity.Magnitude * _damageData.velocitySpeedM,
        });
    }
}
