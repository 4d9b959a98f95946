namespace CornerOffice.Framework;

/// <content>
/// Methods that find where points, lines, rays and planes meet, and how far apart they are. A ray counts as an endless line unless said
/// otherwise.
/// </content>
public static partial class MathUtils
{
    /// <summary>Returns the point on the line of a ray that is nearest to another point. It may be behind the ray's origin.</summary>
    public static Vector3 ProjectPointOnRay(Ray ray, Vector3 point) => ray.GetPoint(Vector3.Dot(point - ray.Origin, ray.Direction));

    /// <summary>Returns the point of a line segment that is nearest to another point.</summary>
    public static Vector3 ProjectPointOnLineSegment(Line3 line, Vector3 point)
    {
        var projection = ProjectPointOnRay(line.ToRay(), point);
        return CheckPointRelativeToLineSegment(line, projection) switch
        {
            < 0 => line.Start,
            > 0 => line.End,
            _ => projection,
        };
    }

    /// <summary>
    /// Returns -1 if a point is at or before the start of a line segment, 1 if it is beyond the end, and 0 otherwise. The point must lie on
    /// the endless line through the segment.
    /// </summary>
    public static int CheckPointRelativeToLineSegment(Line3 line, Vector3 point)
    {
        var offset = point - line.Start;
        if (Vector3.Dot(offset, line.ToVector()) <= 0) return -1;
        return offset.SqrMagnitude > line.LengthSquared ? 1 : 0;
    }

    public static Vector3 ProjectPointOnPlane(Plane plane, Vector3 point) => plane.ClosestPointOnPlane(point);
    public static Vector3 ProjectVectorOnPlane(Plane plane, Vector3 vector) => vector - plane.Normal * Vector3.Dot(vector, plane.Normal);

    /// <summary>Returns whether a point is on the line of a ray, even behind the ray's origin.</summary>
    public static bool IsPointOnRay(Vector3 point, Ray ray) => Vector3.Cross(ray.Direction, point - ray.Origin).SqrMagnitude < 0.001f;

    /// <summary>Returns the distance from a point to the line of a ray, which also runs on behind the ray's origin.</summary>
    public static float ShortestDistanceFromPointToRay(Vector3 point, Ray ray) =>
        Vector3.Cross(ray.Direction, point - ray.Origin).Magnitude;

    public static bool IsPointOnLineSegment(Line3 line, Vector3 point) =>
        Vector3.Distance(ProjectPointOnLineSegment(line, point), point) <= ROUNDING_ERROR_TOLERENCE;

    /// <summary>
    /// Returns the length of a vector's projection onto a direction. It is negative if the angle between them is more than 90 degrees.
    /// </summary>
    public static float VectorMagnitudeInDirection(Vector3 vector, Vector3 direction) =>
        vector.Magnitude * Vector3.Dot(direction.Normalized, vector.Normalized);

    /// <summary>
    /// Returns whether two line segments meet, and at which point. Segments that lie on the same line count only if
    /// <paramref name="considerCollinearOverlapAsIntersection"/> is true. The point is then (0, 0).
    /// </summary>
    public static bool LineSegementsIntersect(Line2 lineA, Line2 lineB, out Vector2 intersectionPoint,
        bool considerCollinearOverlapAsIntersection = false)
    {
        intersectionPoint = Vector2.Zero;
        var (r, s) = (lineA.ToVector(), lineB.ToVector());
        var between = lineB.Start - lineA.Start;
        var cross = r.Cross(s);
        if (Mathf.Approximately(cross, 0)) return considerCollinearOverlapAsIntersection && DoCollinearSegmentsOverlap(lineA, lineB);

        var (t, u) = (between.Cross(s) / cross, between.Cross(r) / cross);
        if (!(t is >= 0 and <= 1 && u is >= 0 and <= 1)) return false;
        intersectionPoint = lineA.Start + r * t;
        return true;
    }

    /// <inheritdoc cref="LineSegementsIntersect(Line2, Line2, out Vector2, bool)"/>
    public static bool LineSegementsIntersect(Line2 lineA, Line2 lineB, bool considerCollinearOverlapAsIntersection = false) =>
        LineSegementsIntersect(lineA, lineB, out _, considerCollinearOverlapAsIntersection);

