namespace CornerOffice.States;

/// <summary>Slides to a stop while the body turns to where it wants to go.</summary>
public sealed class TurnAroundMovementState : CharacterMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.Torso.EaseX(0, MobileMovementState.StopRate);
        if (character.FacingDirection == (int)Mathf.Sign(character.Torso.Transform.Forward.X)) character.ExitState();
    }
}
