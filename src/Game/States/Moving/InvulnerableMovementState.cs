namespace CornerOffice.States;

/// <summary>Hits take no health from the character, and don't interrupt it. <see cref="Health"/> checks for this state.</summary>
public sealed class InvulnerableMovementState : CharacterMovementState
{
    public override bool CannotBeInterruptedByDamage() => true;
}
