namespace CornerOffice.Enemies;

/// <summary>Makes a new enemy aggressive after some seconds.</summary>
public sealed class BecomeAgressiveAfterDelay : Behaviour
{
    /// <summary>Seconds until the enemy becomes aggressive.</summary>
    [Authored] private float _delay = 2;

    /// <summary>Whether the enemy forgets its target first.</summary>
    [Authored] private bool _forgetFirst;

    protected override void OnBegin() => StartRoutine(CoroutineUtils.AfterSeconds(_delay, BecomeAgressive));

    private void BecomeAgressive()
    {
        if (!TryGetComponent<EnemyAI>(out var ai)) return;
        if (_forgetFirst) ai.ForgetEnemy();
        ai.TransitionToAgressiveState(forcedAgressive: false);
    }
}
