namespace CornerOffice.Enemies;

/// <content>How the character attacks, and how it deals with friends who are in its way.</content>
public sealed partial class EnemyAI
{
    private const float RushingSpeed = 2.5f;

    /// <summary>The greatest distance at which the character uses its close attacks.</summary>
    [Authored] private float _enemyCloseAttackRange = 2;

    /// <summary>
    /// Seconds that the character pauses for each attack. This is the pause before the attack plus the pause after it, without the attack
    /// itself.
    /// </summary>
    [Authored] private float _enemyAttackDelay = 1;

    // The character's own attacks, which it uses one after the other. If a list is empty, the character uses its default attack, which is
    // CharacterMovement.attackState.
    [Authored] private CharacterMovementState[] _overrideCloseAttackStates = [];
    [Authored] private CharacterMovementState[] _overrideRangedAttackStates = [];

    /// <summary>Attacks against a target that runs toward the character, used one after the other.</summary>
    [Authored] private CharacterMovementState[] _overrideDefenseAttackStates = [];

    /// <summary>
    /// Whether the character attacks only at close range once it has used one of <see cref="_overrideDefenseAttackStates"/>.
    /// </summary>
    [Authored] private bool _onlyCloseRangeAfterDefence;

    /// <summary>Whether the character attacks only a target that it faces. For levels that are seen from above.</summary>
    [Authored] private bool _faceEnemyBeforeAttacking;

    /// <summary>How far from its target the character stops when it charges, in units.</summary>
    [Authored] private float _targetMovementRangeFromEnemy;

    /// <summary>How far behind a friend the character stops, in units. 0 if it pushes past friends.</summary>
    [Authored] private float _leavePaddingFromOtherEnemies;

    /// <summary>How fast the character can turn during a charge, in radians per second. For levels that are seen from above.</summary>
    public float XZTurningSpeed = 2;

    // The x positions between which the character chases its target. EnemyWaveChargerAIState ignores them.
    [Authored] private float _minPositionX = -10000;
    [Authored] private float _maxPositionX = 10000;

    /// <summary>The movements to get past a friend who is in the way, used one after the other.</summary>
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

    /// <summary>
    /// Returns the character's own next attack, or null if it must use its default attack, <see cref="CharacterMovement.attackState"/>.
    /// </summary>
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

        // Next() counts both -1 and 0 as the first attack, so the first ranged attack is used twice.
        _attackRangedCount = -1;
    }

    public bool IsInAir() => _movement.IsInAir(1.2f);

    /// <summary>Returns whether somebody right in front of the character faces the same way.</summary>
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

    /// <summary>Calls friends nearby. Idle ones come to look, and working ones only get up. For levels that are seen from above.</summary>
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
