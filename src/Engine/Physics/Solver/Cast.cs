using System.Runtime.Intrinsics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// Finds the first thing that a ray or a moving sphere meets. Of colliders at the same distance, the oldest is chosen, because the
/// solver's own order differs each time the program is started.
/// </summary>
internal ref struct Cast
{
    // The greatest distance behind the nearest hit at which a box is still searched. Distances to boxes are less exact than distances to
    // shapes, so a shape in the box may be as near as the hit.
    private const float Slack = 0.001f;

    // The search divides by each component of the direction. This value takes the place of smaller ones, such as 0.
    private const float MinSlope = 1e-9f;

    private readonly ReadOnlySpan<DynamicTree.Node> _nodes;
    private readonly ReadOnlySpan<int> _layers;
    private readonly JVector _origin;
    private readonly JVector _way;
    private readonly float _radius;

    // Vectors for the comparison with boxes. Boxes have only three axes, so the fourth number can limit the search to the length of the
    // ray.
    private readonly Vector128<float> _start;
    private readonly Vector128<float> _inverseWay;
    private readonly Vector128<float> _around;

    private readonly int _mask;
    private readonly bool _seesTriggers;
    private readonly List<RaycastHit>? _all;
    private float _reach;
    private ColliderShape? _nearest;
    private JVector _normal;

    /// <summary>Casts along a direction of length 1. If a list is given, all hits are added to it, in no order.</summary>
    public Cast(ShapeTree tree, Vector3 origin, Vector3 way, float radius, float reach, int mask, List<RaycastHit>? all = null,
        bool seesTriggers = false)
    {
        _nodes = tree.Nodes;
        _layers = tree.Layers;
        _origin = origin.ToSolver();
        _way = way.ToSolver();
        _radius = radius;
        _reach = reach;
        _mask = mask;
        _all = all;
        _seesTriggers = seesTriggers;
        _start = Vector128.Create(origin.X, origin.Y, origin.Z, 0);
        _inverseWay = Vector128.Create(InverseOf(way.X), InverseOf(way.Y), InverseOf(way.Z), 1);
        _around = Vector128.Create(radius, radius, radius, reach);
        if (way != Vector3.Zero && tree.Root >= 0) Search(tree.Root);
    }

    public readonly bool HasHit => _nearest is not null;
    public readonly RaycastHit Hit => HitOf(_nearest!, _reach, _normal);

    private void Search(int index)
    {
        ref readonly var node = ref _nodes[index];
        if (node.Proxy is ColliderShape shape)
        {
            Meet(shape);
            return;
        }
        var (left, right) = (DistanceTo(node.Left), DistanceTo(node.Right));
        var (near, far) = left <= right ? (node.Left, node.Right) : (node.Right, node.Left);
        if (MathF.Min(left, right) <= _reach + Slack) Search(near);
        if (MathF.Max(left, right) <= _reach + Slack) Search(far);
    }

    private void Meet(ColliderShape shape)
    {
        if ((shape.IsTrigger && !_seesTriggers) || !shape.IsIn(_mask)) return;
        ref var body = ref shape.RigidBody.Data;
        var origin = JVector.ConjugatedTransform(_origin - body.Position, body.Orientation);
        var way = JVector.ConjugatedTransform(_way, body.Orientation);
        if (!shape.ConvexShape.IsMetBy(origin, way, _radius, _reach, out var distance, out var normal)) return;

        normal = JVector.Transform(normal, body.Orientation);
        if (_all is not null) _all.Add(HitOf(shape, distance, normal));
        else if (distance < _reach || _nearest is null || shape.Collider.InstanceId < _nearest.Collider.InstanceId)
            (_nearest, _reach, _normal) = (shape, distance, normal);
    }

    /// <summary>
    /// Returns the distance to the box around a node of the tree, or infinity when the ray misses it or the node has no wanted layer.
    /// </summary>
    private readonly float DistanceTo(int index)
    {
        if ((_layers[index] & _mask) == 0) return float.PositiveInfinity;
        ref readonly var box = ref _nodes[index].ExpandedBox;
        var first = (box.VectorMin - _around - _start) * _inverseWay;
        var second = (box.VectorMax + _around - _start) * _inverseWay;
        var enter = MathF.Max(0, Largest(Vector128.Min(first, second)));
        return enter <= -Largest(-Vector128.Max(first, second)) ? enter : float.PositiveInfinity;
    }

    private static float Largest(Vector128<float> lanes)
    {
        var pairs = Vector128.Max(lanes, Vector128.Shuffle(lanes, Vector128.Create(2, 3, 0, 1)));
        return Vector128.Max(pairs, Vector128.Shuffle(pairs, Vector128.Create(1, 0, 3, 2))).ToScalar();
    }

    private readonly RaycastHit HitOf(ColliderShape shape, float distance, JVector normal) => new()
    {
        Collider = shape.Collider,
        Distance = distance,
        Normal = normal.ToEngine(),
        Point = (_origin + _way * distance - normal * _radius).ToEngine(),
    };

    private static float InverseOf(float slope) => 1 / (MathF.Abs(slope) < MinSlope ? MinSlope : slope);
}
