namespace CornerOffice.States;

/// <summary>
/// The character dances, and turns now and then. When the duration is over, any other state may replace this one. The primary attack
/// button ends it at once.
/// </summary>
public sealed class DancingMovementState : TemporaryMovementState
{
    private const float TurnSeconds = 3;

    private float _rotateCounter;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);

        // The strength varies, so that no two characters dance alike.
        physics.SetSpineJointForces(spineJointFollowForceM * fullBodyJointFollowForceM * Random.Range(0.5f, 1.5f));
        physics.animator.Play(fullBodyAnimationState, 0, Random.Range(0, 0.1f) / physics.animator.GetCurrentState().Length);
        Turn(character);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time > duration) ReleaseControl();
        _rotateCounter += Time.Delta;
        if (_rotateCounter > TurnSeconds)
        {
            _rotateCounter -= Random.Range(3f, 5f);
            Turn(character);
        }
        if (input.PressPrimaryFixedUpdate()) character.ExitState();
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        physics.animator.Speed = 1;
        base.ExitState(character, input, physics, time);
    }

    private static void Turn(CharacterMovement character) =>
        AddTorqueForTime.AddTorque(character.Torso.GameObject, Axis.Y, Random.Range(-3f, 3f), TurnSeconds);
}
