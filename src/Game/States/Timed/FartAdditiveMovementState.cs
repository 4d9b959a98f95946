namespace CornerOffice.States;

/// <summary>Farts without interrupting anything else.</summary>
public sealed class FartAdditiveMovementState : AdditiveMovementState
{
    public AnimationMessageData? fartData;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        var main = character.CurrentMovementState;
        Log.Info($" perform action {Name}  {(main == null ? "" : main.Name)}", this);
        if (fartData != null) physics.skeleton.RequireComponent<SendAnimationMessages>().MakeFart(fartData);
    }
}
