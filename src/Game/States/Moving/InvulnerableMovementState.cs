namespace CornerOffice.States;

/// <summary>Hits take no health from the character, and don't interrupt it.</summary>
public sealed class InvulnerableMovementState : CharacterMovementState
{
    public override bool CannotBeInterruptedByDamage() => true;
}
