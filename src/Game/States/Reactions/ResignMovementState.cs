namespace CornerOffice.States;

/// <summary>The character resigns, and dies when the clip calls <see cref="PerformAction"/>.</summary>
public sealed class ResignMovementState : CharacterMovementState
{
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        var health = character.Unit.Health;
        health.TakeDamage(new(null, health.CurrentHealth, DamageType.OutOfBounds, null));
    }
}
