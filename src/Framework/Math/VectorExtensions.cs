namespace CornerOffice.Framework;

/// <summary>Methods for vectors. Most of them return a changed vector, such as a position with another height.</summary>
public static partial class VectorExtensions
{
    public static Vector3 WithX(this Vector3 vector, float x) => new(x, vector.Y, vector.Z);
    public static Vector3 WithY(this Vector3 vector, float y) => new(vector.X, y, vector.Z);
    public static Vector3 WithZ(this Vector3 vector, float z) => new(vector.X, vector.Y, z);
    public static Vector2 WithX(this Vector2 vector, float x) => new(x, vector.Y);
    public static Vector2 WithY(this Vector2 vector, float y) => new(vector.X, y);

    public static Vector3 PlusX(this Vector3 vector, float value) => new(vector.X + value, vector.Y, vector.Z);
    public static Vector3 PlusY(this Vector3 vector, float value) => new(vector.X, vector.Y + value, vector.Z);
    public static Vector3 PlusZ(this Vector3 vector, float value) => new(vector.X, vector.Y, vector.Z + value);
    public static Vector2 PlusX(this Vector2 vector, float value) => new(vector.X + value, vector.Y);
    public static Vector2 PlusY(this Vector2 vector, float value) => new(vector.X, vector.Y + value);

    public static Vector3 MultiplyX(this Vector3 vector, float value) => new(vector.X * value, vector.Y, vector.Z);
    public static Vector3 MultiplyY(this Vector3 vector, float value) => new(vector.X, vector.Y * value, vector.Z);
    public static Vector3 MultiplyZ(this Vector3 vector, float value) => new(vector.X, vector.Y, vector.Z * value);

    /// <summary>Returns the vector from one point to another.</summary>
    public static Vector3 To(this Vector3 from, Vector3 to) => to - from;

    /// <inheritdoc cref="To(Vector3, Vector3)"/>
    public static Vector2 To(this Vector2 from, Vector2 to) => to - from;

    public static Vector3 AddConstant(this Vector3 vector, float value) => new(vector.X + value, vector.Y + value, vector.Z + value);
    public static Vector2 AddConstant(this Vector2 vector, float value) => new(vector.X + value, vector.Y + value);
    public static Vector3 SubtractConstant(this Vector3 vector, float value) => vector.AddConstant(-value);
    public static Vector2 SubtractConstant(this Vector2 vector, float value) => vector.AddConstant(-value);

    public static Vector3 MultiplyComponentWise(this Vector3 vector, Vector3 operand) => Vector3.Scale(vector, operand);
    public static Vector2 MultiplyComponentWise(this Vector2 vector, Vector2 operand) => Vector2.Scale(vector, operand);
    public static Vector3 MultiplyComponentWise(this Vector3 vector, float x, float y, float z) =>
        new(vector.X * x, vector.Y * y, vector.Z * z);
    public static Vector2 MultiplyComponentWise(this Vector2 vector, float x, float y) => new(vector.X * x, vector.Y * y);

    public static Vector3 DivideComponentWise(this Vector3 vector, Vector3 operand) =>
        new(vector.X / operand.X, vector.Y / operand.Y, vector.Z / operand.Z);

    public static Vector2 DivideComponentWise(this Vector2 vector, Vector2 operand) => new(vector.X / operand.X, vector.Y / operand.Y);

    /// <summary>Returns the reciprocal of each component: (2, 4, 5) becomes (0.5, 0.25, 0.2).</summary>
    public static Vector3 Inverse(this Vector3 vector) => Vector3.One.DivideComponentWise(vector);

    /// <inheritdoc cref="Inverse(Vector3)"/>
    public static Vector2 Inverse(this Vector2 vector) => Vector2.One.DivideComponentWise(vector);

    public static Vector3 Abs(this Vector3 vector) => Vector3.Abs(vector);

    public static Vector3 Clamp(this Vector3 vector, Vector3 min, Vector3 max) =>
        new(Mathf.Clamp(vector.X, min.X, max.X), Mathf.Clamp(vector.Y, min.Y, max.Y), Mathf.Clamp(vector.Z, min.Z, max.Z));

