namespace CornerOffice.Engine;

/// <summary>A box whose edges are parallel to the axes.</summary>
public struct Bounds(Vector3 center, Vector3 size) : IEquatable<Bounds>
{
    public Vector3 Center = center;
    public Vector3 Extents = size / 2;

    public Vector3 Size { readonly get => Extents * 2; set => Extents = value / 2; }
    public Vector3 Min { readonly get => Center - Extents; set => SetMinMax(value, Max); }
    public Vector3 Max { readonly get => Center + Extents; set => SetMinMax(Min, value); }

    public void SetMinMax(Vector3 min, Vector3 max) => (Center, Extents) = ((min + max) / 2, (max - min) / 2);
    public void Encapsulate(Vector3 point) => SetMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public void Encapsulate(Bounds other) => SetMinMax(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>Adds this much to the size on each axis, half of it on either side.</summary>
    public void Expand(float by) => Extents += Vector3.One * (by / 2);

    public readonly bool Contains(Vector3 point)
    {
        var (min, max) = (Min, Max);
        return point.X >= min.X && point.X <= max.X && point.Y >= min.Y && point.Y <= max.Y && point.Z >= min.Z && point.Z <= max.Z;
    }

    /// <summary>Returns the smallest axis-aligned box that holds this one after it was moved, turned and scaled.</summary>
    public readonly Bounds Transformed(in Matrix4x4 by)
    {
        var (x, y, z) = ((Vector3)by.Column0 * Extents.X, (Vector3)by.Column1 * Extents.Y, (Vector3)by.Column2 * Extents.Z);
        var reach = new Vector3(
            MathF.Abs(x.X) + MathF.Abs(y.X) + MathF.Abs(z.X),
            MathF.Abs(x.Y) + MathF.Abs(y.Y) + MathF.Abs(z.Y),
            MathF.Abs(x.Z) + MathF.Abs(y.Z) + MathF.Abs(z.Z));
        return new(by.MultiplyPoint3x4(Center), reach * 2);
    }

    public readonly Vector3 ClosestPoint(Vector3 point) => Vector3.Max(Min, Vector3.Min(Max, point));

    /// <summary>Returns the distance at which a ray enters the box, 0 if it begins inside, or null if it misses.</summary>
    public readonly float? DistanceAlong(Ray ray)
    {
        var enters = 0f;
        var leaves = Mathf.Infinity;
        for (var axis = 0; axis < 3; axis++)
        {
            var toMin = (Min[axis] - ray.Origin[axis]) / ray.Direction[axis];
            var toMax = (Max[axis] - ray.Origin[axis]) / ray.Direction[axis];
            enters = MathF.Max(enters, MathF.Min(toMin, toMax));
            leaves = MathF.Min(leaves, MathF.Max(toMin, toMax));
        }
        return enters <= leaves ? enters : null;
    }

    public static bool operator ==(Bounds a, Bounds b) => a.Center == b.Center && a.Extents == b.Extents;
    public static bool operator !=(Bounds a, Bounds b) => !(a == b);
    public readonly bool Equals(Bounds other) => Center.Equals(other.Center) && Extents.Equals(other.Extents);
    public override readonly bool Equals(object? other) => other is Bounds b && Equals(b);
    public override readonly int GetHashCode() => HashCode.Combine(Center, Extents);
    public override readonly string ToString() => $"centre {Center}, extents {Extents}";
}
