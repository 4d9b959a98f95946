namespace CornerOffice.Enemies;

/// <summary>
/// The character turns toward its target and attacks once. The AI's own list decides which attack it is. If the list is empty, the body
/// decides.
/// </summary>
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
        // This isn't called during an attack, so the time since the last call is added to the search interval.
        CountMissedSearchTime(Time.Now - _lastThoughtTime);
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
