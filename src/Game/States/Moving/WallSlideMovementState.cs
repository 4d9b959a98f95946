namespace CornerOffice.States;

/// <summary>The character is off the ground and presses against a wall. It slides down slowly, climbs a little, or jumps off.</summary>
public sealed class WallSlideMovementState : CharacterMovementState
{
    private const float HoldTime = 0.2f;
    private const float SlideSpeed = 1;
    private const float FeelerRadius = 0.12f;

    public float upwardClimbForce = 200;
    public CharacterMovementState? hangLedgeState;

    private bool _clingingLeft;
    private bool _clingingRight;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        (_clingingLeft, _clingingRight) = (input.HoldingLeft(), input.HoldingRight());
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        var wall = Vector3.Zero;
        if (input.HoldingLeft()) wall += Vector3.Left;
        if (input.HoldingRight()) wall += Vector3.Right;

        if (input.PressJumpFixedUpdate())
        {
            JumpOff(character, -wall);
            return;
        }
        if (time < HoldTime) character.Torso.Velocity = character.Torso.Velocity.WithY(0);
        if (hangLedgeState != null && !input.HoldingDown()
            && character.IsNearLedge(Vector3.Right * character.FacingDirection, verticalOffset: 1.6f, distanceInFront: 1))
        {
            character.QueueMovementState(hangLedgeState);
            character.ExitState();
            return;
        }
        if (input.HoldingDown()) SkipAnimation(physics);
        Slide(character);
        if (input.HoldingUp() && IsWallAt(character, wall, 0.4f) && IsWallAt(character, wall, 0.8f)) return;
        if (IsWallAt(character, wall, -0.25f)) character.Torso.AddForce(Vector3.Up * (8 * Time.Delta), ForceMode.VelocityChange);
        else character.ExitState();
    }

    private void JumpOff(CharacterMovement character, Vector3 away)
    {
        Log.Info("Jump! ", this);
        ReleaseControl();
        AddForceForTime.AddForce(character.Torso.GameObject, new(away.X * 70, 50, 0), 0.4f);
        character.SetIsClingingToWall(true);
        character.ForceJump(away);
        if (away.X != 0) character.ForceFacingDirection(MathF.Sign(away.X));
    }

    private void SkipAnimation(CharacterPhysics physics)
    {
        if (physics.animator.GetCurrentState().NormalizedTime < 1)
            physics.animator.Play(fullBodyAnimationState, layer: 0, normalizedTime: 1);
    }

    private void Slide(CharacterMovement character)
    {
        var speed = (_clingingRight ? character.RunSpeed : 0) - (_clingingLeft ? character.RunSpeed : 0);
        character.Torso.EaseX(speed, 23);
        var velocity = character.Torso.Velocity;
        if (velocity.Y < -SlideSpeed) character.Torso.Velocity = velocity.WithY(Mathf.Lerp(velocity.Y, -SlideSpeed, 3 * Time.Delta));
        character.Torso.AddForce(Vector3.Up * (upwardClimbForce * Time.Delta), ForceMode.Impulse);
    }

    private static bool IsWallAt(CharacterMovement character, Vector3 direction, float height) =>
        character.IsNearWall(direction, height, 1, FeelerRadius);
}
