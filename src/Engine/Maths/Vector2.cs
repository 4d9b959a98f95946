/*
 * Provides a pair of floats with the usual vector arithmetic, mostly as small pure functions that
 * return new values. Normalized and the distance functions build on Magnitude, and the angle
 * functions on Dot. The operator == tolerates small differences while Equals is exact, so code
 * that uses both can get different answers. Implicit conversions link it with Vector3.
 */
namespace CornerOffice.Engine;

/// <summary>
/// A default value is the zero vector, which Zero and Normalized rely on.
/// </summary>
public struct Vector2(float x, float y) : IEquatable<Vector2>
{
    public static readonly Vector2 Zero = default;
    public static readonly Vector2 One = new(1, 1);
    public static readonly Vector2 Right = new(1, 0);
    public static readonly Vector2 Left = new(-1, 0);
    public static readonly Vector2 Up = new(0, 1);
    public static readonly Vector2 Down = new(0, -1);

    public float X = x;
    public float Y = y;

    public float this[int axis]
    {
        readonly get => axis switch
        {
            0 => X,
            1 => Y,
            _ => throw new IndexOutOfRangeException($"A Vector2 has no axis {axis}"),
        };
        set
        {
            switch (axis)
            {
                case 0: X = value; break;
                case 1: Y = value; break;
                default: throw new IndexOutOfRangeException($"A Vector2 has no axis {axis}");
            }
        }
    }

    public readonly float SqrMagnitude => X * X + Y * Y;
    public readonly float Magnitude => MathF.Sqrt(SqrMagnitude);

    /// <summary>The vector with length 1, or zero for a vector that is too short to have a direction.</summary>
    public readonly Vector2 Normalized
    {
        get
        {
            // Dividing by a length near zero would blow up rounding errors or give NaN, so such
            // vectors become zero. Callers can test for that.
            var length = Magnitude;
            return length > 1e-5f ? this / length : default;
        }
    }

    public static float Dot(Vector2 a, Vector2 b) => a.X * b.X + a.Y * b.Y;
    public static float Distance(Vector2 a, Vector2 b) => (a - b).Magnitude;
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Mathf.Clamp01(t);
    /// <summary>
    /// A t outside 0..1 gives points beyond a or b on the same line.
    /// </summary>
    public static Vector2 LerpUnclamped(Vector2 a, Vector2 b, float t) => a + (b - a) * t;
    public static Vector2 Min(Vector2 a, Vector2 b) => new(Mathf.Min(a.X, b.X), Mathf.Min(a.Y, b.Y));
    public static Vector2 Max(Vector2 a, Vector2 b) => new(Mathf.Max(a.X, b.X), Mathf.Max(a.Y, b.Y));
    public static Vector2 Scale(Vector2 a, Vector2 b) => new(a.X * b.X, a.Y * b.Y);

    /// <summary>
    /// Comparing squares saves the root for vectors that are short enough. With a limit of 2.5, (3,
    /// 4) has 25 &gt; 6.25 and becomes (1.5, 2).
    /// </summary>
    public static Vector2 ClampMagnitude(Vector2 v, float maxLength) =>
        v.SqrMagnitude > maxLength * maxLength ? v.Normalized * maxLength : v;

    public static Vector2 MoveTowards(Vector2 current, Vector2 target, float maxStep)
    {
        var way = target - current;
        var distance = way.Magnitude;
        // Returns the target itself once it is within reach, so repeated steps end there without
        // overshooting. From (0, 0) to (3, 4) a step of 1 gives (0.6, 0.8). The test for 0 matters
        // when maxStep is negative, where the division would give NaN.
        return distance <= maxStep || distance == 0 ? target : current + way / distance * maxStep;
    }

    /// <summary>Returns the angle between two vectors, from 0 to 180 degrees.</summary>
    public static float Angle(Vector2 a, Vector2 b)
    {
        // The product is taken as a double because two squared lengths multiplied can leave the
        // range of a float.
        var lengths = Math.Sqrt((double)a.SqrMagnitude * b.SqrMagnitude);
        // A vector without length has no angle, so the result is 0. Rounding can push the cosine
        // just past 1, for which Acos would return NaN, hence the clamp.
        return lengths < 1e-15 ? 0 : (float)(Math.Acos(Math.Clamp(Dot(a, b) / lengths, -1, 1)) * (180 / Math.PI));
    }

    /// <summary>Returns the angle between two vectors. It is positive when the turn from a to b is counter-clockwise.</summary>
    public static float SignedAngle(Vector2 a, Vector2 b) => Angle(a, b) * Mathf.Sign(a.X * b.Y - a.Y * b.X);

    /// <summary>
    /// A quarter turn counter-clockwise: (1, 0) becomes (0, 1).
    /// </summary>
    public static Vector2 Perpendicular(Vector2 v) => new(-v.Y, v.X);
    /// <summary>
    /// The normal must have length 1. With the normal (0, 1), (1, -1) bounces off as (1, 1).
    /// </summary>
    public static Vector2 Reflect(Vector2 v, Vector2 normal) => v - normal * (2 * Dot(v, normal));

    /// <summary>
    /// Drops z without a cast, so a Vector3 passed where a Vector2 is expected loses its depth
    /// silently.
    /// </summary>
    public static implicit operator Vector2(Vector3 v) => new(v.X, v.Y);
    public static implicit operator Vector3(Vector2 v) => new(v.X, v.Y, 0);

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.X + b.X, a.Y + b.Y);
    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.X - b.X, a.Y - b.Y);
    public static Vector2 operator -(Vector2 v) => new(-v.X, -v.Y);
    public static Vector2 operator *(Vector2 v, float factor) => new(v.X * factor, v.Y * factor);
    public static Vector2 operator *(float factor, Vector2 v) => v * factor;
    /// <summary>
    /// A zero divisor throws nothing, but gives infinities or NaN.
    /// </summary>
    public static Vector2 operator /(Vector2 v, float divisor) => new(v.X / divisor, v.Y / divisor);

    /// <summary>Returns whether two vectors are nearer to each other than 0.00001.</summary>
    public static bool operator ==(Vector2 a, Vector2 b) => (a - b).SqrMagnitude < 1e-10f;
    public static bool operator !=(Vector2 a, Vector2 b) => !(a == b);

    /// <summary>Returns whether two vectors are exactly equal, as hash tables need it.</summary>
    public readonly bool Equals(Vector2 other) => X.Equals(other.X) && Y.Equals(other.Y);
    public override readonly bool Equals(object? other) => other is Vector2 v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y);
    public override readonly string ToString() => FormattableString.Invariant($"({X:0.###}, {Y:0.###})");
    public readonly void Deconstruct(out float x, out float y) => (x, y) = (X, Y);
}
