/*
 * Waits until the character is no longer stunned, and then picks the way out by order: tumbleState
 * above a torso speed of 7, otherwise getUpState for a lying body, otherwise a plain exit. A state
 * that is null is passed over. SinkDown runs before this check, so it also works during the stun.
 */
namespace CornerOffice.States;

/// <summary>The character takes a hit, and can't do anything until the stun is over.</summary>
public class StunnedMovementState : CharacterMovementState
{
    private const float TumbleSpeed = 7;

    public CharacterMovementState? tumbleState;
    public CharacterMovementState? getUpState;

    /// <summary>Whether the body is held upright less and less.</summary>
    public bool decreaseUprightness;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (decreaseUprightness) SinkDown(physics);
        if (character.IsStunned) return;

        if (tumbleState != null && character.Torso.Velocity.Magnitude > TumbleSpeed) character.PlayMovementState(tumbleState, true);
        else if (getUpState != null && character.IsLying()) character.PlayMovementState(getUpState, true);
        else character.ExitState();
    }

    public override bool ShouldDamageOnCollision() => true;

    private void SinkDown(CharacterPhysics physics)
    {
        // Drops by one per second and stops at 0: a force of 0.5 is gone after half a second.
        holdUprightForceM = Mathf.MoveTowards(holdUprightForceM, 0, Time.Delta);
        facingDirectionM = Mathf.MoveTowards(facingDirectionM, 0, Time.Delta);
        physics.SetHoldUprightForce(holdUprightForceM);
        physics.SetFacingForceM(facingDirectionM);
    }
}
