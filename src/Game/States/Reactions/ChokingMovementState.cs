namespace CornerOffice.States;

/// <summary>The character can't breathe. It may fall over, and goes on choking on the ground.</summary>
public sealed class ChokingMovementState : TemporaryMovementState
{
    public float chanceToFallOver = 0.5f;

    /// <summary>Roughly how many seconds pass until the character may fall over. A random factor changes the time.</summary>
    public float tryFallOverTime = 1.8f;

    /// <summary>A factor for the strength of the legs' joints after the fall.</summary>
    public float fallenLegForces = 0.8f;

    /// <summary>A factor for the strength of the spine's joints after the fall.</summary>
    public float fallenSpineForces = 1;
    public CharacterMovementState? getUpState;

    /// <summary>The clip that plays after the fall.</summary>
    public string newFallenAnimationName = "";

    private bool _hasTriedToFallOver;

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, newFallenAnimationName];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        tryFallOverTime *= Random.Range(0.4f, 1.3f);
        physics.SetSpineJointForces(spineJointFollowForceM * fullBodyJointFollowForceM * Random.Range(0.5f, 1.5f));
        physics.animator.Speed = Random.Range(0.66f, 0.994f);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (_hasTriedToFallOver || time <= tryFallOverTime) return;
        _hasTriedToFallOver = true;
        if (Random.Value < chanceToFallOver) FallOver(character, physics);
    }

    public override void ConsiderExitingState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (getUpState != null && character.IsLying()) character.PlayMovementState(getUpState, true);
        else if (alwaysExitState) character.ExitState();
        else base.ExitState(character, input, physics, time);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        physics.animator.Speed = 1;
        base.ExitState(character, input, physics, time);
    }

    public override bool CanBeInterruptedByJump() => false;

    private void FallOver(CharacterMovement character, CharacterPhysics physics)
    {
        // A character who has fallen over chokes for a second longer.
        duration++;
        GoLimp(physics);
        physics.animator.Play(newFallenAnimationName, layer: 0, normalizedTime: 0);
        if (Random.Value < 0.6f) AddTorqueForTime.AddTorque(character.Torso.GameObject, Axis.Y, Random.Range(-4f, 4f), 0.4f);
        else AddTorqueForTime.AddTorque(character.Torso.GameObject, Axis.X, Random.Range(-6f, 6f), 0.6f);
    }

    private void GoLimp(CharacterPhysics physics)
    {
        var full = fullBodyJointFollowForceM;
        physics.SetLegJointForces(legJointFollowForceM * full * Random.Range(0.2f, 1) * fallenLegForces);
        physics.SetSpineJointForces(spineJointFollowForceM * full * Random.Range(0.1f, 0.3f) * fallenSpineForces);
        physics.SetHeadJointForces(headJointFollowForceM * full * Random.Range(0.2f, 1));
        physics.SetArmsJointForces(armsJointFollowForceM * full * Random.Range(0.2f, 1));
        physics.SetHoldUprightForce(0);
        physics.SetMaintainHeightComponents(false);
        physics.SetFacingForceM(0);
        physics.SetLegCorrection(false);
    }
}
