namespace CornerOffice.States;

/// <summary>
/// Reloads moves. In each of the character's move lists, <see cref="reloadForMovesCount"/> moves that aren't full get one round of
/// ammunition each. The search for them begins after this state's own move. In a list without that move, it begins after the move that
/// would be played next, which gets no round.
/// </summary>
public class ReloadMovementState : SlowMovementMovementState
{
    public int reloadForMovesCount = 1;

    /// <summary>Has no effect: it is added to the hero's <c>ComboCounter.UpgradedMovesLeft</c>, which changes no move.</summary>
    public int upgradeForMovesCount;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        // Both arguments are the same index: the search for moves to reload begins there, and the move there gets no round. In this
        // state's own list, that is the reload move itself. In other lists, it is the next move.
        foreach (var list in character.MoveLists)
        {
            var own = MoveObject?.MoveList == list ? MoveObject.Index : list.Index;
            list.ReloadOneAmmo(own, own, reloadForMovesCount);
        }
        if (upgradeForMovesCount > 0) ComboCounterManager.CounterOf(character.Unit.Hero)?.SetUpgradedAmmoFor(upgradeForMovesCount);
        EffectsController.MakeYellowSparks(character.BetweenHandsPosition, Vector3.Up, speed: 1, count: 8, sizeM: 1);
    }
}
