namespace CornerOffice.Enemies;

/// <content>Whom it fights, and what it sees of them.</content>
public sealed partial class EnemyAI
{
    [Authored] private float _enemySightRange = 16;

    /// <summary>Closer than this, and less far above or below, it attacks.</summary>
    [Authored] private float _enemyAttackRange = 1;
    [Authored] private float _attackSightRangedY = 0.66f;

    /// <summary>Below 100: an enemy seen further away than this is left alone.</summary>
    [Authored] private float _chargeAtEnemyRange = 1000;

    /// <summary>Never lets go of an enemy it has found.</summary>
    [Authored] private bool _lockOntoEnemy;

    /// <summary>In levels seen from above: whether it must see whom it attacks.</summary>
    [Authored] private bool _requireLineOfSight = true;

    [Authored] private bool _canAttackInAir;

    private Unit? _targetUnit;
    private Vector3 _facingXZDirection;
    private bool _faceSpecificXZDirection;

    public Unit? TargetUnit => _targetUnit.OrNull();
    public Vector3 LastSeenTargetPosition { get; private set; }
    public float SightRange => _enemySightRange;
    public float AttackRange => _enemyAttackRange;
    public float ChargeRange => _chargeAtEnemyRange;
    public bool LockOntoEnemy => _lockOntoEnemy;
    public bool RequireLineOfSight => _requireLineOfSight;
    public bool CanAttackInAir => _canAttackInAir;

    /// <summary>What the last look at its enemy told.</summary>
    public bool HasPlayerInSight { get; private set; }

    /// <summary>In levels seen from above: whether it has been told where to look while it stands.</summary>
    public bool MustFaceSpecificDirection => _faceSpecificXZDirection;
    public Vector3 XZFacingDirection => _facingXZDirection;

    /// <summary>Where a soldier aims in levels seen from the side.</summary>
    public Vector3 XYFacingDirection { get; private set; }

    /// <summary>The side on which its enemy is, or the one it faces without one.</summary>
    public int TargetUnitDirection =>
        _targetUnit == null ? _movement.FacingDirection : Mathf.SideOf(_targetUnit.Position.X - _movement.Position.X);

    internal bool IsLockedOntoTarget => _lockOntoEnemy && _targetUnit != null && _targetUnit.Faction != _unit.Faction;

    internal bool IsTargetOutOfAction => _targetUnit != null && !UnitManager.IsFree(_targetUnit);

    internal bool MustKillItselfWithoutTarget => _unit.Faction == FactionType.Neutral && IsOnGroundFloors
        && !LevelManager.MovingOnXZ && LevelManager.GroundLevelNeutralWithoutTargetMustKillThemself;

    private bool IsTargetTooFarToCharge => _targetUnit != null && _chargeAtEnemyRange < 100
        && GetTargetDistance() > _chargeAtEnemyRange && PlayerInSight(sightDistance: 9, sightAngle: 60, raycastRadius: 0.33f);

    public void AssignEnemyTarget(Unit? newTarget)
    {
        _targetUnit = newTarget;
        if (newTarget != null) LastSeenTargetPosition = newTarget.Position;
    }

    public void AssignEnemyTarget(EnemyAITarget newAITarget)
    {
        (_targetUnit, LastSeenTargetPosition) = (newAITarget.TargetUnit, newAITarget.LastSeenPosition);
        if (LevelManager.MovingOnXZ) _facingXZDirection = newAITarget.LastSeenDirection;
        else XYFacingDirection = newAITarget.LastSeenDirection;
    }

    /// <summary>Gives it an enemy, or none, and keeps it from looking for another for so many seconds.</summary>
    public void AssignNewEnemyTarget(Unit? newTarget, float duration)
    {
        _targetUnit = newTarget;
        if (_currentState is { } state) state.LookForEnemyAfterDelay(duration);
    }

    public void ClearEnemyTarget() => _targetUnit = null;

    /// <summary>Gives up, unless it never does.</summary>
    public void ForgetEnemy()
    {
        if (_lockOntoEnemy) return;
        _targetUnit = null;
        TransitionToIdleState(forced: false);
    }

    /// <summary>Looks around now.</summary>
    public void LookForEnemy()
    {
        if (_currentState is { } state) state.LookForEnemy(this);
    }

    public void LookForEnemiesNextFrame()
    {
        if (_currentState is { } state) state.LookForEnemiesNextFrame();
    }

    public void SetLastSeenEnemyPosition(Vector3 pos) => (LastSeenTargetPosition, _faceSpecificXZDirection) = (pos, false);

    public void SetLastSeenEnemyXZPosition(Vector3 pos, Vector3 XZDirection) =>
        (LastSeenTargetPosition, _facingXZDirection, _faceSpecificXZDirection) = (pos, XZDirection, true);

    public void SetLastSeenEnemyXYPosition(Vector3 pos, Vector3 XYDirection) =>
        (LastSeenTargetPosition, XYFacingDirection) = (pos, XYDirection);

    public void SetLastSeenEnemyXYDirection(Vector3 XYDirection) => XYFacingDirection = XYDirection;

    /// <summary>Is content with where it looks.</summary>
    public void AlignXZDirection() => (_facingXZDirection, _faceSpecificXZDirection) = (_movement.XZFacingDirection, false);

    public void SetRequireLineOfSight(bool required) => _requireLineOfSight = required;

    /// <summary>Turns the body to its enemy.</summary>
    public void CheckFacingDirection()
    {
        if (_targetUnit != null) _movement.ForceFacingDirection(Mathf.SideOf(_targetUnit.Position.X - _unit.Position.X));
    }

    public float GetTargetDistance() => _targetUnit == null ? float.MaxValue : Vector3.Distance(_targetUnit.Position, _unit.Position);

    public bool IsTargetInAttackRange() => _targetUnit != null && GetTargetDistance() < _enemyAttackRange
        && MathF.Abs(_targetUnit.Position.Y - _unit.Position.Y) < _attackSightRangedY && HasFootingToAttack;

    internal bool HasFootingToAttack => _canAttackInAir || _movement.IsNearGround();

    /// <summary>Whether it sees its enemy: near enough, before its chest, and no wall between them.</summary>
    public bool PlayerInSight(float sightDistance, float sightAngle, float raycastRadius)
    {
        HasPlayerInSight = _targetUnit != null && CanSee(_targetUnit.Position, sightDistance, sightAngle, raycastRadius);
        if (HasPlayerInSight) SetLastSeenEnemyPosition(_targetUnit!.Position);
        return HasPlayerInSight;
    }

    /// <summary>A guess where somebody might be.</summary>
    public Vector3 GetLastSuspectedTargetPosition() => MoveOnXZPlane
        ? Random.OnUnitSphere.WithY(0) * 2
        : _unit.Position + (Random.Value < 0.5f ? Vector3.Left : Vector3.Right);

    private bool CanSee(Vector3 point, float sightDistance, float sightAngle, float raycastRadius)
    {
        var way = point - _unit.Position;
        var forward = _movement.Torso.Transform.Forward.WithY(0);
        if (way.Magnitude >= sightDistance || Vector3.Angle(forward, way.WithY(0)) >= sightAngle) return false;
        return UnitManager.IsClear(_unit.HeadPosition, way.WithY(0), raycastRadius, way.Magnitude - 0.4f);
    }
}
