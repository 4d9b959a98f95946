/*
 * Holds a turn in space as four numbers, and builds, joins, blends and applies such turns.
 * Degrees, an axis, directions or three axes go in, and the products then chain turns or turn a
 * vector. The formulas count on a length of 1: the blends and the conversions back to angles
 * normalise, while the two products don't. Vector3 and this type lean on each other, since
 * directions are normalised and crossed there, and Vector3.RotateTowards turns its vector with
 * AngleAxis.
 */
namespace CornerOffice.Engine;

/// <summary>A rotation. <c>a * b</c> turns by b first, then by a.</summary>
public struct Quaternion(float x, float y, float z, float w) : IEquatable<Quaternion>
{
    /// <summary>
    /// No turn at all. A default Quaternion is four zeros instead, which has no length until
    /// Normalized maps it to this value.
    /// </summary>
    public static readonly Quaternion Identity = new(0, 0, 0, 1);

    public float X = x;
    public float Y = y;
    public float Z = z;
    public float W = w;

    public readonly Quaternion Normalized
    {
        get
        {
            // The length is the root of the dot product with itself. Four zeros would divide by
            // zero, so they give Identity.
            var length = MathF.Sqrt(Dot(this, this));
            return length < float.Epsilon ? Identity : new(X / length, Y / length, Z / length, W / length);
        }
    }

    /// <summary>The rotation as degrees about x, y and z, from 0 to 360. They are applied in the order z, x, y.</summary>
    public readonly Vector3 EulerAngles
    {
        get
        {
            var q = Normalized;
            // The sine of the turn about x. Near 1 or -1, within about 0.08 degrees of straight up
            // or down, y and z turn about the same line and can't be told apart. The whole turn
            // then goes to y: Euler(90, 30, 10) reads back as (90, 20, 0).
            var sinX = 2 * (q.W * q.X - q.Y * q.Z);
            float x, y, z;
            if (MathF.Abs(sinX) > 0.999999f)
            {
                x = MathF.CopySign(MathF.PI / 2, sinX);
                y = 2 * MathF.Atan2(q.Y, q.W);
                z = 0;
            }
            else
            {
                x = MathF.Asin(sinX);
                y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
                z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
            }
            return new(Turn(x), Turn(y), Turn(z));

            static float Turn(float radians)
            {
                // The arc functions also return negative angles, so -30 becomes 330.
                var degrees = radians * Mathf.RadToDeg;
                return degrees < 0 ? degrees + 360 : degrees;
            }
        }
    }

