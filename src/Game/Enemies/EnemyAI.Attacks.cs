namespace CornerOffice.Enemies;

/// <content>How it attacks, and how it gets on with its friends.</content>
public sealed partial class EnemyAI
{
    private const float RushingSpeed = 2.5f;

    /// <summary>Up to this distance it takes its close attacks.</summary>
    [Authored] private float _enemyCloseAttackRange = 2;

    /// <summary>How long it is busy with one attack.</summary>
    [Authored] private float _enemyAttackDelay = 1;

    // Its own attacks in turn. Where a list is empty, the body has a default one.
    [Authored] private CharacterMovementState[] _overrideCloseAttackStates = [];
    [Authored] private CharacterMovementState[] _overrideRangedAttackStates = [];

    /// <summary>Against somebody who comes running at it.</summary>
    [Authored] private CharacterMovementState[] _overrideDefenseAttackStates = [];

    /// <summary>After the first of those it lets everybody come close.</summary>
    [Authored] private bool _onlyCloseRangeAfterDefence;

    /// <summary>Seen from above: attacks only whom it faces.</summary>
    [Authored] private bool _faceEnemyBeforeAttacking;

    /// <summary>How far from its enemy a charge ends.</summary>
    [Authored] private float _targetMovementRangeFromEnemy;

    /// <summary>How far behind the next friend it queues; 0 for pushing past.</summary>
    [Authored] private float _leavePaddingFromOtherEnemies;

    /// <summary>Seen from above: how fast a charge turns, in radians a second.</summary>
    public float XZTurningSpeed = 2;

    // The part of the floor in which it charges.
    [Authored] private float _minPositionX = -10000;
    [Authored] private float _maxPositionX = 10000;

    /// <summary>In turn, to get past a friend who stands in the way.</summary>
    [Authored] private CharacterMovementState[] _overtakeEnemyMovementStates = [];

    [Authored] private CharacterMovementState? _callOtherEnemiesMovementState;

    private int _attackCloseCount;
    private int _attackRangedCount;
    private int _attackDefenseCount;
    private int _reactToEnemyCount;

    public float MinXPosition => _minPositionX;
    public float MaxXPosition => _maxPositionX;
    public float AttackDelay => _enemyAttackDelay;
    public bool FaceEnemyBeforeAttacking => _faceEnemyBeforeAttacking;
    public float TargetMovementRangeFromEnemy => _targetMovementRangeFromEnemy;
    public float LeavePaddingBetweenOtherEnemies => _leavePaddingFromOtherEnemies;

    /// <summary>What the attack button plays now; null for the body's own choice.</summary>
    public CharacterMovementState? GetOverriddenAttackState()
    {
        if (GetTargetDistance() <= _enemyCloseAttackRange) return Next(_overrideCloseAttackStates, ref _attackCloseCount);
        if (_overrideDefenseAttackStates.Length == 0 || !IsTargetRushingAtIt)
            return Next(_overrideRangedAttackStates, ref _attackRangedCount);

        if (_onlyCloseRangeAfterDefence) _enemyAttackRange = _enemyCloseAttackRange - 0.01f;
        return Next(_overrideDefenseAttackStates, ref _attackDefenseCount);
    }

    public void ChangeOverridenAttacks(CharacterMovementState[] closeRangeAttacks, CharacterMovementState[] longRangeAttacks)
    {
        (_overrideCloseAttackStates, _overrideRangedAttackStates) = (closeRangeAttacks, longRangeAttacks);
        _attackRangedCount = -1;
    }

    public bool IsInAir() => _movement.IsInAir(1.2f);

    /// <summary>Whether somebody right before it goes the same way.</summary>
    public bool IsAnotherUnitBlocking()
    {
        var next = UnitManager.Instance.FindNearestEnemyUnit(
            _unit, _movement.FacingDirection, sightXDistance: 1, sightYDistance: 2, includeFriends: true);
        return next != null && next.Movement.FacingDirection == _movement.FacingDirection;
    }

    public CharacterMovementState? GetOvertakeEnemyMovementState() => Next(_overtakeEnemyMovementStates, ref _reactToEnemyCount);

    public void TryOvertakeEnemy()
    {
        if (!_unit.Health.IsAlive) return;
        if (GetOvertakeEnemyMovementState() is { } state) _movement.PlayMovementState(state, forceInterrupt: false);
    }

    /// <summary>Idle and working friends nearby come and look. For levels seen from above.</summary>
    public void CallFriends(Vector3 targetPosition, Vector3 facingDirection)
    {
        if (_callOtherEnemiesMovementState is { } calling) _movement.PlayMovementState(calling, forceInterrupt: true);
        UnitManager.Instance.CallFriendlyAIs(_unit, 16, targetPosition, facingDirection);
    }

    private bool IsTargetRushingAtIt => _targetUnit != null
        && Mathf.SideOf(_unit.Position.X - _targetUnit.Position.X) == _targetUnit.Movement.FacingDirection
        && MathF.Abs(_targetUnit.Movement.Torso.Velocity.X) > RushingSpeed;

    private static CharacterMovementState? Next(CharacterMovementState[] states, ref int count) =>
        states.Length == 0 ? null : states[Math.Max(0, count++) % states.Length];
}
