using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// The physics world, and searches in it. Searches take a mask of layers, and don't care which layers collide. Casts skip colliders in
/// which they start, and triggers unless asked for. Searches for overlaps find triggers, too. The same search always returns its results in
/// the same order.
/// </summary>
public static class Physics
{
    // The greatest distance of a cast. Beyond it, numbers are not exact enough.
    private const float Farthest = 100_000;

    [PerRun] private static PhysicsWorld? _world;
    [PerRun] private static Vector3 _gravity = new(0, -22, 0);
    [PerRun] private static readonly List<RaycastHit> _hits = [];
    [PerRun] private static readonly List<Collider> _found = [];
    [PerRun] private static readonly List<ColliderShape> _near = [];

    private static readonly Comparison<Collider> _byAge = static (a, b) => a.InstanceId.CompareTo(b.InstanceId);

    public static Vector3 Gravity { get => _gravity; set => _gravity = value; }

    internal static PhysicsWorld World => _world ??= new();

    public static bool Raycast(Vector3 origin, Vector3 direction, float maxDistance = Mathf.Infinity, int layerMask = -1) =>
        Raycast(origin, direction, out _, maxDistance, layerMask);

    public static bool Raycast(Vector3 origin, Vector3 direction, out RaycastHit hit, float maxDistance = Mathf.Infinity,
        int layerMask = -1, bool seesTriggers = false)
    {
        var cast = new Cast(World.Shapes, origin, direction.Normalized, 0, MathF.Min(maxDistance, Farthest), layerMask,
            seesTriggers: seesTriggers);
        hit = cast.HasHit ? cast.Hit : default;
        return cast.HasHit;
    }

    /// <summary>Finds all hits, nearest first. Returns how many of them fitted into the buffer.</summary>
    public static int RaycastAll(
        Vector3 origin, Vector3 direction, Span<RaycastHit> hits, float maxDistance = Mathf.Infinity, int layerMask = -1)
    {
        _ = new Cast(World.Shapes, origin, direction.Normalized, 0, MathF.Min(maxDistance, Farthest), layerMask, _hits);
        _hits.Sort(static (a, b) => a.Distance != b.Distance
            ? a.Distance.CompareTo(b.Distance)
            : a.Collider.InstanceId.CompareTo(b.Collider.InstanceId));

        var count = Math.Min(_hits.Count, hits.Length);
        for (var i = 0; i < count; i++) hits[i] = _hits[i];
        _hits.Clear();
        return count;
    }

    public static bool SphereCast(
        Vector3 origin, float radius, Vector3 direction, out RaycastHit hit, float maxDistance = Mathf.Infinity, int layerMask = -1)
    {
        var cast = new Cast(World.Shapes, origin, direction.Normalized, radius, MathF.Min(maxDistance, Farthest), layerMask);
        hit = cast.HasHit ? cast.Hit : default;
        return cast.HasHit;
    }

    /// <summary>Returns whether any collider reaches into a sphere.</summary>
    public static bool CheckSphere(Vector3 center, float radius, int layerMask = -1)
    {
        var count = OverlapSphere(center, radius, _found, layerMask);
        _found.Clear();
        return count > 0;
    }

    /// <summary>Adds all colliders that reach into a sphere to a list. Returns how many.</summary>
    public static int OverlapSphere(Vector3 center, float radius, List<Collider> found, int layerMask = -1) =>
        Overlap(ConvexShape.Capsule(center, default, radius), found, layerMask);

    public static int OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion rotation, List<Collider> found, int layerMask = -1) =>
        Overlap(ConvexShape.Box(default, halfExtents * 2).At(new(center, rotation)), found, layerMask);

    public static int OverlapCapsule(Vector3 start, Vector3 end, float radius, List<Collider> found, int layerMask = -1)
    {
        var line = Quaternion.FromToRotation(Vector3.Up, end - start);
        return Overlap(ConvexShape.Capsule(default, Vector3.Up * (Vector3.Distance(start, end) / 2), radius)
            .At(new((start + end) / 2, line)), found, layerMask);
    }

    /// <summary>Adds all bodies below a height to a list, even those without colliders.</summary>
    public static void FindBodiesBelow(float height, List<Rigidbody> found)
    {
        foreach (var body in World.Bodies)
            if (body.Position.Y < height) found.Add(body);
    }

    /// <summary>Lets two colliders pass through each other, or makes them collide again.</summary>
    public static void IgnoreCollision(Collider a, Collider b, bool ignore = true)
    {
        a.Ignore(b, ignore);
        b.Ignore(a, ignore);
    }

    public static bool DoLayersCollide(int a, int b) => Layers.Collide(a, b);

    /// <summary>
    /// Returns whether two colliders would overlap if their objects had these positions and rotations. If so, it also finds how far, and
    /// in which direction, the first one must move to be free.
    /// </summary>
    public static bool ComputePenetration(Collider a, Vector3 positionA, Quaternion rotationA, Collider b, Vector3 positionB,
        Quaternion rotationB, out Vector3 direction, out float distance)
    {
        var (first, second) = (a.ConvexShapeAt(new(positionA, rotationA)), b.ConvexShapeAt(new(positionB, rotationB)));
        var overlap = NarrowPhase.MprEpa(first, second, JQuaternion.Identity, JVector.Zero, out _, out _, out var normal, out distance);
        direction = overlap ? -normal.ToEngine() : default;
        if (!overlap) distance = 0;
        return overlap;
    }

    /// <summary>Moves the physics on by one step, then calls behaviours about contacts and triggers.</summary>
    internal static void Step(float seconds) => _world?.Step(seconds);

    /// <summary>Places moving objects between the last two steps, for drawing.</summary>
    internal static void Interpolate(float fraction) => _world?.ShowBetween(fraction);

    /// <summary>Places moving objects back where the last step left them.</summary>
    internal static void EndInterpolation() => _world?.ShowPhysical();

    /// <inheritdoc cref="ShapeTree.ForgetLayers"/>
    internal static void ForgetLayers() => _world?.ForgetLayers();

    /// <summary>Ends the physics, and frees the solver's memory.</summary>
    internal static void End() => _world?.Dispose();

    private static int Overlap(in ConvexShape convex, List<Collider> found, int layerMask)
    {
        convex.BoundsAt(JQuaternion.Identity, JVector.Zero, out var box);
        var before = found.Count;
        World.Shapes.FindNear(box, layerMask, _near);
        foreach (var shape in _near)
            if (NarrowPhase.Overlap(convex, shape.ConvexShape, shape.RigidBody.Orientation, shape.RigidBody.Position))
                found.Add(shape.Collider);
        _near.Clear();
        if (found.Count - before > 1) CollectionsMarshal.AsSpan(found)[before..].Sort(_byAge);
        return found.Count - before;
    }
}
