namespace CornerOffice.States;

/// <summary>Makes the character immune to all damage.</summary>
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
