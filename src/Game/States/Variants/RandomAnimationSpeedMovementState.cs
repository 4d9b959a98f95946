namespace CornerOffice.States;

public sealed class RandomAnimationSpeedMovementState : SlowMovementMovementState
{
    public float minSpeed = 0.75f;
    public float maxSpeed = 1.5f;

    private float _enterSpeed = 1;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        _enterSpeed = physics.animator.Speed;
        physics.animator.Speed = Random.Range(minSpeed, maxSpeed);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        physics.animator.Speed = _enterSpeed;
    }
}
