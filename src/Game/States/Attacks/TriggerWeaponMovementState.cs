namespace CornerOffice.States;

/// <summary>Lights the fuse of the bomb in the hand.</summary>
public sealed class TriggerWeaponMovementState : SlowMovementMovementState
{
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data) =>
        character.WeaponVisibility.CurrentWeapon?.GetComponent<ExplodeDetachedWeapon>()?.Trigger();
}
