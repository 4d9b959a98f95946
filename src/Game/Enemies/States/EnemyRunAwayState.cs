namespace CornerOffice.Enemies;

/// <summary>
/// For some seconds, the character goes against the direction of the path to its target. Only for levels that are seen from the side.
/// </summary>
public sealed class EnemyRunAwayState : EnemyAIState
{
    private const float Duration = 3;

    private float _timer;
    private Vector3 _direction;

    public override void StartState(EnemyAI ai) => ai.StartUpdatingPath(0.5f);
    public override void ExitState(EnemyAI ai) => ai.StopUpdatingPath();
    public override void SetDuration(float duration) => _timer = Duration - duration;

    public override void UpdateState(EnemyAI ai)
    {
        _timer += Time.Delta;
        if (_timer >= Duration) ai.TransitionToIdleState(forced: true);
        else if (ai.CurrentWayPoint < ai.WayPointCount) FollowWay(ai);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (ai.TargetUnit == null) return;
        if (ai.Movement.IsClimbingLadder()) ClimbAway(ref buttons);
        else
        {
            buttons.HoldSide(_direction.X > -0.1f ? -1 : 1);
            buttons.Down = _direction.Y > -0.2f;
            buttons.Up = _direction.Y < 0.2f;
        }
    }

    private void FollowWay(EnemyAI ai)
    {
        var way = ai.WayToNextCorner;
        _direction = way.Normalized;
        if (way.Magnitude < ai.nextWayPointDistance) ai.CurrentWayPoint++;
    }

    private void ClimbAway(ref EnemyButtons buttons)
    {
        buttons.Down = _direction.Y > -0.1f;
        buttons.Up = _direction.Y < 0.4f;
        if (buttons.Up) return;
        buttons.Left = _direction.X < -0.4f;
        buttons.Right = _direction.X > 0.1f;
    }
}
