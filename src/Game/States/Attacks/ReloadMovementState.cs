namespace CornerOffice.States;

/// <summary>Gives one round of ammunition to each of the next moves in every move list. Moves that are full are skipped.</summary>
public class ReloadMovementState : SlowMovementMovementState
{
    public int reloadForMovesCount = 1;

    /// <summary>Has no effect: the number is stored, but nothing reads it.</summary>
    public int upgradeForMovesCount;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        // The list has already advanced to the next move. To include that one, the count begins at this state's own move, which is
        // skipped.
        foreach (var list in character.MoveLists)
        {
            var own = MoveObject?.MoveList == list ? MoveObject.Index : list.Index;
            list.ReloadOneAmmo(own, own, reloadForMovesCount);
        }
        if (upgradeForMovesCount > 0) ComboCounterManager.CounterOf(character.Unit.Hero)?.SetUpgradedAmmoFor(upgradeForMovesCount);
        EffectsController.MakeYellowSparks(character.BetweenHandsPosition, Vector3.Up, speed: 1, count: 8, sizeM: 1);
    }
}
