namespace CornerOffice.States;

/// <summary>
/// Reloads moves. In each of the character's move lists, <see cref="reloadForMovesCount"/> moves get one round of ammunition each. Full
/// moves are skipped. In the list that contains this state's own move, the search for moves to reload begins with the move that follows it
/// in the list. In other lists, it begins with the move that follows the one whose turn is next.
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
