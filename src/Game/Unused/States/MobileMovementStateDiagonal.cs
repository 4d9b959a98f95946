namespace CornerOffice.States;

/// <summary>
/// A movement state in which the character runs diagonally: to the right and into the depth, or to the left and toward the camera.
/// </summary>
public sealed class MobileMovementStateDiagonal : CharacterMovementState
{
    public float lerpSpeedStrength = 12;

    private bool _wasZlocked;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        UnlockZ(character.Torso);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (input.HoldsSideways())
        {
            character.CalculateFacingDirection();
            LerpToVelocity(character, character.RunSpeed * character.FacingDirection);
        }
        else
        {
            character.Torso.EaseX(0, MobileMovementState.StopRate);
        }
        if (character.Torso.Constraints == RigidbodyConstraints.FreezePositionZ) UnlockZ(character.Torso);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_wasZlocked) character.Torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, true);
        base.ExitState(character, input, physics, time);
    }

    /// <summary>Accelerates the character to the same velocity along x and z.</summary>
    public void LerpToVelocity(CharacterMovement character, float velocityX)
    {
        character.Torso.EaseX(velocityX, lerpSpeedStrength);
        character.Torso.EaseZ(velocityX, lerpSpeedStrength);
    }

    private void UnlockZ(Rigidbody torso)
    {
        if (!torso.GetConstraint(RigidbodyConstraints.FreezePositionZ)) return;
        _wasZlocked = true;
        torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, false);
    }
}
