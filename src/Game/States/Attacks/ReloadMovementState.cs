namespace CornerOffice.States;

/// <summary>Gives a round each to the next moves that lack one.</summary>
public class ReloadMovementState : SlowMovementMovementState
{
    public int reloadForMovesCount = 1;

    /// <summary>So many moves get better ammunition.</summary>
    public int upgradeForMovesCount;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        // The list has gone on to the next move, which wants its rounds too.
        foreach (var list in character.MoveLists)
        {
            var own = MoveObject?.MoveList == list ? MoveObject.Index : list.Index;
            list.ReloadOneAmmo(own, own, reloadForMovesCount);
        }
        if (upgradeForMovesCount > 0) ComboCounterManager.CounterOf(character.Unit.Hero)?.SetUpgradedAmmoFor(upgradeForMovesCount);
        EffectsController.MakeYellowSparks(character.BetweenHandsPosition, Vector3.Up, speed: 1, count: 8, sizeM: 1);
    }
}
