namespace CornerOffice.States;

/// <summary>A move for levels that are seen from above, where the character keeps its speed.</summary>
public class SlowXZMovementMovementState : SlowMovementMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time) { }
}
