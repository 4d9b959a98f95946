namespace CornerOffice.States;

/// <summary>The character has nothing under one foot. The longer this lasts, the less the body is held upright.</summary>
public sealed class StruggleToBalanceMovementState : MobileMovementState
{
    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        var lost = 0.5f * time;
        physics.SetLegJointForces(Mathf.Clamp01(legJointFollowForceM - 0.7f * time));
        physics.SetHoldUprightForce(Mathf.Clamp01(holdUprightForceM - lost));
        physics.SetMaintainHeightOffset(Mathf.Clamp01(maintainHeightOffset - lost));
        physics.SetFacingForceM(Mathf.Clamp01(facingDirectionM - lost));
        physics.SetSpineJointForces(0.7f * spineJointFollowForceM + 0.3f * Mathf.Clamp01(spineJointFollowForceM - lost));
        character.Head.AddForce(Vector3.Right * (Mathf.Clamp01(time) * 40 * Time.Delta), ForceMode.VelocityChange);
        if (time <= 0.2f) return;
        physics.SetLegCorrection(false);
        physics.SetMaintainHeightComponents(false);
    }
}
