namespace CornerOffice.Weapons;

/// <summary>Steers its projectile toward a target in a corkscrew. Without a target, the projectile flies straight on and sways.</summary>
public sealed class DrunkProjectileMovement : Behaviour
{
    private const float DeflectedDistance = 7;

    /// <summary>How much the projectile sways on its way. On the curve, the start of the way is at 0, and the target at 1.</summary>
    public AnimationCurve drunkednessCurve = AnimationCurve.Linear(0, 1, 1, 0);

    /// <summary>How much the projectile rises on its way. On the curve, the start of the way is at 0, and the target at 1.</summary>
    public AnimationCurve upwardCurve = AnimationCurve.Linear(0, 0, 1, 0);

    /// <summary>The speed of the corkscrew in degrees per second.</summary>
    [Authored] private float _twistSpeed = 400;

    [Authored] private float _bendAmount = 0.3f;

    /// <summary>The greatest speed at which the projectile turns, in degrees per second.</summary>
    [Authored] private float _drunkenRotationSpeed = 270;

    /// <summary>Seconds after which the projectile stops rising.</summary>
    [Authored] private float _maxUpTime = 5.5f;

    /// <summary>Whether the projectile flies to where the target was at the start. Only works in levels that are seen from above.</summary>
    [Authored] private bool _followPosition;

    private Unit? _targetUnit;
    private Vector3 _targetPositon;
    private FloorTargetIndicator? _currentTargetIndicator;
    private float _initialDistance = 5;
    private float _twistDegrees;

    private Vector3 WayToTarget
    {
        get
        {
            if (_followPosition) return _targetPositon - Transform.Position;
            return _targetUnit != null ? _targetUnit.Position - Transform.Position : Transform.Forward;
        }
    }

    protected override void OnFrame()
    {
        _maxUpTime -= Time.Delta;
        _twistDegrees += _twistSpeed * Time.Delta;
        var way = WayToTarget;
        var progress = 1 - (LevelManager.MovingOnXZ ? way.WithY(0) : way).Magnitude / _initialDistance;
        var wobble = Transform.Rotation * Quaternion.Euler(0, 0, _twistDegrees) * Vector3.Up * drunkednessCurve.Evaluate(progress);
        var lift = Vector3.Up * (upwardCurve.Evaluate(progress) * Mathf.Clamp01(_maxUpTime * 0.6f));
        var desired = Quaternion.LookRotation(way.Normalized + (wobble + lift) * _bendAmount);
        Transform.Rotation = Quaternion.RotateTowards(Transform.Rotation, desired, _drunkenRotationSpeed * Time.Delta);
    }

    public void Setup(Unit? target)
    {
        _targetUnit = target;
        _twistDegrees = Random.Range(0, 360);
        if (target == null)
        {
            _followPosition = false;
            return;
        }
        _initialDistance = MathF.Max(Vector3.Distance(Transform.Position, target.Position), 0.01f);
        if (_followPosition) MarkFloorUnder(target);
    }

    /// <summary>
    /// Chooses a new target after a unit has deflected the projectile: one of that unit's enemies. If there is none, a projectile that
    /// flies to a fixed position flies away from the unit, and any other one keeps its target.
    /// </summary>
    public void FindNewTarget(Unit searchingUnit)
    {
        if (UnitManager.Instance.FindHomingTarget(searchingUnit) is { } target)
        {
            Setup(target);
            return;
        }
        if (!_followPosition) return;
        var here = Transform.Position.WithY(0);
        _targetPositon = here - (searchingUnit.Position.WithY(0) - here).Normalized * DeflectedDistance;
        if (_currentTargetIndicator == null) return;
        _currentTargetIndicator.Transform.Position = _targetPositon.WithY(_currentTargetIndicator.Transform.Position.Y);
    }

    private void MarkFloorUnder(Unit target)
    {
        if (!LevelManager.MovingOnXZ)
        {
            Log.Error("Not implemented: target a position in XY");
            return;
        }
        if (_currentTargetIndicator != null) Destroy(_currentTargetIndicator.GameObject);
        _targetPositon = target.Position.WithY(0);
        _currentTargetIndicator = EffectsController.CreateFloorTarget(_targetPositon, GameObject, scaleM: 1);
    }
}
