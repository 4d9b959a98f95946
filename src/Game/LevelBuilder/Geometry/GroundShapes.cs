using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>The geometry that areas, floors, walls and doorways have in common.</summary>
internal static class GroundShapes
{
    public static SerializableVector3[] CornersBetween(Vector3 start, Vector3 end) =>
        [.. GetRectVertsForTwoPoints(end, start, isOnXZPlane: true).Select(corner => new SerializableVector3(corner))];

    /// <summary>Inverted: it lies at the far corner, and its width and height are negative.</summary>
    public static Rect RectOf(SerializableVector3[] corners) =>
        GetRectFromTwoPoints(corners[0].Vector3, corners[2].Vector3, isOnXZPlane: true);

    public static Vector3 CenterOf(SerializableVector3[] corners) => (corners[0].Vector3 + corners[2].Vector3) / 2;

    /// <summary>The same rectangle with a positive width and height.</summary>
    public static Rect Upright(this Rect rect) => new(Vector2.Min(rect.Min, rect.Max), Vector3.Abs(rect.Size));

    /// <summary>Rectangles that only touch do not, even where rounding has moved an edge.</summary>
    public static bool Overlap(Rect a, Rect b)
    {
        var shared = Vector2.Min(a.Upright().Max, b.Upright().Max) - Vector2.Max(a.Upright().Min, b.Upright().Min);
        return MathF.Min(shared.X, shared.Y) > MathUtils.ROUNDING_ERROR_TOLERENCE;
    }

    /// <summary>Touching ends count, and so do stretches that lie on each other.</summary>
    public static bool Intersect(Line3 a, Line3 b) =>
        MathUtils.LineSegementsIntersect(Flatten(a), Flatten(b), considerCollinearOverlapAsIntersection: true);

    public static float DistanceTo(this Line3 line, Vector3 point) =>
        Vector3.Distance(point, MathUtils.ProjectPointOnLineSegment(line, point));

    /// <summary>Under this rotation a wall's piece reaches along its own -x.</summary>
    public static Quaternion RotationAlong(Vector3 axis) => Quaternion.LookRotation(Vector3.Cross(axis, Vector3.Down), Vector3.Up);

    public static Vector3 ClosestPointOn(GameObject? built, Vector3 point, Vector3 withoutObject) =>
        built == null ? withoutObject : built.GetBounds(GetBoundsMode.CollidersAndRenderers).ClosestPoint(point);

    public static bool HoldsAnyOf(GameObject? built, Collider[] colliders) =>
        built != null && built.GetComponentsInChildren<Collider>(includeInactive: true).Intersect(colliders).Any();

    private static Line2 Flatten(Line3 line) => new(FromXZVector3(line.Start), FromXZVector3(line.End));
}