    public static Quaternion Euler(float x, float y, float z)
    {
        // A quaternion holds the sine and cosine of half the angle, hence the division by 2. In
        // the product below the rightmost factor acts first, which gives the order z, x, y that
        // EulerAngles undoes.
        var (sinX, cosX) = MathF.SinCos(x * Mathf.DegToRad / 2);
        var (sinY, cosY) = MathF.SinCos(y * Mathf.DegToRad / 2);
        var (sinZ, cosZ) = MathF.SinCos(z * Mathf.DegToRad / 2);
        return new Quaternion(0, sinY, 0, cosY) * new Quaternion(sinX, 0, 0, cosX) * new Quaternion(0, 0, sinZ, cosZ);
    }

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>
    /// The axis may have any length, as it is normalised first; one too short to have a direction
    /// gives Identity. For example, 90 degrees about Up is (0, 0.707, 0, 0.707), which turns
    /// Forward to Right.
    /// </summary>
    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        axis = axis.Normalized;
        if (axis == Vector3.Zero) return Identity;
        var (sin, cos) = MathF.SinCos(degrees * Mathf.DegToRad / 2);
        return new(axis.X * sin, axis.Y * sin, axis.Z * sin, cos);
    }

    public readonly void ToAngleAxis(out float degrees, out Vector3 axis)
    {
        var q = Normalized;
        // The sine of half the angle is never negative here, so the result runs from 0 to 360
        // degrees, and passes 180 when W is negative. Without a turn there is no axis to divide
        // out, so Right stands in for it.
        var sin = MathF.Sqrt(q.X * q.X + q.Y * q.Y + q.Z * q.Z);
        degrees = 2 * MathF.Atan2(sin, q.W) * Mathf.RadToDeg;
        axis = sin < 1e-6f ? Vector3.Right : new Vector3(q.X, q.Y, q.Z) / sin;
    }

    /// <summary>
    /// Returns the rotation that turns <c>Vector3.Forward</c> to <paramref name="forward"/>, and <c>Vector3.Up</c> as near as possible to
    /// <paramref name="up"/>.
    /// </summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        forward = forward.Normalized;
        if (forward == Vector3.Zero) return Identity;
        // Up crossed with forward points right, and is zero when the two are parallel. Then up
        // can't decide the roll, and the shortest turn is used.
        var right = Vector3.Cross(up, forward).Normalized;
        if (right == Vector3.Zero) return FromToRotation(Vector3.Forward, forward);
        return FromAxes(right, Vector3.Cross(forward, right), forward);
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.Up);

    /// <summary>Returns the shortest turn from one direction to another.</summary>
    public static Quaternion FromToRotation(Vector3 from, Vector3 to)
    {
        (from, to) = (from.Normalized, to.Normalized);
        var dot = Vector3.Dot(from, to);
        // For opposite directions the cross product and 1 + dot both shrink to zero, so nothing
        // would be left to normalise. Any axis at right angles to the start is then a valid half
        // turn.
        if (dot < -0.99999f) return AngleAxis(180, Vector3.AnyPerpendicular(from));
        var cross = Vector3.Cross(from, to);
        // With an angle t between the directions, these parts are the axis times sin t, and 1 +
        // cos t. Normalising turns them into the sine and cosine of t / 2, with no arc function
        // needed.
        return new Quaternion(cross.X, cross.Y, cross.Z, 1 + dot).Normalized;
    }

    /// <summary>
    /// Reverses the axis and keeps the angle. This undoes q only if q has length 1.
    /// </summary>
    public static Quaternion Inverse(Quaternion q) => new(-q.X, -q.Y, -q.Z, q.W);
    public static float Dot(Quaternion a, Quaternion b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z + a.W * b.W;

    /// <summary>Returns the angle between two rotations, from 0 to 180 degrees.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        // A rotation and its negative turn alike, so the sign is dropped. The limit of 1 keeps
        // rounding errors from making Acos return NaN. Angles below about 0.16 degrees count as 0.
        var dot = MathF.Min(MathF.Abs(Dot(a, b)), 1);
        return dot > 0.999999f ? 0 : MathF.Acos(dot) * 2 * Mathf.RadToDeg;
    }

    /// <summary>Blends two rotations component by component, the shorter way, with t clamped to 0..1. The result has length 1.</summary>
    public static Quaternion Lerp(Quaternion a, Quaternion b, float t)
    {
        t = Mathf.Clamp01(t);
        // Negating b keeps its rotation but puts it on the same side as a, so the blend takes the
        // shorter way.
        var side = Dot(a, b) < 0 ? -t : t;
        return new Quaternion(a.X * (1 - t) + b.X * side, a.Y * (1 - t) + b.Y * side, a.Z * (1 - t) + b.Z * side,
            a.W * (1 - t) + b.W * side).Normalized;
    }

    /// <summary>Blends two rotations at an even speed, the shorter way, with t clamped to 0..1.</summary>
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => SlerpUnclamped(a, b, Mathf.Clamp01(t));

    /// <summary>
    /// A t outside 0..1 carries the turn on past a or b. Both inputs should have length 1, because
    /// the dot product is read as a cosine.
    /// </summary>
    public static Quaternion SlerpUnclamped(Quaternion a, Quaternion b, float t)
    {
        var dot = Dot(a, b);
        if (dot < 0) (dot, b) = (-dot, new(-b.X, -b.Y, -b.Z, -b.W));
        float partA = 1 - t, partB = t;
        // For rotations 90 degrees apart the angle here is 45, and t = 1/3 gives the parts sin 30
        // / sin 45 = 0.707 and sin 15 / sin 45 = 0.366. Nearly equal rotations keep the plain
        // parts, as the sine would come close to zero.
        if (dot < 0.9995f)
        {
            var angle = MathF.Acos(dot);
            var sin = MathF.Sin(angle);
            (partA, partB) = (MathF.Sin(partA * angle) / sin, MathF.Sin(partB * angle) / sin);
        }
        return new Quaternion(a.X * partA + b.X * partB, a.Y * partA + b.Y * partB, a.Z * partA + b.Z * partB,
            a.W * partA + b.W * partB).Normalized;
    }

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float maxDegrees)
    {
        var angle = Angle(from, to);
        // The step becomes a share of the whole angle: 30 of 90 degrees is t = 1/3. The limit of 1
        // stops it at the target, and the test for 0 avoids a division by zero.
        return angle == 0 ? to : SlerpUnclamped(from, to, MathF.Min(1, maxDegrees / angle));
    }

    /// <summary>
    /// Reads the axes as the columns of a rotation matrix, so they must have length 1 and stand at
    /// right angles to each other.
    /// </summary>
    internal static Quaternion FromAxes(Vector3 right, Vector3 up, Vector3 forward)
    {
        // The trace is 4W² - 1. Each branch takes the root for a component that is large enough,
        // with s four times that component, and gets the others by dividing by s. Using W alone
        // would divide by zero at a half turn: about y the trace is -1, and the third branch finds
        // s = 4 and Y = 1.
        var trace = right.X + up.Y + forward.Z;
        if (trace > 0)
        {
            var s = MathF.Sqrt(trace + 1) * 2;
            return new((up.Z - forward.Y) / s, (forward.X - right.Z) / s, (right.Y - up.X) / s, s / 4);
        }
        if (right.X > up.Y && right.X > forward.Z)
        {
            var s = MathF.Sqrt(1 + right.X - up.Y - forward.Z) * 2;
            return new(s / 4, (up.X + right.Y) / s, (forward.X + right.Z) / s, (up.Z - forward.Y) / s);
        }
        if (up.Y > forward.Z)
        {
            var s = MathF.Sqrt(1 + up.Y - right.X - forward.Z) * 2;
            return new((up.X + right.Y) / s, s / 4, (forward.Y + up.Z) / s, (forward.X - right.Z) / s);
        }
        else
        {
            var s = MathF.Sqrt(1 + forward.Z - right.X - up.Y) * 2;
            return new((forward.X + right.Z) / s, (forward.Y + up.Z) / s, s / 4, (right.Y - up.X) / s);
        }
    }

    public static Quaternion operator *(Quaternion a, Quaternion b) => new(
        a.W * b.X + a.X * b.W + a.Y * b.Z - a.Z * b.Y,
        a.W * b.Y + a.Y * b.W + a.Z * b.X - a.X * b.Z,
        a.W * b.Z + a.Z * b.W + a.X * b.Y - a.Y * b.X,
        a.W * b.W - a.X * b.X - a.Y * b.Y - a.Z * b.Z);

    /// <summary>
    /// Gives the same as q * v * inverse(q) with two cross products, provided that q has length 1.
    /// </summary>
    public static Vector3 operator *(Quaternion q, Vector3 v)
    {
        var axis = new Vector3(q.X, q.Y, q.Z);
        var t = Vector3.Cross(axis, v) * 2;
        return v + t * q.W + Vector3.Cross(axis, t);
    }

    /// <summary>
    /// Returns whether the components are equal, except for rounding errors. A rotation and its negative differ here, although they turn
    /// alike.
    /// </summary>
    public static bool operator ==(Quaternion a, Quaternion b) => Dot(a, b) > 0.999999f;
    public static bool operator !=(Quaternion a, Quaternion b) => !(a == b);

    /// <summary>
    /// Compares exactly, so that equal values have equal hash codes. The tolerant == can't promise
    /// that.
    /// </summary>
    public readonly bool Equals(Quaternion other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z) && W.Equals(other.W);
    public override readonly bool Equals(object? other) => other is Quaternion q && Equals(q);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, W);
    public override readonly string ToString() => FormattableString.Invariant($"({X:0.###}, {Y:0.###}, {Z:0.###}, {W:0.###})");
}
