namespace CornerOffice.Enemies;

/// <summary>The character follows a path to its target, over ladders and storeys. Only for levels that are seen from the side.</summary>
public sealed class EnemySearcherAIState : EnemyAIState
{
    private Vector3 _direction;

    public override void StartState(EnemyAI ai)
    {
        ai.StartUpdatingPath(0.25f);
        if (!HoldsGrudge) LookForEnemy(ai);
    }

    public override void ExitState(EnemyAI ai) => ai.StopUpdatingPath();

    public override void UpdateState(EnemyAI ai)
    {
        RunLookingForEnemies(ai);
        if (ai.WayPointCount == 0) return;
        if (ai.IsTargetInAttackRange())
        {
            ai.TransitionToAttackState();
            ai.CurrentWayPoint = 0;
            return;
        }

        // At the end of its path, the character waits for the next one. If it went back to the first corner, it would turn in every frame.
        // It goes on holding Down if the target is below, because it may stand on a platform through which it can drop.
        if (ai.CurrentWayPoint >= ai.WayPointCount) _direction.X = 0;
        else FollowWay(ai);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (ai.TargetUnit == null) return;
        if (ai.Movement.IsClimbingLadder()) Climb(ref buttons);
        else
        {
            if (MathF.Abs(_direction.X) > 0.1f) buttons.HoldSide(_direction.X);
            ai.StayWithinLimits(ref buttons);
            buttons.Down = _direction.Y < -0.5f;
            buttons.Up = _direction.Y > 0.5f;
        }
    }

    private void FollowWay(EnemyAI ai)
    {
        var way = ai.WayToNextCorner;
        _direction = way.Normalized;
        if (ai.IsAnotherUnitBlocking() && ai.Movement.IsNearGround()) ai.TryOvertakeEnemy();

        var isClimbing = ai.Movement.IsClimbingLadder();
        if (isClimbing) _direction = _direction.Y < 0.5f ? Vector3.Down : Vector3.Up;
        var isBelowOrAbove = !isClimbing && MathF.Abs(way.Y) < 2.5f && MathF.Abs(way.X) < ai.nextWayPointDistance;
        if (isBelowOrAbove || way.Magnitude < ai.nextWayPointDistance) ai.CurrentWayPoint++;
    }

    private void Climb(ref EnemyButtons buttons)
    {
        if (_direction.Y < -0.4f) buttons.Down = true;
        else if (_direction.Y > 0.4f) buttons.Up = true;
        else if (MathF.Abs(_direction.X) > 0.4f) buttons.HoldSide(_direction.X);
    }
}
