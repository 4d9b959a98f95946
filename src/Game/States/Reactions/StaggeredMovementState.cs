/*
 * Eases the torso's sideways speed towards zero during dampeningDuration, and in each step looks
 * for a reason to leave the state.
 */
namespace CornerOffice.States;

/// <summary>The character is pushed back, and either regains its balance or falls.</summary>
public sealed class StaggeredMovementState : CharacterMovementState
{
    private const float ThrownUp = 5;

    public float staggeredDuration = 0.6f;
    public float dampeningLerpM = 8;
    public float dampeningDuration = 0.4f;
    public CharacterMovementState fallState = null!;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (dampeningLerpM > 0 && time < dampeningDuration) character.Torso.EaseX(0, dampeningLerpM);
        // The fall is tested first, so a character that is still in the air after
        // staggeredDuration goes to fallState.
        if (character.Torso.Velocity.Y > ThrownUp || character.IsInAir(1.2f)) character.PlayMovementState(fallState, true);
        else if (time > staggeredDuration) character.ExitState();
    }
}
