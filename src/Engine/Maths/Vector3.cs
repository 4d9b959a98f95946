/*
 * Provides three floats with vector arithmetic, the named directions, and ways to step, blend and
 * turn. Slerp works through RotateTowards, which gets its axis from Cross and turns the vector
 * with a Quaternion; Quaternion in turn uses Normalized, Cross and AnyPerpendicular from here.
 * Vectors too short to have a direction normalise to zero, and the turning methods test for such
 * lengths first. The operator == allows a small distance, while Equals and the hash code are
 * exact.
 */
namespace CornerOffice.Engine;

public struct Vector3(float x, float y, float z) : IEquatable<Vector3>
{
    public static readonly Vector3 Zero = default;
    public static readonly Vector3 One = new(1, 1, 1);
    public static readonly Vector3 Right = new(1, 0, 0);
    public static readonly Vector3 Left = new(-1, 0, 0);
    public static readonly Vector3 Up = new(0, 1, 0);
    public static readonly Vector3 Down = new(0, -1, 0);
    /// <summary>The direction into the scene, away from the viewer.</summary>
    public static readonly Vector3 Forward = new(0, 0, 1);
    public static readonly Vector3 Back = new(0, 0, -1);

    public float X = x;
    public float Y = y;
    public float Z = z;

    /// <summary>
    /// Leaves z at 0, as the conversion from Vector2 does.
    /// </summary>
    public Vector3(float x, float y) : this(x, y, 0) { }

    public float this[int axis]
    {
        readonly get => axis switch
        {
            0 => X,
            1 => Y,
            2 => Z,
            _ => throw new IndexOutOfRangeException($"A Vector3 has no axis {axis}"),
        };
        set
        {
            switch (axis)
            {
                case 0: X = value; break;
                case 1: Y = value; break;
                case 2: Z = value; break;
                default: throw new IndexOutOfRangeException($"A Vector3 has no axis {axis}");
            }
        }
    }

    public readonly float SqrMagnitude => X * X + Y * Y + Z * Z;
    public readonly float Magnitude => MathF.Sqrt(SqrMagnitude);

    /// <summary>The vector with length 1, or zero for a vector that is too short to have a direction.</summary>
    public readonly Vector3 Normalized
    {
        get
        {
            var length = Magnitude;
            // The zero result is a signal as well: Quaternion.LookRotation and AngleAxis compare
            // with Zero to find input without a direction.
            return length > 1e-5f ? this / length : default;
        }
    }

    /// <summary>The largest of the three numbers.</summary>
    public readonly float Largest => MathF.Max(X, MathF.Max(Y, Z));

    public static Vector3 Abs(Vector3 v) => new(MathF.Abs(v.X), MathF.Abs(v.Y), MathF.Abs(v.Z));
    public static float Dot(Vector3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
    public static float Distance(Vector3 a, Vector3 b) => (a - b).Magnitude;
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Mathf.Clamp01(t);
    /// <summary>
    /// Without the clamp, t = 2 lands as far beyond b as b is from a.
    /// </summary>
    public static Vector3 LerpUnclamped(Vector3 a, Vector3 b, float t) => a + (b - a) * t;
    public static Vector3 Min(Vector3 a, Vector3 b) => new(Mathf.Min(a.X, b.X), Mathf.Min(a.Y, b.Y), Mathf.Min(a.Z, b.Z));
    public static Vector3 Max(Vector3 a, Vector3 b) => new(Mathf.Max(a.X, b.X), Mathf.Max(a.Y, b.Y), Mathf.Max(a.Z, b.Z));
    public static Vector3 Scale(Vector3 a, Vector3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);

    /// <summary>
    /// The direction is kept and only the length is cut. A vector within the limit comes back
    /// unchanged, without a root being taken.
    /// </summary>
    public static Vector3 ClampMagnitude(Vector3 v, float maxLength) =>
        v.SqrMagnitude > maxLength * maxLength ? v.Normalized * maxLength : v;

    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxStep)
    {
        var way = target - current;
        var distance = way.Magnitude;
        // Within reach the target itself is returned, so a loop of steps arrives exactly. The test
        // for 0 also covers a negative maxStep, which moves away from the target and would
        // otherwise divide zero by zero.
        return distance <= maxStep || distance == 0 ? target : current + way / distance * maxStep;
    }

