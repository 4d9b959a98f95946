namespace CornerOffice.States;

/// <summary>
/// The base class of <see cref="BecomeEnemyMovementState"/>. Despite its name, it doesn't slow the character down: it switches off the
/// slowing of its own base class.
/// </summary>
public class SlowXZMovementMovementState : SlowMovementMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time) { }
}
