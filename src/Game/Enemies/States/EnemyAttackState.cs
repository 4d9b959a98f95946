namespace CornerOffice.Enemies;

/// <summary>
/// The character attacks its target once. In levels that are seen from the side, it turns toward the target first. It uses the next
/// attack of the AI's own list. If the list is empty, it uses its default attack.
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
        // This isn't called during an attack. The seconds since the last call are added here, so that the next search for a target isn't
        // late.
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
