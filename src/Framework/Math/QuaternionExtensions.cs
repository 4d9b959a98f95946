namespace CornerOffice.Framework;

/// <summary>Methods that combine and split rotations, and that return their directions.</summary>
public static class QuaternionExtensions
{
    /// <summary>Returns a rotation that turns by <paramref name="rotation"/> first, then by <paramref name="q"/>.</summary>
    public static Quaternion AddRotation(this Quaternion q, Quaternion rotation) => q * rotation;

    public static Quaternion SubtractRotation(this Quaternion q, Quaternion rotation) => q * Quaternion.Inverse(rotation);
    public static Quaternion Inverse(this Quaternion q) => Quaternion.Inverse(q);

    /// <summary>Returns whether the rotation has a length of 1, as it must.</summary>
    public static bool IsValid(this Quaternion q) => Mathf.Approximately(MathF.Sqrt(Quaternion.Dot(q, q)), 1);

    public static Vector3 GetForwardVector(this Quaternion q) => q * Vector3.Forward;
    public static Vector3 GetBackVector(this Quaternion q) => q * Vector3.Back;
    public static Vector3 GetUpVector(this Quaternion q) => q * Vector3.Up;
    public static Vector3 GetDownVector(this Quaternion q) => q * Vector3.Down;
    public static Vector3 GetRightVector(this Quaternion q) => q * Vector3.Right;
    public static Vector3 GetLeftVector(this Quaternion q) => q * Vector3.Left;

    /// <summary>Splits a rotation into a turn about an axis (twist), which comes first, and a tilt of that axis (swing).</summary>
    public static void Decompose(this Quaternion quaternion, Vector3 direction, out Quaternion swing, out Quaternion twist)
    {
        twist = quaternion.GetTwist(direction).Normalized;
        swing = quaternion.SubtractRotation(twist);
    }

    /// <summary>Returns the rotation, limited to a number of radians.</summary>
    public static Quaternion Constrain(this Quaternion quaternion, float angle)
    {
        var limit = MathF.Sin(angle / 2);
        var axis = new Vector3(quaternion.X, quaternion.Y, quaternion.Z);
        if (axis.SqrMagnitude <= limit * limit) return quaternion;

        axis = axis.Normalized * limit;
        var w = MathF.Sqrt(1 - limit * limit);
        return new(axis.X, axis.Y, axis.Z, quaternion.W < 0 ? -w : w);
    }

    /// <summary>Returns the rotation as a mirror with this normal shows it.</summary>
    public static Quaternion Reflect(this Quaternion rotation, Vector3 normal) =>
        Quaternion.LookRotation(Vector3.Reflect(rotation.GetForwardVector(), normal), Vector3.Reflect(rotation.GetUpVector(), normal));

    /// <summary>Returns the part of a rotation that turns about an axis. Its length is not 1 yet.</summary>
    internal static Quaternion GetTwist(this Quaternion quaternion, Vector3 axis)
    {
        var part = Vector3.Project(new(quaternion.X, quaternion.Y, quaternion.Z), axis);
        return new(part.X, part.Y, part.Z, quaternion.W);
    }
}

public static partial class MathUtils
{
    /// <summary>Blends two rotations. The turn about the axis and the tilt of the axis are blended separately.</summary>
    public static Quaternion Sterp(Quaternion a, Quaternion b, Vector3 twistAxis, float t)
    {
        var way = b.SubtractRotation(a);
        var twist = way.GetTwist(twistAxis);

        // A half turn about an axis at a right angle to the twist axis contains no twist. Without this check, rounding errors would be
        // taken for a twist.
        twist = Quaternion.Dot(twist, twist) < ROUNDING_ERROR_TOLERENCE ? Quaternion.Identity : twist.Normalized;
        var swing = way.SubtractRotation(twist);
        return Quaternion.Slerp(Quaternion.Identity, swing, t) * Quaternion.Slerp(Quaternion.Identity, twist, t) * a;
    }
}