    /// <summary>Finds where the line of a ray meets a plane, even behind the ray's origin. Returns false if the two are parallel.</summary>
    public static bool CheckRayPlaneIntersection(Ray ray, Plane plane, out Vector3 intersectionPoint)
    {
        intersectionPoint = Vector3.Zero;
        var slope = Vector3.Dot(ray.Direction, plane.Normal);
        if (slope == 0) return false;
        intersectionPoint = ray.GetPoint(Vector3.Dot(plane.GetOrigin() - ray.Origin, plane.Normal) / slope);
        return true;
    }

    /// <summary>Finds where the first ray meets the line of the second. Points behind the first ray's origin don't count.</summary>
    public static bool CheckRayRayIntersection(Ray rayA, Ray rayB, out Vector3 intersectionPoint)
    {
        intersectionPoint = Vector3.Zero;
        var between = rayB.Origin - rayA.Origin;
        var normal = Vector3.Cross(rayA.Direction, rayB.Direction);
        if (MathF.Abs(Vector3.Dot(between, normal)) >= 0.001f) return false;

        // For parallel rays this is not a number, so the check below fails.
        var distance = Vector3.Dot(Vector3.Cross(between, rayB.Direction), normal) / normal.SqrMagnitude;
        if (!(distance >= 0)) return false;
        intersectionPoint = rayA.GetPoint(distance);
        return true;
    }

    /// <summary>Finds the two points at which the lines of two rays are nearest to each other. Returns false for parallel rays.</summary>
    public static bool CheckClosestPointsOnTwoRays(Ray rayA, Ray rayB, out Vector3 closestPointOnRayA, out Vector3 closestPointOnRayB)
    {
        closestPointOnRayA = closestPointOnRayB = Vector3.Zero;
        var a = rayA.Direction.SqrMagnitude;
        var b = Vector3.Dot(rayA.Direction, rayB.Direction);
        var c = rayB.Direction.SqrMagnitude;
        var divisor = a * c - b * b;
        if (divisor == 0) return false;

        var between = rayA.Origin - rayB.Origin;
        var (e, f) = (Vector3.Dot(rayA.Direction, between), Vector3.Dot(rayB.Direction, between));
        closestPointOnRayA = rayA.GetPoint((b * f - c * e) / divisor);
        closestPointOnRayB = rayB.GetPoint((a * f - b * e) / divisor);
        return true;
    }

    /// <summary>Finds the line in which two planes meet. Returns false, and a ray upward from the origin, for parallel planes.</summary>
    public static bool CheckPlanePlaneIntersection(Plane planeA, Plane planeB, out Ray intersectingRay)
    {
        intersectingRay = new(Vector3.Zero, Vector3.Up);
        var along = Vector3.Cross(planeA.Normal, planeB.Normal);
        var across = Vector3.Cross(planeB.Normal, along);
        var slope = Vector3.Dot(planeA.Normal, across);
        if (MathF.Abs(slope) <= 0.001f) return false;

        var distance = Vector3.Dot(planeA.Normal, planeA.GetOrigin() - planeB.GetOrigin()) / slope;
        intersectingRay = new(planeB.GetOrigin() + across * distance, along);
        return true;
    }

    private static bool DoCollinearSegmentsOverlap(Line2 a, Line2 b)
    {
        // The longer segment gives the direction, since the shorter one may be a point.
        var along = a.LengthSquared > b.LengthSquared ? a.ToVector() : b.ToVector();
        if (!Mathf.Approximately((b.Start - a.Start).Cross(along), 0)) return false;

        var (minA, maxA) = (Vector2.Min(a.Start, a.End), Vector2.Max(a.Start, a.End));
        var (minB, maxB) = (Vector2.Min(b.Start, b.End), Vector2.Max(b.Start, b.End));
        return minA.X <= maxB.X && minB.X <= maxA.X && minA.Y <= maxB.Y && minB.Y <= maxA.Y;
    }
}
