namespace CornerOffice.Character;

/// <summary>Pulls a torso to a point for a moment, so that an attack reaches its target, and then removes itself.</summary>
public sealed class CloserForce : Behaviour
{
    private const float ArmLength = 0.8f;

    /// <summary>Seconds for which the movement of the target is predicted.</summary>
    private const float Foresight = 0.15f;

    [Authored] private float _force = 100;
    [Authored] private float _life = 0.12f;

    private Vector3 _targetPosition;
    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        var wanted = (_targetPosition - _rigidbody.Position) * 10;
        _rigidbody.Velocity = Vector3.Lerp(_rigidbody.Velocity, wanted, _force * Time.Delta);
        _life -= Time.Delta;
        if (_life <= 0) Destroy(this);
    }

    public void MoveTowards(Vector3 target, float force) => (_targetPosition, _force) = (target, force);

    /// <summary>Pulls a unit toward the nearest enemy in sight. Returns null when there is none, or when it is near enough.</summary>
    public static CloserForce? TryCloseUponEnemy(Unit closingUnit, float force, float range, Vector3 offset, float minRange, float maxAngle)
    {
        if (!UnitManager.HasInstance) return null;
        var enemy = UnitManager.Instance.FindClosestEnemyInSight(closingUnit, maxAngle, range, false);
        if (enemy == null) return null;

        var position = enemy.Position + enemy.Movement.Torso.Velocity * Foresight;
        var way = position - closingUnit.Position;
        if (way.Magnitude <= minRange) return null;

        var closer = closingUnit.Movement.Torso.GameObject.AddComponent<CloserForce>();
        closer.MoveTowards(position - way.Normalized * ArmLength + offset, force);
        return closer;
    }
}
