namespace CornerOffice.States;

/// <summary>The character is dead, and nothing holds the body up.</summary>
public sealed class DeathMovementState : CharacterMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time < 0.3f) character.Torso.AddRelativeTorque(Vector3.Up * (150 * Time.Delta), ForceMode.Impulse);
        character.Torso.EaseZ(0, 5);
    }
}
