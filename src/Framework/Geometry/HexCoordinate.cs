namespace CornerOffice.Framework;

/// <summary>
/// A cell of a hexagonal grid whose rows run east. X grows toward east along a row, and z toward north from row to row. X, y and z add up
/// to 0.
/// </summary>
public readonly struct HexCoordinate(int x, int y, int z) : IEquatable<HexCoordinate>
{
    public enum Direction
    {
        East,
        SouthEast,
        SouthWest,
        West,
        NorthWest,
        NorthEast,
    }

    /// <summary>The distance from the centre to a corner of a hexagon that is one unit wide.</summary>
    public const float SIZE_FACTOR = 0.57735026f;
    private const float SquareRootOfThree = 1.7320508f;

    /// <summary>Cells are one unit wide, and flattened to 0.66 of the height of a regular hexagon.</summary>
    private static readonly Vector2 _defaultDimensions = new(1, 0.66f);
    private static readonly HexCoordinate[] _steps = [East, SouthEast, SouthWest, West, NorthWest, NorthEast];

    public HexCoordinate(HexCoordinate coordinate) : this(coordinate.X, coordinate.Y, coordinate.Z) { }

    public int X { get; } = x;
    public int Y { get; } = y;
    public int Z { get; } = z;

    public static HexCoordinate Zero => default;
    public static HexCoordinate East => new(1, -1, 0);
    public static HexCoordinate SouthEast => new(1, 0, -1);
    public static HexCoordinate SouthWest => new(0, 1, -1);
    public static HexCoordinate West => new(-1, 1, 0);
    public static HexCoordinate NorthWest => new(-1, 0, 1);
    public static HexCoordinate NorthEast => new(0, -1, 1);

    /// <summary>Returns the centre of the cell.</summary>
    public Vector2 GetCartesian() => GetCartesian(_defaultDimensions);

    /// <inheritdoc cref="GetCartesian()"/>
    public Vector2 GetCartesian(Vector2 hexDimensions)
    {
        var column = X + (Z >> 1) + ((Z & 1) == 0 ? 0 : 0.5f);
        return new(hexDimensions.X * (column * SquareRootOfThree) * SIZE_FACTOR, hexDimensions.Y * (Z * 1.5f) * SIZE_FACTOR);
    }

    /// <summary>Returns the cell that contains a point.</summary>
    public static HexCoordinate FromCartesian(Vector2 position) => FromCartesian(position, _defaultDimensions);

    /// <inheritdoc cref="FromCartesian(Vector2)"/>
    public static HexCoordinate FromCartesian(Vector2 position, Vector2 hexDimensions)
    {
        var x = (position.X / hexDimensions.X * SquareRootOfThree / 3 - position.Y / 3 / hexDimensions.Y) / SIZE_FACTOR;
        var z = (position.Y + position.Y) / 3 / SIZE_FACTOR / hexDimensions.Y;
        var y = 0 - x - z;
        var (wholeX, wholeY, wholeZ) = (Mathf.RoundToInt(x), Mathf.RoundToInt(y), Mathf.RoundToInt(z));
        var (errorX, errorY, errorZ) = (MathF.Abs(wholeX - x), MathF.Abs(wholeY - y), MathF.Abs(wholeZ - z));

        // The number with the largest rounding error is computed from the other two, so that all three add up to 0 again.
        if (errorX > errorY && errorX > errorZ) wholeX = -wholeY - wholeZ;
        else if (errorY > errorZ) wholeY = -wholeX - wholeZ;
        else wholeZ = -wholeX - wholeY;
        return new(wholeX, wholeY, wholeZ);
    }

    /// <summary>Returns the centre of the cell that contains a point.</summary>
    public static Vector2 SnapToHex(Vector2 cartesianPosition) => FromCartesian(cartesianPosition).GetCartesian();

    public HexCoordinate[] GetNeighbours()
    {
        var center = this;
        return _steps.SelectArray(step => center + step);
    }

    public HexCoordinate GetCoordinateInDirection(Direction direction) =>
        Enum.IsDefined(direction)
            ? this + _steps[(int)direction]
            : throw new InvalidOperationException("Direction does not exist? What is life?");

    /// <summary>Returns all cells within a number of steps, including this one.</summary>
    public List<HexCoordinate> GetCoordinatesInRadius(int radius)
    {
        var cells = new List<HexCoordinate>(radius * 6);
        for (var dx = -radius; dx <= radius; dx++)
            for (var dy = Math.Max(-radius, -dx - radius); dy <= Math.Min(radius, -dx + radius); dy++)
                cells.Add(this + new HexCoordinate(dx, dy, -dx - dy));
        return cells;
    }

    /// <summary>Returns the number of steps to another cell.</summary>
    public int DistanceTo(HexCoordinate coordinate)
    {
        var way = coordinate - this;
        return Math.Max(Math.Abs(way.X), Math.Max(Math.Abs(way.Y), Math.Abs(way.Z)));
    }

    /// <summary>Returns this cell turned around another one by a number of sixths of a turn, clockwise when north is up.</summary>
    public HexCoordinate RotatedAround(HexCoordinate point, int rotations)
    {
        var offset = this - point;
        for (var i = MathUtils.WrapIndex(rotations, 6); i > 0; i--) offset = new(-offset.Y, -offset.Z, -offset.X);
        return point + offset;
    }

    public static HexCoordinate operator +(HexCoordinate a, HexCoordinate b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static HexCoordinate operator -(HexCoordinate a, HexCoordinate b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static HexCoordinate operator *(HexCoordinate a, HexCoordinate b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);
    public static HexCoordinate operator /(HexCoordinate a, HexCoordinate b) => new(a.X / b.X, a.Y / b.Y, a.Z / b.Z);
    public static HexCoordinate operator *(HexCoordinate a, int factor) => new(a.X * factor, a.Y * factor, a.Z * factor);
    public static HexCoordinate operator /(HexCoordinate a, int divisor) => new(a.X / divisor, a.Y / divisor, a.Z / divisor);
    public static bool operator ==(HexCoordinate a, HexCoordinate b) => a.Equals(b);
    public static bool operator !=(HexCoordinate a, HexCoordinate b) => !a.Equals(b);

    public bool Equals(HexCoordinate other) => X == other.X && Y == other.Y && Z == other.Z;
    public override bool Equals(object? obj) => obj is HexCoordinate other && Equals(other);
    public override int GetHashCode() => unchecked((((84696351 ^ X) * 16777619 ^ Y) * 16777619) ^ Z);
    public override string ToString() => $"({X}, {Y}, {Z})";
}

public static partial class VectorExtensions
{
    public static HexCoordinate ToHexCoordinate(this Vector2 vector) => HexCoordinate.FromCartesian(vector);
}
