using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>Geometry that areas, floors, walls and doorways share.</summary>
internal static class GroundShapes
{
    public static SerializableVector3[] CornersBetween(Vector3 start, Vector3 end) =>
        [.. GetRectVertsForTwoPoints(end, start, isOnXZPlane: true).Select(corner => new SerializableVector3(corner))];

    /// <summary>
    /// Returns the rectangle with these corners. It starts at the corner with the greatest x and z, so its width and height are negative.
    /// </summary>
    public static Rect RectOf(SerializableVector3[] corners) =>
        GetRectFromTwoPoints(corners[0].Vector3, corners[2].Vector3, isOnXZPlane: true);

    public static Vector3 CenterOf(SerializableVector3[] corners) => (corners[0].Vector3 + corners[2].Vector3) / 2;

    /// <summary>Returns the same rectangle with a positive width and height.</summary>
    public static Rect Upright(this Rect rect) => new(Vector2.Min(rect.Min, rect.Max), Vector3.Abs(rect.Size));

    /// <summary>Returns whether two rectangles overlap. They don't if they only touch, even if rounding has moved an edge.</summary>
    public static bool Overlap(Rect a, Rect b)
    {
        var shared = Vector2.Min(a.Upright().Max, b.Upright().Max) - Vector2.Max(a.Upright().Min, b.Upright().Min);
        return MathF.Min(shared.X, shared.Y) > MathUtils.ROUNDING_ERROR_TOLERENCE;
    }

    /// <summary>Returns whether two lines cross, touch or overlap.</summary>
    public static bool Intersect(Line3 a, Line3 b) =>
        MathUtils.LineSegementsIntersect(Flatten(a), Flatten(b), considerCollinearOverlapAsIntersection: true);

    public static float DistanceTo(this Line3 line, Vector3 point) =>
        Vector3.Distance(point, MathUtils.ProjectPointOnLineSegment(line, point));

    /// <summary>Returns the rotation with which a wall piece extends along an axis. In its own space, the piece extends along -x.</summary>
    public static Quaternion RotationAlong(Vector3 axis) => Quaternion.LookRotation(Vector3.Cross(axis, Vector3.Down), Vector3.Up);

    public static Vector3 ClosestPointOn(GameObject? built, Vector3 point, Vector3 withoutObject) =>
        built == null ? withoutObject : built.GetBounds(GetBoundsMode.CollidersAndRenderers).ClosestPoint(point);

    public static bool HoldsAnyOf(GameObject? built, Collider[] colliders) =>
        built != null && built.GetComponentsInChildren<Collider>(includeInactive: true).Intersect(colliders).Any();

    private static Line2 Flatten(Line3 line) => new(FromXZVector3(line.Start), FromXZVector3(line.End));
}