    public static Vector2 ToVector2(this Vector3 vector) => new(vector.X, vector.Y);

    /// <summary>Returns x and z, which are the position on the ground.</summary>
    public static Vector2 ToVector2XZ(this Vector3 vector) => new(vector.X, vector.Z);

    public static Vector3 ToVector3(this Vector2 vector) => new(vector.X, vector.Y, 0);
    public static Vector3 ToVector3XY(this Vector2 vector) => vector.ToVector3();

    /// <summary>Returns a position on the ground. The vector's y becomes the z of the position.</summary>
    public static Vector3 ToVector3XZ(this Vector2 vector) => new(vector.X, 0, vector.Y);

    /// <summary>Returns the squared distance between two points.</summary>
    public static float SquareMagnitude(this Vector3 vector, Vector3 other) => (vector - other).SqrMagnitude;

    /// <inheritdoc cref="SquareMagnitude(Vector3, Vector3)"/>
    public static float SquareMagnitude(this Vector2 vector, Vector2 other) => (vector - other).SqrMagnitude;

    /// <summary>Returns the cross product. It is positive when the second vector is counter-clockwise of the first.</summary>
    public static float Cross(this Vector2 lhs, Vector2 rhs) => lhs.X * rhs.Y - lhs.Y * rhs.X;

    /// <summary>Returns the angle of a direction in degrees, counter-clockwise from up: left is 90, and up itself is 360.</summary>
    public static float Angle(this Vector2 vector) => AngleOf(vector.X, vector.Y);

    /// <inheritdoc cref="Angle(Vector2)"/>
    public static float Angle(this Vector3 vector) => AngleOf(vector.X, vector.Y);

    /// <summary>
    /// Returns the heading on the ground in degrees, counter-clockwise from forward: left is 90, and forward itself is 360.
    /// </summary>
    public static float AngleXZ(this Vector3 vector) => AngleOf(vector.X, vector.Z);

    public static bool HasNaNComponent(this Vector3 vector) => float.IsNaN(vector.X) || float.IsNaN(vector.Y) || float.IsNaN(vector.Z);

    public static Vector3 WithMagnitude(this Vector3 vector, float length) => vector.Normalized * length;

    /// <summary>Returns the vector turned clockwise by a number of degrees.</summary>
    public static Vector2 Rotated(this Vector2 vector, float angle)
    {
        var (sin, cos) = MathF.SinCos(-angle * Mathf.DegToRad);
        return new(vector.X * cos - vector.Y * sin, vector.X * sin + vector.Y * cos);
    }

    /// <summary>Rounds each component to the nearest whole number. A value halfway between two goes to the even one.</summary>
    public static Vector3 Rounded(this Vector3 vector) => new(MathF.Round(vector.X), MathF.Round(vector.Y), MathF.Round(vector.Z));

    /// <inheritdoc cref="Rounded(Vector3)"/>
    public static Vector2 Rounded(this Vector2 vector) => new(MathF.Round(vector.X), MathF.Round(vector.Y));

    public static Vector3 Floored(this Vector3 vector) => MathUtils.Floor(vector);
    public static Vector2 Floored(this Vector2 vector) => new(MathF.Floor(vector.X), MathF.Floor(vector.Y));

    public static Vector3 RoundedToInterval(this Vector3 vector, float interval) =>
        new(MathUtils.RoundToNearest(vector.X, interval), MathUtils.RoundToNearest(vector.Y, interval),
            MathUtils.RoundToNearest(vector.Z, interval));

    public static Vector2 RoundedToInterval(this Vector2 vector, float interval) =>
        new(MathUtils.RoundToNearest(vector.X, interval), MathUtils.RoundToNearest(vector.Y, interval));

    private static float AngleOf(float side, float ahead)
    {
        // Adding 0 turns a negative zero into a positive one. Without this, a vector of length 0 would get the opposite angle.
        var angle = -MathF.Atan2(side, ahead + 0f) * Mathf.RadToDeg;
        return angle <= 0 ? angle + 360 : angle;
    }
}

public sealed class VectorMagnitudeComparer : IComparer<Vector3>
{
    public int Compare(Vector3 x, Vector3 y) => x.SqrMagnitude.CompareTo(y.SqrMagnitude);
}
