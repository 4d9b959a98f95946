using Jitter2.Collision;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// The shape of a collider: all points within a radius of an inner box, the core. If the radius is 0, the shape is a plain box. If the
/// core is only a line, the shape is a capsule, and if the core is only a point, a sphere. The shape can also be the convex hull of some
/// points. Then the core is the box around them.
/// </summary>
internal struct ConvexShape : ISupportMappable
{
    // Half the least thickness of a shape. Without any thickness, there would be no inside from which other shapes could be pushed out.
    private const float Thinnest = 0.001f;

    // Shapes that are nearer than this are touching. Further along a cast the limit grows, because numbers are less exact there.
    private const float Touching = 1e-5f;
    private const float Coarseness = 1e-6f;

    // The greatest number of steps of a cast. A sphere that only just touches an edge needs the most steps, and these are enough for it.
    private const int MaxApproaches = 24;

    // A solid sphere is as hard to turn as a box whose half length is this number times the sphere's radius.
    private const float BoxOfSphere = 0.775f;

    private JVector _center;
    private JVector _core;
    private JMatrix _rotation = JMatrix.Identity;
    private bool _isTurned;
    private readonly float _radius;
    private JVector[]? _points;

    private ConvexShape(Vector3 center, Vector3 core, float radius)
    {
        _center = center.ToSolver();
        _core = core.ToSolver();
        _radius = radius;
    }

    public static ConvexShape Box(Vector3 center, Vector3 size) =>
        new(center, Vector3.Max(Vector3.Abs(size) / 2, Vector3.One * Thinnest), 0);

    public static ConvexShape Capsule(Vector3 center, Vector3 halfLine, float radius) =>
        new(center, Vector3.Abs(halfLine), MathF.Max(MathF.Abs(radius), Thinnest));

    public static ConvexShape Hull(ReadOnlySpan<Vector3> points, Vector3 scale)
    {
        var bounds = new Bounds(Vector3.Scale(points[0], scale), default);
        var scaled = new JVector[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var point = Vector3.Scale(points[i], scale);
            bounds.Encapsulate(point);
            scaled[i] = point.ToSolver();
        }

        // The solver's box must not be flat, so a flat hull is made thicker on both sides.
        var box = Box(bounds.Center, bounds.Size);
        var lack = box._core - bounds.Extents.ToSolver();
        if (lack != JVector.Zero) scaled = [.. scaled.Select(point => point + lack), .. scaled.Select(point => point - lack)];
        return box with { _points = scaled };
    }

    public readonly Vector3 Center => _center.ToEngine();

    /// <summary>An estimate of the volume: that of the <see cref="InertiaBox"/>.</summary>
    public readonly float Volume => 8 * InertiaBox.X * InertiaBox.Y * InertiaBox.Z;

    public readonly Bounds Bounds
    {
        get
        {
            BoundsAt(JQuaternion.Identity, JVector.Zero, out var box);
            var bounds = new Bounds();
            bounds.SetMinMax(box.Min.ToEngine(), box.Max.ToEngine());
            return bounds;
        }
    }

    /// <summary>Half the size of a box that is about as hard to turn as the shape.</summary>
    private readonly Vector3 InertiaBox => _core.ToEngine() + Vector3.One * (BoxOfSphere * _radius);

    /// <summary>
    /// Returns the shape after it is turned about the origin by the place's rotation, and then moved by the place's position.
    /// </summary>
    public readonly ConvexShape At(in Place place)
    {
        var rotation = JMatrix.CreateFromQuaternion(place.Rotation.ToSolver());
        var moved = this;
        moved._rotation = rotation * _rotation;
        moved._isTurned = _isTurned || Place.Differ(place.Rotation, Quaternion.Identity);
        moved._center = JVector.Transform(_center, rotation) + place.Position.ToSolver();
        if (_points is null) return moved;
        moved._points = new JVector[_points.Length];
        for (var i = 0; i < _points.Length; i++) moved._points[i] = JVector.Transform(_points[i], rotation) + place.Position.ToSolver();
        return moved;
    }

    public void MoveBy(Vector3 offset)
    {
        _center += offset.ToSolver();
        if (_points is null) return;
        for (var i = 0; i < _points.Length; i++) _points[i] += offset.ToSolver();
    }

