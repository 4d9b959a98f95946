namespace CornerOffice.States;

/// <summary>How states move a body: each physics step takes away a part of what is missing, or of what is too much.</summary>
internal static class Steering
{
    /// <summary>Brings the speed to the right or left nearer to a wanted one; rate is the part of the way in a second.</summary>
    public static void EaseX(this Rigidbody body, float speed, float rate) =>
        body.Velocity = body.Velocity.WithX(Mathf.Lerp(body.Velocity.X, speed, rate * Time.Delta));

    /// <inheritdoc cref="EaseX"/>
    public static void EaseZ(this Rigidbody body, float speed, float rate) =>
        body.Velocity = body.Velocity.WithZ(Mathf.Lerp(body.Velocity.Z, speed, rate * Time.Delta));

    public static void Ease(this Rigidbody body, Vector3 velocity, float rate) =>
        body.Velocity = Vector3.Lerp(body.Velocity, velocity, rate * Time.Delta);

    public static void Brake(this Rigidbody body, float rate) => body.Velocity *= Mathf.Clamp01(1 - rate * Time.Delta);

    /// <summary>Pushes at a point of the body's own space.</summary>
    public static void PushAt(this Rigidbody body, Vector3 localPoint, Vector3 push, ForceMode mode) =>
        body.AddForceAtPosition(push, body.Transform.TransformPoint(localPoint), mode);

    public static bool HoldsSideways(this CharacterInput input) => input.HoldingLeft() || input.HoldingRight();

    /// <summary>Pushes the whole body: x the way the character faces, y up.</summary>
    public static void PushAlongFacing(this CharacterMovement character, Vector3 push)
    {
        if (push == Vector3.Zero) return;
        var facing = character.IsWalkingOnXZPlane ? character.XZFacingDirection : Vector3.Right * character.FacingDirection;
        character.AddVelocityToAllBodies(new(facing.X * push.X, push.Y, facing.Z * push.X));
    }

    /// <summary>On the ground and not on its feet.</summary>
    public static bool IsLying(this CharacterMovement character) => character.Torso.Transform.Up.Y < 0.5f && !character.IsInAir(0.9f, 0);

    /// <summary>Brakes the torso, and the spine above it.</summary>
    public static void BrakeTrunk(this CharacterMovement character, float torsoRate, float spineRate)
    {
        character.Torso.Brake(torsoRate);
        character.Spine1.Brake(spineRate);
        character.Spine2.Brake(spineRate);
    }

    /// <summary>Leaves the trunk only a part of its speed.</summary>
    public static void SlowTrunk(this CharacterMovement character, float m)
    {
        character.Torso.Velocity *= m;
        character.Spine1.Velocity *= m;
        character.Spine2.Velocity *= m;
    }
}
