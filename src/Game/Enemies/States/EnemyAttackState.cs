namespace CornerOffice.Enemies;

/// <summary>Turns to its enemy and strikes once. Which blow it is the body decides, or the brain's own list.</summary>
public sealed class EnemyAttackState : EnemyAIState
{
    private float _timer;
    private float _lastThoughtTime;
    private bool _hasPunched;

    public override void StartState(EnemyAI ai)
    {
        _lastThoughtTime = Time.Now;
        if (!ai.MoveOnXZPlane) ai.StopUpdatingPath();
    }

    public override void UpdateState(EnemyAI ai)
    {
        // Nobody thinks while they strike.
        PutOffLooking(Time.Now - _lastThoughtTime);
        _lastThoughtTime = Time.Now;
        _timer += Time.Delta;
        if (_timer > ai.AttackDelay) ai.TransitionToAgressiveState(forcedAgressive: false);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (_hasPunched) return;
        if (ai.TargetUnitDirection != ai.Movement.FacingDirection) buttons.HoldSide(ai.TargetUnitDirection);
        else buttons.Primary = _hasPunched = true;
    }

    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons) => buttons.Primary = true;
}
