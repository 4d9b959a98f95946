namespace CornerOffice.Framework;

/// <summary>The space that a camera sees. The normals of its planes point inward.</summary>
public readonly struct Frustum
{
    public Frustum(Camera camera)
        : this(camera.Transform.Position, camera.Transform.Rotation, camera.Near, camera.Far, camera.FieldOfView, camera.Aspect) { }

    /// <summary>
    /// Creates the frustum of a camera. The field of view is the angle from the lower to the upper edge in degrees, and the aspect is
    /// width divided by height.
    /// </summary>
    public Frustum(Vector3 position, Quaternion rotation, float nearClipDistance, float farClipDistance, float fieldOfView,
        float aspectRatio)
    {
        var slope = MathF.Tan(fieldOfView * Mathf.DegToRad * 0.5f);
        FarTopLeftCorner = Corner(farClipDistance, -1, 1);
        FarTopRightCorner = Corner(farClipDistance, 1, 1);
        FarBottomLeftCorner = Corner(farClipDistance, -1, -1);
        FarBottomRightCorner = Corner(farClipDistance, 1, -1);
        NearTopLeftCorner = Corner(nearClipDistance, -1, 1);
        NearTopRightCorner = Corner(nearClipDistance, 1, 1);
        NearBottomLeftCorner = Corner(nearClipDistance, -1, -1);
        NearBottomRightCorner = Corner(nearClipDistance, 1, -1);

        FarPlane = PlaneThrough(FarTopLeftCorner, FarTopRightCorner, FarBottomRightCorner);
        NearPlane = PlaneThrough(NearBottomRightCorner, NearTopRightCorner, NearTopLeftCorner);
        LeftPlane = PlaneThrough(FarTopLeftCorner, FarBottomLeftCorner, NearBottomLeftCorner);
        RightPlane = PlaneThrough(FarTopRightCorner, NearTopRightCorner, NearBottomRightCorner);
        TopPlane = PlaneThrough(FarTopRightCorner, FarTopLeftCorner, NearTopRightCorner);
        BottomPlane = PlaneThrough(FarBottomLeftCorner, FarBottomRightCorner, NearBottomRightCorner);

        Vector3 Corner(float distance, int side, int height)
        {
            var half = slope * distance;
            return position + rotation * new Vector3(side * half * aspectRatio, height * half, distance);
        }
    }

    public Plane FarPlane { get; }
    public Plane NearPlane { get; }
    public Plane LeftPlane { get; }
    public Plane RightPlane { get; }
    public Plane TopPlane { get; }
    public Plane BottomPlane { get; }
    public Vector3 FarTopLeftCorner { get; }
    public Vector3 FarTopRightCorner { get; }
    public Vector3 FarBottomLeftCorner { get; }
    public Vector3 FarBottomRightCorner { get; }
    public Vector3 NearTopLeftCorner { get; }
    public Vector3 NearTopRightCorner { get; }
    public Vector3 NearBottomLeftCorner { get; }
    public Vector3 NearBottomRightCorner { get; }

    public Ray TopLeftRay => new(NearTopLeftCorner, NearTopLeftCorner.To(FarTopLeftCorner));
    public Ray TopRightRay => new(NearTopRightCorner, NearTopRightCorner.To(FarTopRightCorner));
    public Ray BottomLeftRay => new(NearBottomLeftCorner, NearBottomLeftCorner.To(FarBottomLeftCorner));
    public Ray BottomRightRay => new(NearBottomRightCorner, NearBottomRightCorner.To(FarBottomRightCorner));

    /// <summary>Returns whether a point is inside, or outside by no more than the tolerance.</summary>
    public bool ContainsPoint(Vector3 point, float tolerance = 0) => GetSignedDistanceToPoint(point) <= tolerance;

    public bool ContainsBounds(Bounds bounds, float tolerance = 0)
    {
        foreach (var corner in bounds.GetCorners())
            if (!ContainsPoint(corner, tolerance)) return false;
        return true;
    }

    /// <summary>
    /// Returns the distance to the frustum's surface, as a negative number for a point inside. Outside, it is the distance to the plane
    /// that the point is furthest beyond, which near an edge is less than the real distance.
    /// </summary>
    public float GetSignedDistanceToPoint(Vector3 point)
    {
        var depth = MathF.Min(LeftPlane.GetDistanceToPoint(point), RightPlane.GetDistanceToPoint(point));
        depth = MathF.Min(depth, MathF.Min(TopPlane.GetDistanceToPoint(point), BottomPlane.GetDistanceToPoint(point)));
        return -MathF.Min(depth, MathF.Min(NearPlane.GetDistanceToPoint(point), FarPlane.GetDistanceToPoint(point)));
    }

    /// <summary>
    /// Finds where the four rays through the frustum's corners, such as <see cref="TopLeftRay"/>, meet a plane. Returns false, and zeros,
    /// when one of the rays misses the plane.
    /// </summary>
    public bool IntersectsPlane(Plane plane, out Vector3 bottomLeftIntersection, out Vector3 topLeftIntersection,
        out Vector3 bottomRightIntersection, out Vector3 topRightIntersection)
    {
        topLeftIntersection = bottomRightIntersection = topRightIntersection = Vector3.Zero;
        if (plane.Raycast(BottomLeftRay, out bottomLeftIntersection) && plane.Raycast(TopLeftRay, out topLeftIntersection)
            && plane.Raycast(BottomRightRay, out bottomRightIntersection)
            && plane.Raycast(TopRightRay, out topRightIntersection)) return true;
        bottomLeftIntersection = topLeftIntersection = bottomRightIntersection = topRightIntersection = Vector3.Zero;
        return false;
    }

    private static Plane PlaneThrough(Vector3 a, Vector3 b, Vector3 c) => new(Vector3.Cross(b - a, c - a), a);
}
