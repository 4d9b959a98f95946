namespace CornerOffice.Enemies;

/// <summary>
/// The character runs in the direction in which it came in with its wave, and attacks everybody on the way. If nobody else is ahead, it
/// turns back for a target that it has run past. It can jump over friends who are too slow.
/// </summary>
public sealed class EnemyWaveChargerAIState : EnemyRunnerAIState
{
    private const float JumpPause = 3;
    private const float JumpLength = 0.12f;
    private const float JumpDistance = 2.2f;

    public bool canJumpOver;

    private float _lastJumpTime = -JumpPause;

    public override void StartState(EnemyAI ai) => ai.LastChargeTime = Time.Now;
    public override void ExitState(EnemyAI ai) => ai.LastChargeTime = -1;

    /// <summary>
    /// Looks for a new target ahead. If there is none, the character keeps the target that it has, even if it has run past that target. It
    /// only gives up a target that is out of action.
    /// </summary>
    public override void LookForEnemy(EnemyAI ai)
    {
        var found = UnitManager.Instance.FindNearestEnemyUnitInDirection(ai.Unit, ai.OriginalXYFacingDirection);
        if (found != null || ai.IsTargetOutOfAction) ai.AssignEnemyTarget(found);
    }

    public override void UpdateState(EnemyAI ai)
    {
        if (ai.MoveOnXZPlane) Log.Error("Not designed for XZ", ai);
        RunLookingForEnemies(ai);
        if (ai.TargetUnit == null) LookForEnemy(ai);
        if (ai.TargetUnit is not { } target)
        {
            // An idle character looks to both sides, and comes back for an enemy who got past it.
            ai.TransitionToIdleState(forced: false);
            return;
        }
        if (!ai.Movement.IsNearGround())
        {
            Direction = ai.OriginalXYFacingDirection;
            return;
        }
        var way = target.Position - ai.Unit.Position;
        if (!IsOnSameLevel(way)) return;
        Direction = SideOf(PassFriend(ai, ai.StopShort(way.X)), 0.5f);
        if (way.WithY(0).Magnitude < ai.AttackRange) ai.TransitionToAttackState();
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (ai.TargetUnit == null) return;
        Run(ai, ref buttons);
        buttons.Jump = Time.Now - _lastJumpTime < JumpLength;
    }

    private float PassFriend(EnemyAI ai, float way)
    {
        if (Mathf.SideOf(way) != ai.OriginalXYFacingDirection) return way;
        if (!canJumpOver && ai.LeavePaddingBetweenOtherEnemies <= 0) return way;
        var friend = ai.FindFriendAhead(ai.Unit.Faction, ai.OriginalXYFacingDirection);
        if (friend == null) return way;
        if (!canJumpOver || !IsSlow(friend.Movement, ai.Movement.RunSpeed)) return ai.StopBehind(friend, way);

        var isNear = MathF.Abs(friend.Position.X - ai.Unit.Position.X) < JumpDistance;
        if (isNear && Time.Now - _lastJumpTime > JumpPause) _lastJumpTime = Time.Now;
        return ai.OriginalXYFacingDirection;
    }

    private static bool IsSlow(CharacterMovement friend, float speed) => friend.RunSpeed < speed || MathF.Abs(friend.Torso.Velocity.X) < 1;
}
