namespace CornerOffice.Enemies;

/// <summary>
/// The character runs straight toward its target, and attacks when it is near enough. It looks for no path, so obstacles can stop it.
/// </summary>
public sealed class EnemyChargerAIState : EnemyRunnerAIState
{
    private const float SecondsWithoutSight = 2;

    private float _cantSeePlayerTimer = 2 * SecondsWithoutSight;
    private float _time;
    private Vector3 _direction;

    public override void StartState(EnemyAI ai)
    {
        ai.LastChargeTime = Time.Now;
        if (ai.MoveOnXZPlane) _direction = ai.Movement.XZFacingDirection;
    }

    public override void ExitState(EnemyAI ai) => ai.LastChargeTime = -1;

    public override void UpdateState(EnemyAI ai)
    {
        RunLookingForEnemies(ai);
        if (ai.MoveOnXZPlane) ChargeSeenFromAbove(ai);
        else if (ai.TargetUnit is { } target) ChargeAlongStorey(ai, target);
        else ai.TransitionToIdleState(forced: false);
        _time += Time.Delta;
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (ai.TargetUnit == null) return;
        Run(ai, ref buttons);
        ai.StayWithinLimits(ref buttons);
    }

    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (ai.TargetUnit != null) buttons.XZDirection = _direction.Normalized;
    }

    private void ChargeAlongStorey(EnemyAI ai, Unit target)
    {
        var way = target.Position - ai.Unit.Position;
        DropsThroughPlatform = false;
        if (!IsOnSameLevel(way) || target.Floor != ai.Unit.Floor)
        {
            HeadForOtherStorey(ai, way, turn: 1);
            return;
        }
        Direction = SideOf(QueueBehindFriend(ai, way.X), 0.5f);
        if (way.WithY(0).Magnitude < ai.AttackRange) ai.TransitionToAttackState();
    }

    /// <summary>Returns how far the character runs. It stops behind a friend who is nearer to the target.</summary>
    private static float QueueBehindFriend(EnemyAI ai, float wayToTarget)
    {
        var way = ai.StopShort(wayToTarget);
        if (ai.LeavePaddingBetweenOtherEnemies <= 0) return way;
        var friend = ai.FindFriendAhead(FactionType.Enemy, Mathf.SideOf(wayToTarget));
        return friend == null ? way : ai.StopBehind(friend, way);
    }

    private void ChargeSeenFromAbove(EnemyAI ai)
    {
        var sees = ai.PlayerInSight(ai.SightRange * 1.2f, sightAngle: 50, raycastRadius: 0.33f) || !ai.RequireLineOfSight;
        if (sees) _cantSeePlayerTimer = SecondsWithoutSight;
        else _cantSeePlayerTimer -= Time.Delta;
        if (ai.TargetUnit is not { } target || (_cantSeePlayerTimer < 0 && !ai.LockOntoEnemy))
        {
            ai.TransitionToIdleState(forced: false);
            return;
        }
        var way = ((sees ? target.Position : ai.LastSeenTargetPosition) - ai.Unit.Position).WithY(0);
        if (sees && way.Magnitude < ai.AttackRange && ai.HasFootingToAttack)
        {
            if (IsReadyToAttack(ai, way)) ai.TransitionToAttackState();
        }
        else if (ai.ChargeRange < 100 && way.Magnitude > ai.ChargeRange
            && ai.PlayerInSight(sightDistance: 9, sightAngle: 15, raycastRadius: 0.33f))
            ai.TransitionToIdleState(forced: false);
        else _direction = Vector3.RotateTowards(_direction, way.Normalized, ai.XZTurningSpeed * Time.Delta, Time.Delta);
    }

    private bool IsReadyToAttack(EnemyAI ai, Vector3 way) => !ai.FaceEnemyBeforeAttacking
        || (_time > MathF.Min(ai.AttackDelay - 0.01f, 0.2f) && Vector3.Dot(way.Normalized, ai.Movement.XZFacingDirection) > 0.96f);
}
