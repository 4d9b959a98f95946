/*
 * Treats directions as clockwise numbers, so that turning is adding and wrapping, and converting
 * between four and eight directions is doubling or halving. Vectors and angles of the four
 * directions are found through the eight, where undefined values are rejected. The way back from a
 * vector counts whole turns from up or north. All of this rests on the order of the enum members,
 * which must not change.
 */
namespace CornerOffice.Framework;

/// <summary>The four directions, clockwise.</summary>
public enum Cardinal4
{
    Up,
    Right,
    Down,
    Left,
}

/// <summary>The eight directions, clockwise. Every second one is a diagonal.</summary>
public enum Cardinal8
{
    North,
    NorthEast,
    East,
    SouthEast,
    South,
    SouthWest,
    West,
    NorthWest,
}

/// <summary>Methods that rotate the directions and turn them into vectors.</summary>
public static class CardinalExtensions
{
    /// <summary>
    /// Adds or subtracts 2 to stay within 0 to 3: Up (0) becomes Down (2), and Left (3) becomes
    /// Right (1).
    /// </summary>
    public static Cardinal4 Reverse(this Cardinal4 cardinal) => (int)cardinal + 2 <= 3 ? cardinal + 2 : cardinal - 2;

    /// <summary>
    /// Left turned once gives 4, which has to wrap to 0, Up. Negative rotations turn the other way,
    /// which the anticlockwise methods use.
    /// </summary>
    public static Cardinal4 RotatedClockwise(this Cardinal4 cardinal, int rotations) =>
        (Cardinal4)MathUtils.Wrap((int)cardinal + rotations, 0, 3);
    public static Cardinal8 RotatedClockwise(this Cardinal8 cardinal, int rotations) =>
        (Cardinal8)MathUtils.Wrap((int)cardinal + rotations, 0, 7);
    public static Cardinal4 RotatedAntiClockwise(this Cardinal4 cardinal, int rotations) => cardinal.RotatedClockwise(-rotations);
    public static Cardinal8 RotatedAntiClockwise(this Cardinal8 cardinal, int rotations) => cardinal.RotatedClockwise(-rotations);

    public static Vector2 ToVector(this Cardinal4 cardinal) => cardinal.ToCardinal8().ToVector();

    /// <summary>
    /// Diagonals use the square root of one half, so that their vectors also have length 1. Since
    /// undefined values throw before the switch, the last case is NorthWest only.
    /// </summary>
    public static Vector2 ToVector(this Cardinal8 cardinal) => Checked(cardinal) switch
    {
        Cardinal8.North => Vector2.Up,
        Cardinal8.NorthEast => new(0.70710677f, 0.70710677f),
        Cardinal8.East => Vector2.Right,
        Cardinal8.SouthEast => new(0.70710677f, -0.70710677f),
        Cardinal8.South => Vector2.Down,
        Cardinal8.SouthWest => new(-0.70710677f, -0.70710677f),
        Cardinal8.West => Vector2.Left,
        _ => new(-0.70710677f, 0.70710677f),
    };

    /// <summary>Returns the direction on the ground, where up is forward.</summary>
    public static Vector3 ToVector3XZ(this Cardinal4 cardinal) => cardinal.ToVector().ToVector3XZ();

    /// <inheritdoc cref="ToVector3XZ(Cardinal4)"/>
    public static Vector3 ToVector3XZ(this Cardinal8 cardinal) => cardinal.ToVector().ToVector3XZ();

    /// <summary>
    /// Integer division sends a diagonal to its anticlockwise neighbour: NorthEast (1) becomes Up
    /// (0), and NorthWest (7) becomes Left (3).
    /// </summary>
    public static Cardinal4 ToCardinal4(this Cardinal8 cardinal) => (Cardinal4)((int)Checked(cardinal) / 2);
    public static Cardinal8 ToCardinal8(this Cardinal4 cardinal) => Checked((Cardinal8)((int)cardinal * 2));

    /// <summary>Returns the degrees clockwise from up.</summary>
    public static float Angle(this Cardinal4 cardinal) => cardinal.ToCardinal8().Angle();

    /// <summary>Returns the degrees clockwise from north.</summary>
    public static float Angle(this Cardinal8 cardinal) => (int)Checked(cardinal) * 45;

    /// <summary>
    /// Returns false for an undefined value, where the conversions throw.
    /// </summary>
    public static bool IsDiagonal(this Cardinal8 cardinal) => Enum.IsDefined(cardinal) && (int)cardinal % 2 == 1;

    private static Cardinal8 Checked(Cardinal8 cardinal) =>
        Enum.IsDefined(cardinal) ? cardinal : throw new ArgumentException(null, nameof(cardinal));
}

/// <content>Methods that find the direction nearest to a vector.</content>
public static partial class VectorExtensions
{
    /// <summary>Returns the nearest of the four directions. Exact diagonals count as up or down.</summary>
    public static Cardinal4 ToCardinal4(this Vector2 vector) => Cardinal4.Up.RotatedAntiClockwise(GetTurns(vector, 90));

    public static Cardinal8 ToCardinal8(this Vector2 vector) => Cardinal8.North.RotatedAntiClockwise(GetTurns(vector, 45));
    public static Vector2 SnapToCardinal4(this Vector2 direction) => Snap(direction, MathUtils.PI_OVER_TWO);
    public static Vector2 SnapToCardinal8(this Vector2 direction) => Snap(direction, MathUtils.PI_OVER_FOUR);

    /// <summary>
    /// Counts the steps from up. Callers turn anticlockwise by the result, so the angle has to
    /// count that way too: 100 degrees in steps of 90 rounds to 90, which is one turn, Left.
    /// </summary>
    private static int GetTurns(Vector2 vector, int degrees) =>
        MathUtils.RoundToNearest(Mathf.RoundToInt(vector.Angle()), degrees) / degrees;

    private static Vector2 Snap(Vector2 direction, float interval)
    {
        // X comes before Y, so the angle runs clockwise from up, and sine gives X and cosine Y.
        // The result has length 1 whatever the input's length; a zero vector gives up, as its
        // angle is 0.
        var (sin, cos) = MathF.SinCos(MathUtils.RoundToNearest(MathF.Atan2(direction.X, direction.Y), interval));
        return new(sin, cos);
    }
}
