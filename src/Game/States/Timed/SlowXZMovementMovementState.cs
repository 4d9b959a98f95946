namespace CornerOffice.States;

/// <summary>Despite its name, this state doesn't slow the character down.</summary>
public class SlowXZMovementMovementState : SlowMovementMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time) { }
}
