namespace CornerOffice.Enemies;

/// <summary>
/// The character runs away from its target, or from the nearest hero if it has no target. Only for levels that are seen from the side.
/// </summary>
public class EnemyFleeingAIState : EnemyRunnerAIState
{
    private float _fleeTime = float.PositiveInfinity;

    public override void SetDuration(float duration) => _fleeTime = duration;

    public override void UpdateState(EnemyAI ai)
    {
        _fleeTime -= Time.Delta;
        if (_fleeTime <= 0) FinishedFleeing(ai);
        if (ai.TargetUnit is { } target) Flee(ai, target.Position - ai.Unit.Position);
        else ai.AssignNewEnemyTarget(UnitManager.Instance.GetNearestHero(ai.Unit.Position), 10);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (ai.TargetUnit != null) Run(ai, ref buttons);
    }

    protected virtual void FinishedFleeing(EnemyAI ai)
    {
        ai.ClearEnemyTarget();
        ai.StopFleeingSound();
        ai.TransitionToIdleState(forced: false);
    }

    private void Flee(EnemyAI ai, Vector3 way)
    {
        if (IsOnSameLevel(way)) Direction = -SideOf(way.X, 0.2f);
        else HeadForOtherStorey(ai, way, turn: -1);
    }
}
