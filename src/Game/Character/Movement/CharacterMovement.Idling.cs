/*
 * Picks a standing state by testing conditions in order of priority, from stun, ducking and lost
 * balance to an alert brain and then the calm states, so the first match wins.
 */
namespace CornerOffice.Character;

/// <content>The ways in which it stands.</content>
public sealed partial class CharacterMovement
{
    private const float SeriouslyHurt = 0.41f;

    /// <summary>
    /// Only the calm state receives &lt;c&gt;forced&lt;/c&gt;; the others are merely proposed.
    /// </summary>
    public void PlayIdleState(bool forced)
    {
        if (IsStunned) Propose(idleStateStunned);
        else if (!_moveOnXZPlane && _input.HoldingDown()) Duck();
        else if (!StandsOnBothFeet()) Propose(struggleToBalanceState);
        else if (AlertState() is { } state) Propose(state);
        else PlayMovementState(CalmState(), forced);
    }

    /// <summary>
    /// While LeftFootCounts is false, the right foot alone decides.
    /// </summary>
    private bool StandsOnBothFeet() => (!LeftFootCounts || StandsOn(_leftFootEnd)) && StandsOn(_rightFootEnd);
    private bool StandsOn(Transform sole) => HasGroundBelow(sole.Position + Vector3.Up * 0.42f, 0.2f, 1);

    private void Duck()
    {
        // HasJustDucked reads this time, so a jump less than 0.4 seconds later can use
        // jumpUpBonusState.
        _lastDuckingTime = Time.Now;
        Propose(duckingState);
    }

    /// <summary>How a brain that is up to something stands.</summary>
    private CharacterMovementState? AlertState()
    {
        if (_ai == null || !_ai.Enabled) return null;
        if (idleStateAware != null && _ai.TargetUnit != null) return idleStateAware;
        if (idleStateSuspicious != null && _ai.IsSuspicious) return idleStateSuspicious;
        // Null, also from an unset idleStateAgressive, makes PlayIdleState fall back on CalmState.
        return _ai.IsAgressive ? idleStateAgressive : null;
    }

    private bool IsSafeWhenIdle => IsHero && PassiveManager.HasInstance && PassiveManager.Instance.IgnoreDamageWhenIdle(_unit.Hero);

    /// <summary>
    /// An unset optional state is skipped even if its condition holds, which leaves idleState as
    /// the last resort.
    /// </summary>
    private CharacterMovementState CalmState()
    {
        if (idleStateInvulnerable != null && IsSafeWhenIdle) return idleStateInvulnerable;
        if (idleIgnoreDistractionsState != null && _ignoreDistractionsTime > 0) return idleIgnoreDistractionsState;
        if (idleCrippledState != null && _isCrippled) return idleCrippledState;
        return idleInjuredState != null && _health.NormalizedHealth < SeriouslyHurt ? idleInjuredState : idleState;
    }
}
