namespace CornerOffice.Framework;

/// <content>Locks the axes of physical bodies, and moves and rotates bodies.</content>
public static partial class MiscExtensions
{
    /// <summary>Locks or frees some axes, and leaves the others as they are.</summary>
    public static void SetConstraint(this Rigidbody body, RigidbodyConstraints constraint, bool enabled) =>
        body.Constraints = enabled ? body.Constraints | constraint : body.Constraints & ~constraint;

    /// <summary>Whether at least one of these axes is locked.</summary>
    public static bool GetConstraint(this Rigidbody body, RigidbodyConstraints constraint) => (body.Constraints & constraint) != 0;

    /// <summary>Returns the body of the topmost ancestor that has one, or this body if no ancestor has one.</summary>
    public static Rigidbody GetRootBody(this Rigidbody body)
    {
        var root = body;
        for (var above = body.Transform.Parent; above != null; above = above.Parent)
            if (above.TryGetComponent<Rigidbody>(out var found)) root = found;
        return root;
    }

    /// <summary>Applies a torque that turns the body's forward toward a direction.</summary>
    public static void AddAlignmentTorque(this Rigidbody body, Vector3 targetDirection, float alignmentTorque, ForceMode forceMode)
    {
        var torque = GetAlignment(body, targetDirection);
        if (!torque.HasNaNComponent()) body.AddTorque(torque * alignmentTorque, forceMode);
    }

    /// <summary>Applies a torque that turns the body's forward toward a direction, and its top upward.</summary>
    public static void AddAlignmentTorque(this Rigidbody body, Vector3 targetDirection, float alignmentTorque, float uprightingTorque,
        ForceMode forceMode)
    {
        var tilt = Mathf.DeltaAngle(0, body.Transform.EulerAngles.Z) / 90;
        var uprighting = body.Transform.Forward * -tilt;
        body.AddTorque(OrZero(GetAlignment(body, targetDirection)) * alignmentTorque + OrZero(uprighting) * uprightingTorque, forceMode);

        static Vector3 OrZero(Vector3 torque) => torque.HasNaNComponent() ? Vector3.Zero : torque;
    }

    /// <summary>
    /// Changes the velocity so that the body's centre moves toward a point. The wanted velocity is the distance times
    /// <paramref name="speed"/>, and one call changes the velocity by <paramref name="maxDistance"/> at most. Returns true if the body is
    /// now fast enough to cover the distance within a second.
    /// </summary>
    public static bool LerpTowards(this Rigidbody body, Vector3 target, float speed, float maxDistance) =>
        body.LerpTowards(target, body.WorldCenterOfMass, speed, maxDistance);

    /// <summary>
    /// Changes the velocity so that a point of the body moves toward a target. The wanted velocity is the distance times
    /// <paramref name="speed"/>, and one call changes the velocity by <paramref name="maxDistance"/> at most. Returns true if the body is
    /// now fast enough to cover the distance within a second.
    /// </summary>
    public static bool LerpTowards(this Rigidbody body, Vector3 target, Vector3 worldPosition, float speed, float maxDistance)
    {
        var way = worldPosition.To(target);
        body.Velocity = Vector3.MoveTowards(body.Velocity, way * speed, maxDistance);
        return body.Velocity.SqrMagnitude >= way.SqrMagnitude;
    }

    /// <summary>
    /// Returns the torque that turns the body's forward toward a direction. Applied once as an impulse to a body at rest, it makes the
    /// whole turn take one second, for any angle up to 90 degrees and any shape of the body.
    /// </summary>
    private static Vector3 GetAlignment(Rigidbody body, Vector3 direction)
    {
        var cross = Vector3.Cross(body.Transform.Forward, direction.Normalized);
        var turn = cross.Normalized * MathF.Asin(cross.Magnitude);
        var axes = body.Transform.Rotation * body.InertiaTensorRotation;
        return axes * (axes.Inverse() * turn).MultiplyComponentWise(body.InertiaTensor);
    }
}
