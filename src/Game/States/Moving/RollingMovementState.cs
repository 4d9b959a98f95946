namespace CornerOffice.States;

/// <summary>Rolls after a hard landing, until the head comes up again.</summary>
public sealed class RollingMovementState : MobileMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        Turn(character.Torso, character.FacingDirection);
        if (time > 0.2f && IsHeadRising(character)) character.ExitState();
    }

    private static void Turn(Rigidbody torso, int facing)
    {
        torso.AddRelativeTorque(Vector3.Right * (200 * Time.Delta), ForceMode.Impulse);
        torso.AddCouple(Vector3.Forward * (50 * Time.Delta), Vector3.Left * facing);
    }

    private static bool IsHeadRising(CharacterMovement character) =>
        character.Head.Velocity.Y > 0 && character.Head.WorldCenterOfMass.Y > character.Torso.WorldCenterOfMass.Y + 0.2f;
}
