/*
 * Provides four-component float vectors with arithmetic, interpolation and length limits.
 * Operators and static methods return new values; only the fields and the indexer's setter change
 * a vector in place. Lengths all derive from SqrMagnitude, which also serves comparisons that need
 * no root. Two kinds of equality exist side by side: == tolerates tiny differences, while Equals
 * and GetHashCode work on the exact components.
 */
namespace CornerOffice.Engine;

public struct Vector4(float x, float y, float z, float w) : IEquatable<Vector4>
{
    public static readonly Vector4 Zero = default;
    public static readonly Vector4 One = new(1, 1, 1, 1);

    public float X = x;
    public float Y = y;
    public float Z = z;
    public float W = w;

    public float this[int axis]
    {
        readonly get => axis switch
        {
            0 => X,
            1 => Y,
            2 => Z,
            3 => W,
            _ => throw new IndexOutOfRangeException($"A Vector4 has no axis {axis}"),
        };
        set
        {
            switch (axis)
            {
                case 0: X = value; break;
                case 1: Y = value; break;
                case 2: Z = value; break;
                case 3: W = value; break;
                default: throw new IndexOutOfRangeException($"A Vector4 has no axis {axis}");
            }
        }
    }

    public readonly float SqrMagnitude => X * X + Y * Y + Z * Z + W * W;
    public readonly float Magnitude => MathF.Sqrt(SqrMagnitude);

    /// <summary>The vector with length 1, or zero for a vector that is too short to have a direction.</summary>
    public readonly Vector4 Normalized
    {
        get
        {
            var length = Magnitude;
            // The threshold also keeps the division away from zero: a vector of length 0.00001 or
            // less gives zero instead of NaN or a magnified rounding error.
            return length > 1e-5f ? this / length : default;
        }
    }

    public static float Dot(Vector4 a, Vector4 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z + a.W * b.W;
    public static float Distance(Vector4 a, Vector4 b) => (a - b).Magnitude;
    public static Vector4 Lerp(Vector4 a, Vector4 b, float t) => a + (b - a) * Mathf.Clamp01(t);
    /// <summary>
    /// Without the clamp, t can lead beyond the ends: from 2 to 4 with t = 1.5 gives 5, where Lerp
    /// stops at 4.
    /// </summary>
    public static Vector4 LerpUnclamped(Vector4 a, Vector4 b, float t) => a + (b - a) * t;
    public static Vector4 Min(Vector4 a, Vector4 b) =>
        new(Mathf.Min(a.X, b.X), Mathf.Min(a.Y, b.Y), Mathf.Min(a.Z, b.Z), Mathf.Min(a.W, b.W));
    public static Vector4 Max(Vector4 a, Vector4 b) =>
        new(Mathf.Max(a.X, b.X), Mathf.Max(a.Y, b.Y), Mathf.Max(a.Z, b.Z), Mathf.Max(a.W, b.W));
    public static Vector4 Scale(Vector4 a, Vector4 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z, a.W * b.W);

    /// <summary>
    /// Comparing squares avoids a root for vectors that are short enough. (3, 4, 0, 0) with a limit
    /// of 2 has 25 &gt; 4 and becomes (1.2, 1.6, 0, 0).
    /// </summary>
    public static Vector4 ClampMagnitude(Vector4 v, float maxLength) =>
        v.SqrMagnitude > maxLength * maxLength ? v.Normalized * maxLength : v;

    public static Vector4 MoveTowards(Vector4 current, Vector4 target, float maxStep)
    {
        var way = target - current;
        var distance = way.Magnitude;
        // Returning the target itself prevents overshooting and makes the arrival exact: with a
        // step of 3, 0 goes to 3 on the way to 10, but 9 goes to 10. The zero test matters for a
        // negative step, which would otherwise divide by zero.
        return distance <= maxStep || distance == 0 ? target : current + way / distance * maxStep;
    }

    public static implicit operator Vector4(Vector3 v) => new(v.X, v.Y, v.Z, 0);
    /// <summary>
    /// Explicit because W is lost.
    /// </summary>
    public static explicit operator Vector3(Vector4 v) => new(v.X, v.Y, v.Z);

    public static Vector4 operator +(Vector4 a, Vector4 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z, a.W + b.W);
    public static Vector4 operator -(Vector4 a, Vector4 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z, a.W - b.W);
    public static Vector4 operator -(Vector4 v) => new(-v.X, -v.Y, -v.Z, -v.W);
    public static Vector4 operator *(Vector4 v, float factor) => new(v.X * factor, v.Y * factor, v.Z * factor, v.W * factor);
    public static Vector4 operator *(float factor, Vector4 v) => v * factor;
    public static Vector4 operator /(Vector4 v, float divisor) => new(v.X / divisor, v.Y / divisor, v.Z / divisor, v.W / divisor);

    /// <summary>Returns whether two vectors are nearer to each other than 0.00001.</summary>
    public static bool operator ==(Vector4 a, Vector4 b) => (a - b).SqrMagnitude < 1e-10f;
    public static bool operator !=(Vector4 a, Vector4 b) => !(a == b);

    /// <summary>Returns whether two vectors are exactly equal, as hash tables need it.</summary>
    public readonly bool Equals(Vector4 other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z) && W.Equals(other.W);
    public override readonly bool Equals(object? other) => other is Vector4 v && Equals(v);
    /// <summary>
    /// Agrees with Equals, not with ==: vectors that == accepts as equal can have different hash
    /// codes.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, W);
    /// <summary>
    /// The invariant culture keeps the decimal point in every locale. Different vectors can print
    /// alike, as only three decimals are shown.
    /// </summary>
    public override readonly string ToString() => FormattableString.Invariant($"({X:0.###}, {Y:0.###}, {Z:0.###}, {W:0.###})");
    public readonly void Deconstruct(out float x, out float y, out float z, out float w) => (x, y, z, w) = (X, Y, Z, W);
}
