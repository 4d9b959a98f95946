namespace CornerOffice.Enemies;

/// <summary>Turns a new enemy aggressive after a moment.</summary>
public sealed class BecomeAgressiveAfterDelay : Behaviour
{
    [Authored] private float _delay = 2;

    /// <summary>It forgets whom it was after.</summary>
    [Authored] private bool _forgetFirst;

    protected override void OnBegin() => StartRoutine(CoroutineUtils.AfterSeconds(_delay, BecomeAgressive));

    private void BecomeAgressive()
    {
        if (!TryGetComponent<EnemyAI>(out var ai)) return;
        if (_forgetFirst) ai.ForgetEnemy();
        ai.TransitionToAgressiveState(forcedAgressive: false);
    }
}
