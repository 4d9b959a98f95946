/*
 * Provides a pair of whole numbers with exact arithmetic and comparison, which turns into a
 * Vector2 where fractions are needed.
 */
namespace CornerOffice.Engine;

public struct Vector2Int(int x, int y) : IEquatable<Vector2Int>
{
    public static readonly Vector2Int Zero = default;
    public static readonly Vector2Int One = new(1, 1);

    public int X = x;
    public int Y = y;

    /// <summary>
    /// The sum must fit an int. Components up to 32767 either way do: twice 32767² is 2147352578.
    /// </summary>
    public readonly int SqrMagnitude => X * X + Y * Y;
    public readonly float Magnitude => MathF.Sqrt(SqrMagnitude);

    public static Vector2Int operator +(Vector2Int a, Vector2Int b) => new(a.X + b.X, a.Y + b.Y);
    public static Vector2Int operator -(Vector2Int a, Vector2Int b) => new(a.X - b.X, a.Y - b.Y);
    public static Vector2Int operator *(Vector2Int v, int factor) => new(v.X * factor, v.Y * factor);
    /// <summary>
    /// Exact, unlike the same operator of Vector2, so it agrees with the hash code.
    /// </summary>
    public static bool operator ==(Vector2Int a, Vector2Int b) => a.Equals(b);
    public static bool operator !=(Vector2Int a, Vector2Int b) => !a.Equals(b);
    /// <summary>
    /// A float holds whole numbers exactly only up to 16777216; larger ones may be rounded.
    /// </summary>
    public static implicit operator Vector2(Vector2Int v) => new(v.X, v.Y);

    public readonly bool Equals(Vector2Int other) => X == other.X && Y == other.Y;
    public override readonly bool Equals(object? other) => other is Vector2Int v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y);
    public override readonly string ToString() => $"({X}, {Y})";
}
