/*
 * Holds three whole-number coordinates whose equality is exact and agrees with the hash code, so
 * values can serve as dictionary keys. The operators return new vectors, and an implicit
 * conversion leads to Vector3 where fractions are needed.
 */
namespace CornerOffice.Engine;

public struct Vector3Int(int x, int y, int z) : IEquatable<Vector3Int>
{
    public static readonly Vector3Int Zero = default;
    public static readonly Vector3Int One = new(1, 1, 1);

    public int X = x;
    public int Y = y;
    public int Z = z;

    /// <summary>
    /// Summed in int, so large vectors leave the range: 26754 on all three axes still fits, 26755
    /// doesn't. Magnitude takes its root from this sum.
    /// </summary>
    public readonly int SqrMagnitude => X * X + Y * Y + Z * Z;
    public readonly float Magnitude => MathF.Sqrt(SqrMagnitude);

    public static Vector3Int operator +(Vector3Int a, Vector3Int b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3Int operator -(Vector3Int a, Vector3Int b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3Int operator *(Vector3Int v, int factor) => new(v.X * factor, v.Y * factor, v.Z * factor);
    public static bool operator ==(Vector3Int a, Vector3Int b) => a.Equals(b);
    public static bool operator !=(Vector3Int a, Vector3Int b) => !a.Equals(b);
    public static implicit operator Vector3(Vector3Int v) => new(v.X, v.Y, v.Z);

    public readonly bool Equals(Vector3Int other) => X == other.X && Y == other.Y && Z == other.Z;
    public override readonly bool Equals(object? other) => other is Vector3Int v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z);
    public override readonly string ToString() => $"({X}, {Y}, {Z})";
}
