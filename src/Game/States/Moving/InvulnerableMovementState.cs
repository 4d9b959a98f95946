namespace CornerOffice.States;

/// <summary>Hits take no health from the character, and don't interrupt it.</summary>
public sealed class InvulnerableMovementState : CharacterMovementState
{
    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.Health.SetInvulnerable(float.PositiveInfinity);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        character.Health.SetInvulnerable(0);
    }

    public override bool CannotBeInterruptedByDamage() => true;
}
