namespace CornerOffice.States;

/// <summary>Leaves of its own accord: the clip's action is the character's end.</summary>
public sealed class ResignMovementState : CharacterMovementState
{
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        var health = character.Unit.Health;
        health.TakeDamage(new(null, health.CurrentHealth, DamageType.OutOfBounds, null));
    }
}
