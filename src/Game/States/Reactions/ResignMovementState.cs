namespace CornerOffice.States;

/// <summary>Leaves the game by itself: the clip's action kills the character.</summary>
public sealed class ResignMovementState : CharacterMovementState
{
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        var health = character.Unit.Health;
        health.TakeDamage(new(null, health.CurrentHealth, DamageType.OutOfBounds, null));
    }
}
