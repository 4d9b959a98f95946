namespace CornerOffice.Character;

/// <content>The movement states of the character, which its template sets. It can't do things for which there is no state.</content>
public sealed partial class CharacterMovement
{
    // States for standing.
    public CharacterMovementState idleState = null!;
    public CharacterMovementState idleStateStunned = null!;
    public CharacterMovementState? idleInjuredState;
    public CharacterMovementState? idleCrippledState;
    public CharacterMovementState? idleStateAware;
    public CharacterMovementState? idleStateSuspicious;
    public CharacterMovementState? idleStateAgressive;
    public CharacterMovementState? idleStateInvulnerable;
    public CharacterMovementState? idleIgnoreDistractionsState;
    public CharacterMovementState? idleIgnoreDamageState;
    public CharacterMovementState duckingState = null!;
    public CharacterMovementState struggleToBalanceState = null!;

    // States for running.
    public CharacterMovementState runState = null!;
    public CharacterMovementState runInXZDepthState = null!;
    public CharacterMovementState? runAgainstWallState;
    public CharacterMovementState? runInjuredState;
    public CharacterMovementState? runCrippledState;
    public CharacterMovementState? runIgnoreDistractionsState;
    public CharacterMovementState? runBackwardsState;
    public CharacterMovementState? turnAroundState;

    // States in the air.
    public CharacterMovementState jumpUpState = null!;
    public CharacterMovementState jumpUpForcedState = null!;
    public CharacterMovementState? jumpUpBonusState;
    public CharacterMovementState? jumpAirState;
    public CharacterMovementState? jumpOffWallState;
    public CharacterMovementState? jumpDownState;
    public CharacterMovementState? jumpDownForwardState;
    public CharacterMovementState? landState;
    public CharacterMovementState? rollForwardState;
    public CharacterMovementState? airSwimmingState;

    // States on walls, ledges, ladders and chairs.
    public CharacterMovementState? wallSlideMovementState;
    public CharacterMovementState? mantleLedgeState;
    public CharacterMovementState? hangLedgeState;
    public CharacterMovementState? hangFromPointState;
    public CharacterMovementState? climbLadderState;
    public CharacterMovementState? sitOnChairState;

    // The attack of characters without a list of moves, unless their EnemyAI names other attacks. A crippled character first gets up with
    // getUpCrippledState, and then attacks.
    public CharacterMovementState? attackState;
    public CharacterMovementState? getUpCrippledState;

    // States for falling and getting up.
    public CharacterMovementState? getUpState;
    public CharacterMovementState tumblingState = null!;
    public CharacterMovementState tumblePanic = null!;
    public CharacterMovementState fallOverState = null!;
    public CharacterMovementState? fallOverHeadacheState;
    public CharacterMovementState? slipBackwardsState;
    public CharacterMovementState? slipForwardsState;

    // Reactions to hits.
    public CharacterMovementState stunnedState = null!;
    public CharacterMovementState staggeredState = null!;
    public CharacterMovementState? staggeredHeadHurt;
    public CharacterMovementState? headHurtState;
    public CharacterMovementState? groinPainState;
    public CharacterMovementState? headacheState;
    public CharacterMovementState? agonyState;
    public CharacterMovementState? strangledState;
    public CharacterMovementState? onFireState;
    public CharacterMovementState? electrocuteState;
    public CharacterMovementState? slapSpin;

    /// <summary>
    /// The reaction to a <see cref="DamageData.special"/> slap. Heroes and bosses have none, and react as to any other slap.
    /// </summary>
    public CharacterMovementState? slapParade;

    public CharacterMovementState? standingPanic;
    public CharacterMovementState? confusedState;
    public CharacterMovementState? confusedStateUpwards;
    public CharacterMovementState? revulsedState;
    public CharacterMovementState? vomitState;
    public CharacterMovementState? breakOutOfStunState;

    /// <summary>States for the end of a stun. After each stun, the next one in the list is played.</summary>
    public CharacterMovementState[] exitStunStates = [];

    /// <summary>States that replace <see cref="exitStunStates"/> at half health or less, if there are any.</summary>
    public CharacterMovementState[] exitStunStatesLowHealth = [];

    // States of dead characters.
    public CharacterMovementState deathState = null!;
    public CharacterMovementState? deathFartState;
    public CharacterMovementState? deathStateFear;

    public void ChangeExitStunMoves(CharacterMovementState[] states) => exitStunStates = exitStunStatesLowHealth = states;

    public void ChangeIgnoreDistractionMoves(CharacterMovementState? idle, CharacterMovementState? run) =>
        (idleIgnoreDistractionsState, runIgnoreDistractionsState) = (idle, run);

    public void ChangeRunMoves(CharacterMovementState run)
    {
        if (runInjuredState != null) runInjuredState = run;
        runInXZDepthState = runState = run;
    }

    // Nothing in the game uses these.
    public void ReplaceRunXYMovementState(CharacterMovementState asset) => runState = asset;
    public void ReplaceRunXZMovementState(CharacterMovementState asset) => runInXZDepthState = asset;
}
