namespace CornerOffice.States;

/// <summary>The character slides to a stop while its body turns around.</summary>
public sealed class TurnAroundMovementState : CharacterMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.Torso.EaseX(0, MobileMovementState.StopRate);
        if (character.FacingDirection == (int)Mathf.Sign(character.Torso.Transform.Forward.X)) character.ExitState();
    }
}
