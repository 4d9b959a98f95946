namespace CornerOffice.States;

/// <summary>Runs in any direction on the floor, in levels that are seen from above.</summary>
public sealed class MoveInXZMovementState : CharacterMovementState
{
    private const float FeelerRadius = 0.2f;
    private const float FeelerLength = 500;

    /// <summary>The vertical speed above which a rise or fall is slowed down.</summary>
    private const float CalmRise = 0.3f;

    public float lerpSpeedStrength = 12;
    public float facingForce = 40;
    public float height = 1;
    public float maintainHeightForce = 100;
    public float limitYVelocityLerpM = 22;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.Torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, false);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        var direction = input.CameraNormalisedXZDirection;
        character.Torso.EaseZ(direction.Z * character.RunSpeed, lerpSpeedStrength);
        character.Torso.EaseX(direction.X * character.RunSpeed, lerpSpeedStrength);
        if (character.ExtraAttachedBody != null) Pull(character.ExtraAttachedBody, direction);
        character.Torso.AddCouple(direction * (facingForce * Time.Delta), Vector3.Forward);
        character.Torso.PushAt(Vector3.Forward, direction * (movementForwardForce * Time.Delta), ForceMode.Impulse);
        if (maintainHeightForce > 0) KeepHeight(character.Torso);
        if (direction.X != 0) character.ForceFacingDirection(MathF.Sign(direction.X));
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        if (!character.IsWalkingOnXZPlane) character.Torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, true);
    }

    /// <summary>Pulls an attached body along, and turns it in the direction of the run.</summary>
    private void Pull(Rigidbody body, Vector3 direction)
    {
        var missing = direction - body.Velocity.WithY(0).Normalized;
        if (Vector3.Dot(direction, missing) > 0) body.PushAt(Vector3.Forward, missing * (2 * Time.Delta), ForceMode.VelocityChange);
        body.AddCouple(direction * (facingForce * Time.Delta), Vector3.Forward);
    }

    private void KeepHeight(Rigidbody torso)
    {
        var centre = torso.WorldCenterOfMass;
        var hasGround = Physics.SphereCast(centre, FeelerRadius, Vector3.Down, out var ground, FeelerLength, LayerMasks.Ground);
        var missing = (hasGround ? ground.Point.Y : 0) + height - centre.Y;
        torso.AddForce(Vector3.Up * (missing * maintainHeightForce * Time.Delta), ForceMode.Impulse);
        if (MathF.Abs(torso.Velocity.Y) > CalmRise)
            torso.Velocity = torso.Velocity.MultiplyY(Mathf.Clamp01(1 - limitYVelocityLerpM * Time.Delta));
    }
}
