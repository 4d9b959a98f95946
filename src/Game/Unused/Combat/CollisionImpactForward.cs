namespace CornerOffice.Combat;

/// <summary>Shoves away characters who touch the front of its object.</summary>
public sealed class CollisionImpactForward : Behaviour
{
    private const float TimeBetweenWarnings = 2.1f;

    /// <summary>The speed of the shove away from the middle of the object, in units per second.</summary>
    [Authored] private float _explosionForce = 5;
    [Authored] private float _upwardForce = 3;

    /// <summary>The speed that is added in the direction in which the object faces, in units per second.</summary>
    public float forwardForce = 3;

    /// <summary>Seconds between two shoves.</summary>
    [Authored] private float _damageDelay = 0.3f;
    [Authored] private DamageData _damageData = null!;
    [Authored] private EffectSoundBank? _warningSound;

    private float _lastWarningTime = float.NegativeInfinity;
    private float _lastDamageTime = float.NegativeInfinity;

    protected override void OnContactBegin(Contact contact)
    {
        var side = Transform.InverseTransformPoint(contact.Points[0].Point).WithY(0).Normalized;
        if (side.Z <= 0.4f || Time.Now - _lastDamageTime <= _damageDelay) return;
        if (contact.Other.GetComponentInParent<Health>() is not { } health) return;

        _lastDamageTime = Time.Now;
        Shove(health, Transform.TransformDirection(side.MultiplyX(1.2f)));
        if (_warningSound == null || Time.Now - _lastWarningTime <= TimeBetweenWarnings) return;
        _lastWarningTime = Time.Now;
        StartRoutine(WarningSound(0.1f));
    }

    private void Shove(Health health, Vector3 way)
    {
        var velocity = (way * _explosionForce).WithY(_upwardForce) + Transform.Forward * forwardForce;
        health.TakeDamage(new(null, 0, DamageType.Force, Transform.Position, velocity, _damageData));
        _damageData.dealDamageToBodySound.Play(Transform.Position);
        AddTorqueForTime.AddRelativeTorque(health.Unit.Movement.Torso.GameObject, Axis.X, _damageData.spinForce, 0.2f);
    }

    private IEnumerator WarningSound(float delay)
    {
        yield return Wait.Seconds(delay);
        _warningSound.Play(Transform.Position);
    }
}
