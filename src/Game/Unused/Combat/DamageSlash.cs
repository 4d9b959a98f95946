namespace CornerOffice.Combat;

/// <summary>Hurts all units of other sides around it once, and is destroyed after a moment.</summary>
public sealed class DamageSlash : Behaviour
{
    private const int Bodies = LayerMasks.Characters | 1 << LayerNumbers.CollideWithOneWayPlatform;

    [Authored] private float _range = 1;
    [Authored] private float _damage = 1;
    [Authored] private float _knockForce = 5;
    [Authored] private float _explosionForce = 2;
    [Authored] private float _life = 0.4f;

    /// <summary>The side that isn't hurt.</summary>
    [Authored] private FactionType _faction;

    private Unit? _unit;

    public void Setup(Unit unit) => (_unit, _faction) = (unit, unit.Faction);

    protected override void OnBegin()
    {
        var hit = new HashSet<Health>();
        foreach (var collider in Surroundings.InSphere(Transform.Position, _range, Bodies))
            if (collider.GetComponentInParent<Health>() is { } health && health.Unit.Faction != _faction && hit.Add(health)) Hit(health);
        Destroy(GameObject, _life);
    }

    /// <summary>Hurts a unit and knocks it to the right, or to the left if the slash is mirrored.</summary>
    private void Hit(Health health)
    {
        var velocity = Vector3.Right * (Transform.LocalScale.X * _knockForce);
        health.TakeDamage(new(_unit, _damage, DamageType.Melee, Transform.Position, velocity, null) { explosionForce = _explosionForce });
        if (_unit != null) _unit.Movement.HasDealtDamageTo(health);
    }
}
