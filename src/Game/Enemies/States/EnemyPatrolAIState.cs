namespace CornerOffice.Enemies;

/// <summary>
/// The character walks from place to place toward a position where somebody might be, and calls friends. Only for levels that are seen
/// from above.
/// </summary>
public sealed class EnemyPatrolAIState : EnemyAIState
{
    private const float CheckInterval = 0.1f;

    /// <summary>Seconds after which the character looks for a new way, since it may have been thrown behind a wall.</summary>
    private const float LongestLegSeconds = 5;

    /// <summary>
    /// Whether the nearest hero within sight range becomes the target, even behind a wall. If not, the character only looks for the
    /// target that it was given.
    /// </summary>
    public bool alwaysKnowAboutHero;

    private Vector3 _targetPatrolPos;
    private Vector3 _facingDirection;
    private float _legStartTime;
    private float _playerSearchCounter;
    private bool _hasReachedWayPoint;
    private bool _hasSeenTarget;
    private bool _hasCalledFriends;

    public override void StartState(EnemyAI ai) => BeginNextLeg(ai);

    public override void LookForEnemy(EnemyAI ai)
    {
        base.LookForEnemy(ai);
        if (alwaysKnowAboutHero && UnitManager.Instance.FindNearestEnemyUnit(ai.Unit, ai.SightRange, 360) is { } found)
            ai.AssignEnemyTarget(found);
    }

    public override void UpdateState(EnemyAI ai)
    {
        RunLookingForEnemies(ai);
        if (Time.Now - _legStartTime > LongestLegSeconds) BeginNextLeg(ai);
        _playerSearchCounter += Time.Delta;
        if (_playerSearchCounter < CheckInterval) return;
        _playerSearchCounter -= CheckInterval;
        if (_hasSeenTarget) ai.TransitionToAgressiveState(forcedAgressive: false);
        else if (SeesTarget(ai)) PointOutTarget(ai);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons) =>
        Log.Error("EnemyPatrolAIState only setup for XZ movement...", ai);

    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        var way = (_targetPatrolPos - ai.Unit.Position).WithY(0);
        if (!_hasReachedWayPoint)
        {
            buttons.XZDirection = way.Normalized;
            _hasReachedWayPoint = way.Magnitude < 0.3f;
            return;
        }
        buttons.XZDirection = _facingDirection;
        if (ai.LooksTo(_facingDirection) || _hasCalledFriends || ai.Movement.IsStunned || !SeesTarget(ai)) BeginNextLeg(ai);
        else CallFriends(ai, _targetPatrolPos, _facingDirection);
    }

    private static bool SeesTarget(EnemyAI ai) => ai.PlayerInSight(ai.SightRange, sightAngle: 60, raycastRadius: 0.33f);

    /// <summary>Calls friends, who should come before the character attacks.</summary>
    private void PointOutTarget(EnemyAI ai)
    {
        _hasSeenTarget = true;
        _playerSearchCounter = CheckInterval - ai.patrolWaitTime;
        CallFriends(ai, ai.Movement.Position.WithY(0), (ai.TargetUnit!.Position - ai.Unit.Position).WithY(0).Normalized);
    }

    private void CallFriends(EnemyAI ai, Vector3 place, Vector3 direction)
    {
        _hasCalledFriends = true;
        ai.CallFriends(place, direction);
    }

    private void BeginNextLeg(EnemyAI ai)
    {
        _hasReachedWayPoint = false;
        _legStartTime = Time.Now;
        var suspected = ai.GetLastSuspectedTargetPosition();
        var hasPlace = FindNextPlace(ai.Unit, suspected, out var place);
        if (hasPlace) _targetPatrolPos = place;
        _facingDirection = ((hasPlace ? place : suspected) - ai.Unit.Position).Normalized;
    }

    private static bool FindNextPlace(Unit unit, Vector3 goal, out Vector3 place)
    {
        if (LevelGeneratorXZ.HasInstance)
            return LevelGeneratorXZ.Instance.LevelNavigation.GetNextNavigationPoint(unit.Position, goal, unit, out place);

        place = default;
        return PatrolWaypoints.HasInstance && PatrolWaypoints.Instance.GetNextVisibleWayPoint(unit.Position, goal, out place);
    }
}
