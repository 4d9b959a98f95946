/*
 * Stores a line as its two end points and works out length, direction and midpoint from them at
 * each read, so these cannot go stale. Line2 and Line3 follow the same plan in two and three
 * dimensions. Their measures build on ToVector, which points from start to end, so swapping the
 * ends reverses the direction but keeps the length.
 */
namespace CornerOffice.Framework;

/// <summary>A line between two points in two dimensions.</summary>
public struct Line2(Vector2 start, Vector2 end)
{
    [Authored] private Vector2 _start = start;
    [Authored] private Vector2 _end = end;

    public static Line2 Up => new(Vector2.Zero, Vector2.Up);
    public static Line2 Right => new(Vector2.Zero, Vector2.Right);

    public readonly Vector2 Start => _start;
    public readonly Vector2 End => _end;
    public readonly Vector2 MidPoint => (_start + _end) / 2;
    public readonly Vector2 Direction => ToVector().Normalized;
    public readonly float Length => ToVector().Magnitude;
    /// <summary>
    /// Needs no square root, which is enough for comparing lengths: a line from (0, 0) to (3, 4)
    /// gives 25, where Length gives 5.
    /// </summary>
    public readonly float LengthSquared => ToVector().SqrMagnitude;
    public readonly float HalfLength => Length / 2;

    public readonly Vector2 ToVector() => _end - _start;
    public readonly Ray2D ToRay() => new(_start, ToVector());
}

/// <summary>A line between two points in space.</summary>
public struct Line3(Vector3 start, Vector3 end)
{
    [Authored] private Vector3 _start = start;
    [Authored] private Vector3 _end = end;

    /// <summary>
    /// Normalising first lets the distance alone set the length: from (0, 0, 0), direction (0, 0,
    /// 5) and distance 2 end at (0, 0, 2).
    /// </summary>
    public Line3(Vector3 origin, Vector3 direction, float distance) : this(origin, origin + direction.Normalized * distance) { }

    public static Line3 Up => new(Vector3.Zero, Vector3.Up);
    public static Line3 Right => new(Vector3.Zero, Vector3.Right);
    public static Line3 Forward => new(Vector3.Zero, Vector3.Forward);

    public readonly Vector3 Start => _start;
    public readonly Vector3 End => _end;
    public readonly Vector3 MidPoint => (_start + _end) / 2;
    public readonly Vector3 Direction => ToVector().Normalized;
    public readonly float Length => ToVector().Magnitude;
    public readonly float LengthSquared => ToVector().SqrMagnitude;
    public readonly float HalfLength => Length / 2;

    public readonly Vector3 ToVector() => _end - _start;
    public readonly Ray ToRay() => new(_start, ToVector());
}
