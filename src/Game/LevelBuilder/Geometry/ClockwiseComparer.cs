namespace CornerOffice.LevelBuilder;

/// <summary>
/// Sorts points clockwise around an origin, on the ground or in a side-view level. The lower left corner of a rectangle comes first.
/// </summary>
public sealed class ClockwiseComparer(Vector3 origin, bool onXZPlane) : IComparer<Vector3>
{
    public Vector3 origin = origin;

    public int Compare(Vector3 first, Vector3 second) => IsClockwise(first, second, origin);

    public int IsClockwise(Vector3 first, Vector3 second, Vector3 origin)
    {
        if (first == second) return 0;
        var a = Flatten(first - origin);
        var b = Flatten(second - origin);
        var byAngle = MathF.Atan2(a.X, a.Y).CompareTo(MathF.Atan2(b.X, b.Y));
        if (byAngle != 0) return byAngle;
        return a.SqrMagnitude < b.SqrMagnitude ? -1 : 1;
    }

    private Vector2 Flatten(Vector3 offset) => onXZPlane ? offset.ToVector2XZ() : offset;
}
