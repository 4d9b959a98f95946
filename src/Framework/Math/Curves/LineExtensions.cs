namespace CornerOffice.Framework;

public static class RayExtensions
{
    public static Line3 ToLine(this Ray ray, float length) => new(ray.Origin, ray.GetPoint(length));
    public static Line2 ToLine(this Ray2D ray, float length) => new(ray.Origin, ray.GetPoint(length));

    public static bool IntersectsPlane(this Ray ray, Plane plane, out Vector3 intersectionPoint) =>
        MathUtils.CheckRayPlaneIntersection(ray, plane, out intersectionPoint);

    public static bool CheckRayRayIntersection(this Ray ray, Ray otherRay, out Vector3 intersectionPoint) =>
        MathUtils.CheckRayRayIntersection(ray, otherRay, out intersectionPoint);

    /// <summary>
    /// Finds the point on the line of this ray that is nearest to the line of another ray. It may lie behind the ray's origin. Returns
    /// false for parallel rays.
    /// </summary>
    public static bool CheckClosestPointToRay(this Ray ray, Ray otherRay, out Vector3 closestPoint) =>
        MathUtils.CheckClosestPointsOnTwoRays(ray, otherRay, out closestPoint, out _);
}

public static class PlaneExtensions
{
    /// <summary>Returns the point of the plane that is nearest to the origin of the world.</summary>
    public static Vector3 GetOrigin(this Plane plane) => plane.Normal * -plane.Distance;

    public static bool IntersectsPlane(this Plane plane, Plane otherPlane, out Ray intersectingRay) =>
        MathUtils.CheckPlanePlaneIntersection(plane, otherPlane, out intersectingRay);
}

/// <content>Methods that compare points with lines and planes.</content>
public static partial class VectorExtensions
{
    public static Vector3 ProjectedOnRay(this Vector3 point, Ray ray) => MathUtils.ProjectPointOnRay(ray, point);
    public static Vector3 ProjectedOnLineSegment(this Vector3 point, Line3 line) => MathUtils.ProjectPointOnLineSegment(line, point);
    public static float AngleWithPlane(this Vector3 vector, Plane plane) => MathUtils.VectorPlaneAngle(vector, plane);
    public static bool IsOnLineSegment(this Vector3 point, Line3 line) => MathUtils.IsPointOnLineSegment(line, point);
    public static bool IsOnRay(this Vector3 point, Ray ray) => MathUtils.IsPointOnRay(point, ray);
    public static float DistanceToRay(this Vector3 point, Ray ray) => MathUtils.ShortestDistanceFromPointToRay(point, ray);
}
