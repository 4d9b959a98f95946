namespace CornerOffice.Framework;

/// <summary>Holds and steers physical bodies.</summary>
public static partial class MiscExtensions
{
    /// <summary>Locks or frees some axes and leaves the others as they are.</summary>
    public static void SetConstraint(this Rigidbody body, RigidbodyConstraints constraint, bool enabled) =>
        body.Constraints = enabled ? body.Constraints | constraint : body.Constraints & ~constraint;

    /// <summary>Whether any of these axes is locked.</summary>
    public static bool GetConstraint(this Rigidbody body, RigidbodyConstraints constraint) => (body.Constraints & constraint) != 0;

    /// <summary>The highest body above this one, or the body itself.</summary>
    public static Rigidbody GetRootBody(this Rigidbody body)
    {
        var root = body;
        for (var above = body.Transform.Parent; above != null; above = above.Parent)
            if (above.TryGetComponent<Rigidbody>(out var found)) root = found;
        return root;
    }

    /// <summary>Turns a body's front toward a direction.</summary>
    public static void AddAlignmentTorque(this Rigidbody body, Vector3 targetDirection, float alignmentTorque, ForceMode forceMode)
    {
        var torque = GetAlignment(body, targetDirection);
        if (!torque.HasNaNComponent()) body.AddTorque(torque * alignmentTorque, forceMode);
    }

    /// <summary>Turns a body's front toward a direction, and its top upward.</summary>
    public static void AddAlignmentTorque(this Rigidbody body, Vector3 targetDirection, float alignmentTorque, float uprightingTorque,
        ForceMode forceMode)
    {
        var tilt = Mathf.DeltaAngle(0, body.Transform.EulerAngles.Z) / 90;
        var uprighting = body.Transform.Forward * -tilt;
        body.AddTorque(OrZero(GetAlignment(body, targetDirection)) * alignmentTorque + OrZero(uprighting) * uprightingTorque, forceMode);

        static Vector3 OrZero(Vector3 torque) => torque.HasNaNComponent() ? Vector3.Zero : torque;
    }

    /// <summary>Steers a body's centre toward a point. True when it will be there within a second.</summary>
    public static bool LerpTowards(this Rigidbody body, Vector3 target, float speed, float maxDistance) =>
        body.LerpTowards(target, body.WorldCenterOfMass, speed, maxDistance);

    /// <summary>Steers a point of a body toward another. True when it will be there within a second.</summary>
    public static bool LerpTowards(this Rigidbody body, Vector3 target, Vector3 worldPosition, float speed, float maxDistance)
    {
        var way = worldPosition.To(target);
        body.Velocity = Vector3.MoveTowards(body.Velocity, way * speed, maxDistance);
        return body.Velocity.SqrMagnitude >= way.SqrMagnitude;
    }

    /// <summary>The torque that would turn the body's front to a direction in a second, whatever its shape.</summary>
    private static Vector3 GetAlignment(Rigidbody body, Vector3 direction)
    {
        var cross = Vector3.Cross(body.Transform.Forward, direction.Normalized);
        var turn = cross.Normalized * MathF.Asin(cross.Magnitude);
        var axes = body.Transform.Rotation * body.InertiaTensorRotation;
        return axes * (axes.Inverse() * turn).MultiplyComponentWise(body.InertiaTensor);
    }
}
