namespace CornerOffice.States;

/// <summary>A move for play on the whole floor, which keeps its speed.</summary>
public class SlowXZMovementMovementState : SlowMovementMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time) { }
}
