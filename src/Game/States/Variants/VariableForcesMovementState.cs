namespace CornerOffice.States;

/// <summary>The character holds the pose with a random part of the usual force, so that a crowd does not move in step.</summary>
public sealed class VariableForcesMovementState : SlowMovementMovementState
{
    public FloatRange spineRangeModifier = new(0.5f, 1);
    public FloatRange armsRangeModifier = new(0.5f, 1);
    public FloatRange legsRangeModifier = new(0.5f, 1);
    public FloatRange headRangeModifier = new(0.5f, 1);

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        physics.SetLegJointForces(Draw(legJointFollowForceM, legsRangeModifier));
        physics.SetSpineJointForces(Draw(spineJointFollowForceM, spineRangeModifier));
        physics.SetHeadJointForces(Draw(headJointFollowForceM, headRangeModifier));
        physics.SetArmsJointForces(Draw(armsJointFollowForceM, armsRangeModifier));
    }

    private float Draw(float m, FloatRange range) => m * fullBodyJointFollowForceM * range.ChooseRandom();
}