    /// <summary>
    /// The order matters: Right with Up gives Forward, and Up with Right gives Back. Parallel
    /// vectors give zero, which the callers that need an axis must handle.
    /// </summary>
    public static Vector3 Cross(Vector3 a, Vector3 b) =>
        new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);

    /// <summary>Returns the angle between two vectors, from 0 to 180 degrees.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        // Taking one root of the product, as a double, keeps very long or short vectors from
        // leaving the range of a float.
        var lengths = Math.Sqrt((double)a.SqrMagnitude * b.SqrMagnitude);
        return lengths < 1e-15 ? 0 : (float)(Math.Acos(Math.Clamp(Dot(a, b) / lengths, -1, 1)) * (180 / Math.PI));
    }

    /// <summary>
    /// Takes away the part along the normal twice, which flips it. That holds only for a normal of
    /// length 1.
    /// </summary>
    public static Vector3 Reflect(Vector3 v, Vector3 normal) => v - normal * (2 * Dot(v, normal));

    /// <summary>Returns the part of a vector that lies along another, or zero when the other is zero.</summary>
    public static Vector3 Project(Vector3 v, Vector3 onto)
    {
        // Dividing by the square lets onto have any length: (3, 4, 0) onto (2, 0, 0) has dot 6 and
        // square 4, which gives (3, 0, 0).
        var square = onto.SqrMagnitude;
        return square < 1e-15f ? Zero : onto * (Dot(v, onto) / square);
    }

    /// <summary>Turns a vector toward another by a number of radians at most, and changes its length by a limited amount.</summary>
    public static Vector3 RotateTowards(Vector3 from, Vector3 to, float maxRadians, float maxLengthStep)
    {
        var (length, targetLength) = (from.Magnitude, to.Magnitude);
        // Without a direction on both sides there is nothing to turn, so the vector moves in a
        // straight line.
        if (length < 1e-5f || targetLength < 1e-5f) return MoveTowards(from, to, maxLengthStep);

        // Length and direction are handled apart. From (2, 0, 0) to (0, 4, 0) with 30 degrees in
        // radians and a length step of 1, the length becomes 3 and the result (2.6, 1.5, 0).
        var newLength = Mathf.MoveTowards(length, targetLength, maxLengthStep);
        var angle = Angle(from, to) * Mathf.DegToRad;
        // The rest of the turn fits in this step, so the target's direction is taken as it is,
        // without overshooting.
        if (angle <= maxRadians) return to / targetLength * newLength;

        var axis = Cross(from, to).Normalized;
        // Opposite vectors have no cross product although they are half a turn apart. Any axis at
        // right angles will do, and without one AngleAxis would return Identity and the vector
        // would never start to turn.
        if (axis == Zero) axis = AnyPerpendicular(from);
        return Quaternion.AngleAxis(maxRadians * Mathf.RadToDeg, axis) * (from / length) * newLength;
    }

    /// <summary>Blends the directions along an arc, and the lengths evenly, with t clamped to 0..1.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        t = Mathf.Clamp01(t);
        var (lengthA, lengthB) = (a.Magnitude, b.Magnitude);
        // The division by the lengths and the arc both need a direction, so a straight blend
        // replaces them.
        if (lengthA < 1e-5f || lengthB < 1e-5f) return Lerp(a, b, t);
        // Both vectors have length 1 here, so the length step is 0 and only the angle counts. For
        // (2, 0, 0) and (0, 4, 0) with t = 0.5 the turn is 45 degrees and the length 3, which
        // gives (2.12, 2.12, 0).
        var turned = RotateTowards(a / lengthA, b / lengthB, Angle(a, b) * Mathf.DegToRad * t, 0);
        return turned * Mathf.Lerp(lengthA, lengthB, t);
    }

    /// <summary>
    /// Crossing with a parallel vector would give zero, so Up replaces Right when v lies nearly
    /// along x. A zero vector still returns zero.
    /// </summary>
    internal static Vector3 AnyPerpendicular(Vector3 v) =>
        Cross(v, MathF.Abs(v.X) < 0.9f * v.Magnitude ? Right : Up).Normalized;

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3 operator -(Vector3 v) => new(-v.X, -v.Y, -v.Z);
    public static Vector3 operator *(Vector3 v, float factor) => new(v.X * factor, v.Y * factor, v.Z * factor);
    public static Vector3 operator *(float factor, Vector3 v) => v * factor;
    /// <summary>
    /// Dividing by zero gives infinities or NaN, not an exception, so Normalized and others check
    /// the length first.
    /// </summary>
    public static Vector3 operator /(Vector3 v, float divisor) => new(v.X / divisor, v.Y / divisor, v.Z / divisor);

    /// <summary>Returns whether two vectors are nearer to each other than 0.00001.</summary>
    public static bool operator ==(Vector3 a, Vector3 b) => (a - b).SqrMagnitude < 1e-10f;
    public static bool operator !=(Vector3 a, Vector3 b) => !(a == b);

    /// <summary>Returns whether two vectors are exactly equal, as hash tables need it.</summary>
    public readonly bool Equals(Vector3 other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z);
    /// <summary>
    /// A boxed value of another type, even a Vector2, is not equal, because no conversion takes
    /// place here.
    /// </summary>
    public override readonly bool Equals(object? other) => other is Vector3 v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z);
    public override readonly string ToString() => FormattableString.Invariant($"({X:0.###}, {Y:0.###}, {Z:0.###})");
    public readonly void Deconstruct(out float x, out float y, out float z) => (x, y, z) = (X, Y, Z);
}
