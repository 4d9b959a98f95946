namespace CornerOffice.Enemies;

/// <content>The character's target, and what the character sees of it.</content>
public sealed partial class EnemyAI
{
    /// <summary>
    /// The greatest distance at which an idle character notices a target. In levels that are seen from the side, only soldiers and
    /// characters whose idle state has <see cref="EnemyIdleState.alwaysKnowAboutHero"/> have this limit. Others notice anybody on their
    /// storey.
    /// </summary>
    [Authored] private float _enemySightRange = 16;

    /// <summary>The greatest distance at which the character attacks.</summary>
    [Authored] private float _enemyAttackRange = 1;

    /// <summary>The greatest difference in height at which the character attacks.</summary>
    [Authored] private float _attackSightRangedY = 0.66f;

    /// <summary>
    /// The distance above which the character doesn't charge at a target that it sees. Only values below 9 have an effect, because targets
    /// that are further away don't count as seen here.
    /// </summary>
    [Authored] private float _chargeAtEnemyRange = 1000;

    /// <summary>Whether the character never gives up a target.</summary>
    [Authored] private bool _lockOntoEnemy;

    /// <summary>Whether the character must see its target to attack it. For levels that are seen from above.</summary>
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

    /// <summary>Whether the character saw its target when it last looked.</summary>
    public bool HasPlayerInSight { get; private set; }

    /// <summary>Whether the character was told in which direction to look while it stands. For levels that are seen from above.</summary>
    public bool MustFaceSpecificDirection => _faceSpecificXZDirection;
    public Vector3 XZFacingDirection => _facingXZDirection;

    /// <summary>The direction in which the character aims its gun or turns its head. For levels that are seen from the side.</summary>
    public Vector3 XYFacingDirection { get; private set; }

    /// <summary>The side on which the target is: 1 for right, -1 for left. Without a target, the side that the character faces.</summary>
    public int TargetUnitDirection =>
        _targetUnit == null ? _movement.FacingDirection : Mathf.SideOf(_targetUnit.Position.X - _movement.Position.X);

    internal bool IsLockedOntoTarget => _lockOntoEnemy && _targetUnit != null && _targetUnit.Faction != _unit.Faction;

    internal bool IsTargetOutOfAction => _targetUnit != null && !UnitManager.IsFree(_targetUnit);

    /// <summary>
    /// Whether a neutral character on the ground floors kills itself when it has no target. Never true now: only the Annex has this
    /// setting, and levels that are seen from above ignore it.
    /// </summary>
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

    /// <summary>Sets the target, or removes it, and keeps the character from looking for another one for some seconds.</summary>
    public void AssignNewEnemyTarget(Unit? newTarget, float duration)
    {
        _targetUnit = newTarget;
        if (_currentState is { } state) state.LookForEnemyAfterDelay(duration);
    }

    public void ClearEnemyTarget() => _targetUnit = null;

    /// <summary>Gives up the target and becomes idle. Ignored if the character never gives up a target.</summary>
    public void ForgetEnemy()
    {
        if (_lockOntoEnemy) return;
        _targetUnit = null;
        TransitionToIdleState(forced: false);
    }

    /// <summary>Looks for a target at once.</summary>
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

    /// <summary>Ends an order to look in a direction. The character keeps looking where it looks now.</summary>
    public void AlignXZDirection() => (_facingXZDirection, _faceSpecificXZDirection) = (_movement.XZFacingDirection, false);

    public void SetRequireLineOfSight(bool required) => _requireLineOfSight = required;

    /// <summary>Turns the character toward its target. For levels that are seen from the side.</summary>
    public void CheckFacingDirection()
    {
        if (_targetUnit != null) _movement.ForceFacingDirection(Mathf.SideOf(_targetUnit.Position.X - _unit.Position.X));
    }

    public float GetTargetDistance() => _targetUnit == null ? float.MaxValue : Vector3.Distance(_targetUnit.Position, _unit.Position);

    public bool IsTargetInAttackRange() => _targetUnit != null && GetTargetDistance() < _enemyAttackRange
        && MathF.Abs(_targetUnit.Position.Y - _unit.Position.Y) < _attackSightRangedY && HasFootingToAttack;

    internal bool HasFootingToAttack => _canAttackInAir || _movement.IsNearGround();

    /// <summary>
    /// Returns whether the character sees its target: it must be near enough and in front of the character's chest, with no wall between
    /// them.
    /// </summary>
    public bool PlayerInSight(float sightDistance, float sightAngle, float raycastRadius)
    {
        HasPlayerInSight = _targetUnit != null && CanSee(_targetUnit.Position, sightDistance, sightAngle, raycastRadius);
        if (HasPlayerInSight) SetLastSeenEnemyPosition(_targetUnit!.Position);
        return HasPlayerInSight;
    }

    /// <summary>
    /// Returns a random position at which somebody might be. It is beside the character. In levels that are seen from above, it is near
    /// the origin of the level instead.
    /// </summary>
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