    /// <summary>The moments of inertia about the axes through the origin, for a mass of 1.</summary>
    public readonly Vector3 Inertia
    {
        get
        {
            var square = Vector3.Scale(InertiaBox, InertiaBox) / 3;
            var own = new JVector(square.Y + square.Z, square.X + square.Z, square.X + square.Y);
            var (r, c) = (_rotation, _center);
            return new(
                r.M11 * r.M11 * own.X + r.M12 * r.M12 * own.Y + r.M13 * r.M13 * own.Z + c.Y * c.Y + c.Z * c.Z,
                r.M21 * r.M21 * own.X + r.M22 * r.M22 * own.Y + r.M23 * r.M23 * own.Z + c.X * c.X + c.Z * c.Z,
                r.M31 * r.M31 * own.X + r.M32 * r.M32 * own.Y + r.M33 * r.M33 * own.Z + c.X * c.X + c.Y * c.Y);
        }
    }

    public readonly Vector3 ClosestPoint(Vector3 point) =>
        NarrowPhase.Distance(SupportPrimitives.CreatePoint(), this, JQuaternion.Identity, JQuaternion.Identity, point.ToSolver(),
            JVector.Zero, out _, out var closest, out _, out _) ? closest.ToEngine() : point;

    /// <summary>
    /// Returns whether a moving sphere meets the shape, at which distance, and with which normal. A sphere that already touches the shape
    /// at the start, or begins inside it, meets nothing. The search moves the sphere forward in steps. Each step is long enough to close
    /// the gap if the gap goes on shrinking at its present rate. On the way to a convex shape, that rate can only fall, so no step goes too
    /// far.
    /// </summary>
    public readonly bool IsMetBy(in JVector origin, in JVector way, float radius, float reach, out float distance, out JVector normal)
    {
        (distance, normal) = (0, default);
        for (var i = 0; i < MaxApproaches; i++)
        {
            var apart = WayFromCore(origin + way * distance);
            var length = apart.Length();
            if (length > Touching) normal = apart * (1 / length);
            var gap = length - radius - _radius;
            if (gap <= Touching + distance * Coarseness) return distance > 0;

            var approach = -JVector.Dot(normal, way);
            if (approach <= 0) return false;
            distance += gap / approach;
            if (distance > reach) return false;
        }
        return false;
    }

    public readonly void BoundsAt(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var rotation = JMatrix.CreateFromQuaternion(orientation);
        var center = JVector.Transform(_center, rotation) + position;
        if (_isTurned) rotation *= _rotation;
        JMatrix.Absolute(rotation, out rotation);
        var reach = JVector.Transform(_core, rotation) + new JVector(_radius);
        box = new(center - reach, center + reach);
    }

    /// <summary>Finds the furthest point of the shape in a direction. The solver needs this to find collisions.</summary>
    public readonly void SupportMap(in JVector direction, out JVector result)
    {
        if (_points is not null)
        {
            result = Farthest(direction);
            return;
        }
        var own = _isTurned ? JVector.TransposedTransform(direction, _rotation) : direction;
        result = new(MathF.CopySign(_core.X, own.X), MathF.CopySign(_core.Y, own.Y), MathF.CopySign(_core.Z, own.Z));
        if (_isTurned) result = JVector.Transform(result, _rotation);
        result += _center;
        if (_radius > 0) result += direction * (_radius / direction.Length());
    }

    /// <summary>
    /// Finds a point inside the shape. For a hull this is the mean of its corners, because the middle of its box may be on its surface.
    /// </summary>
    public readonly void GetCenter(out JVector point)
    {
        point = _center;
        if (_points is null) return;
        point = JVector.Zero;
        foreach (var corner in _points) point += corner;
        point *= 1f / _points.Length;
    }

    /// <summary>Returns the way to a point from the nearest point of the core or hull, or zero for a point inside it.</summary>
    private readonly JVector WayFromCore(in JVector point)
    {
        if (_points is not null) return point - ClosestPoint(point.ToEngine()).ToSolver();
        var own = point - _center;
        if (_isTurned) own = JVector.TransposedTransform(own, _rotation);
        own -= JVector.Max(JVector.Min(own, _core), -_core);
        return _isTurned ? JVector.Transform(own, _rotation) : own;
    }

    private readonly JVector Farthest(in JVector direction)
    {
        var (farthest, distance) = (_points![0], float.NegativeInfinity);
        foreach (var point in _points)
        {
            var along = JVector.Dot(point, direction);
            if (along > distance) (farthest, distance) = (point, along);
        }
        return farthest;
    }
}
