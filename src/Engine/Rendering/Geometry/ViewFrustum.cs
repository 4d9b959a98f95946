namespace CornerOffice.Engine;

/// <summary>The part of the world that a matrix shows. It lies between six planes.</summary>
internal struct ViewFrustum
{
    private Vector4 _left, _right, _lower, _upper, _near, _far;

    public ViewFrustum(in Matrix4x4 projection)
    {
        var (x, y, z, w) = (projection.GetRow(0), projection.GetRow(1), projection.GetRow(2), projection.GetRow(3));
        (_left, _right) = (Plane(w + x), Plane(w - x));
        (_lower, _upper) = (Plane(w + y), Plane(w - y));
        (_near, _far) = (Plane(w + z), Plane(w - z));
    }

    /// <summary>Whether any part of a sphere can be seen.</summary>
    public readonly bool Sees(Vector3 center, float radius) =>
        Height(_left, center) > -radius && Height(_right, center) > -radius &&
        Height(_lower, center) > -radius && Height(_upper, center) > -radius &&
        Height(_near, center) > -radius && Height(_far, center) > -radius;

    /// <summary>Whether any part of a box can be seen while the box is moved along the sweep.</summary>
    public readonly bool Sees(in Bounds box, Vector3 sweep = default) =>
        IsAbove(_lower, box, sweep) && IsAbove(_upper, box, sweep) && IsAbove(_left, box, sweep) &&
        IsAbove(_right, box, sweep) && IsAbove(_near, box, sweep) && IsAbove(_far, box, sweep);

    private static bool IsAbove(Vector4 plane, in Bounds box, Vector3 sweep)
    {
        var extents = box.Extents;
        var reach = MathF.Abs(plane.X) * extents.X + MathF.Abs(plane.Y) * extents.Y + MathF.Abs(plane.Z) * extents.Z;
        return Height(plane, box.Center) + reach + MathF.Max(0, Vector3.Dot((Vector3)plane, sweep)) > 0;
    }

    private static Vector4 Plane(Vector4 row) => row / ((Vector3)row).Magnitude;
    private static float Height(Vector4 plane, Vector3 point) => plane.X * point.X + plane.Y * point.Y + plane.Z * point.Z + plane.W;
}
