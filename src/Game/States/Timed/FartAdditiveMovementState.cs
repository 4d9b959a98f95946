/*
 * Hands fartData to the unit's AnimationMessages when PerformAction is called, and does nothing
 * but log if the unit has none; entering and clearing come from the base class.
 */
namespace CornerOffice.States;

/// <summary>The character breaks wind without interrupting what it does.</summary>
public sealed class FartAdditiveMovementState : AdditiveMovementState
{
    public AnimationMessageData fartData = null!;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        Log.Info($" perform action {Name}  {character.CurrentMovementState?.Name}", this);
        var messages = character.Unit.AnimationMessages;
        if (messages != null) messages.MakeFart(fartData);
    }
}
