namespace CornerOffice.Engine;

/// <summary>A plane: all points x for which normal · x + distance = 0.</summary>
public struct Plane(Vector3 normal, float distance)
{
    public Vector3 Normal = normal;
    public float Distance = distance;

    public Plane(Vector3 normal, Vector3 point) : this(normal.Normalized, -Vector3.Dot(normal.Normalized, point)) { }

    public readonly float GetDistanceToPoint(Vector3 point) => Vector3.Dot(Normal, point) + Distance;
    public readonly Vector3 ClosestPointOnPlane(Vector3 point) => point - Normal * GetDistanceToPoint(point);

    /// <summary>Returns whether the ray meets the plane in front of its origin. If the plane is behind, the distance is negative.</summary>
    public readonly bool Raycast(Ray ray, out float distance)
    {
        var slope = Vector3.Dot(ray.Direction, Normal);
        distance = Mathf.Approximately(slope, 0) ? 0 : -GetDistanceToPoint(ray.Origin) / slope;
        return distance > 0;
    }
}
