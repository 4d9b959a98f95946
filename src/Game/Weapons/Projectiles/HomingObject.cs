namespace CornerOffice.Weapons;

/// <summary>Moves its body toward the nearest enemy of its owner, if a passive allows it.</summary>
public sealed class HomingObject : Behaviour
{
    private const float SightRange = 28;

    [Authored] private float _baseTurnSpeed = 8;
    [Authored] private float _baseSpeed = 4;

    /// <summary>Whether the object stays at its initial height.</summary>
    [Authored] private bool _maintainYHeight;

    private Rigidbody _rigidbody = null!;
    private Unit? _unit;
    private Unit? _targetUnit;
    private float _yHeight;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (_targetUnit != null)
        {
            var aim = _maintainYHeight ? _targetUnit.Position.WithY(_yHeight) : _targetUnit.Position;
            _rigidbody.Ease((aim - Transform.Position).Normalized * _baseSpeed, _baseTurnSpeed);
        }
        else if (_unit != null)
        {
            FindTarget();
            _rigidbody.Drag *= 2;
        }
    }

    public void Setup(Unit? owner, Vector3 velocity)
    {
        (_unit, _yHeight) = (owner, Transform.Position.Y);
        var passives = PassiveManager.Current;
        if (!passives.ProjectilesCanHome)
        {
            Enabled = false;
            return;
        }
        if (passives.ProjectilesBetterHoming)
        {
            _baseTurnSpeed *= 1.5f;
            _baseSpeed *= 1.6f;
        }
        _rigidbody.Drag *= passives.ProjectilesBetterHoming ? 0.1f : 0.2f;
        _rigidbody.Velocity = velocity.WithY(0) * (_baseSpeed * 0.1f);
        FindTarget();
    }

    private void FindTarget()
    {
        var soon = Transform.Position + _rigidbody.Velocity / 2;
        _targetUnit = _unit == null ? null : UnitManager.Instance.FindNearestEnemyUnit(_unit, soon, SightRange, homingViewAngle: 360);
        if (_targetUnit == null) Enabled = false;
    }
}
