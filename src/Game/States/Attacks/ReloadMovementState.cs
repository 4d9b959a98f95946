namespace CornerOffice.States;

/// <summary>Gives one round of ammunition to each of the next moves that lack one.</summary>
public class ReloadMovementState : SlowMovementMovementState
{
    public int reloadForMovesCount = 1;

    /// <summary>How many of the next moves are counted as having better ammunition. No move's ammunition gets better.</summary>
    public int upgradeForMovesCount;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        // The list has already gone on to the next move. To give that one ammunition, too, the count begins at this state's own move.
        foreach (var list in character.MoveLists)
        {
            var own = MoveObject?.MoveList == list ? MoveObject.Index : list.Index;
            list.ReloadOneAmmo(own, own, reloadForMovesCount);
        }
        if (upgradeForMovesCount > 0) ComboCounterManager.CounterOf(character.Unit.Hero)?.SetUpgradedAmmoFor(upgradeForMovesCount);
        EffectsController.MakeYellowSparks(character.BetweenHandsPosition, Vector3.Up, speed: 1, count: 8, sizeM: 1);
    }
}
