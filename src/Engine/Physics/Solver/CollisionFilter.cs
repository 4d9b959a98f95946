using Jitter2.Collision;

namespace CornerOffice.Engine;

/// <summary>Decides which shapes that are near each other can touch, and notes those near a trigger.</summary>
internal sealed class CollisionFilter : IBroadPhaseFilter
{
    /// <summary>Pairs of which one is a trigger, gathered during a step; a pair may come twice.</summary>
    public List<(ColliderShape, ColliderShape)> NearTriggers { get; } = [];

    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
    {
        var (a, b) = ((ColliderShape)proxyA, (ColliderShape)proxyB);
        if (!CanTouch(a, b)) return false;
        if (!a.IsTrigger && !b.IsTrigger) return true;
        NearTriggers.Add((a, b));
        return false;
    }

    public static bool CanTouch(ColliderShape a, ColliderShape b)
    {
        var (first, second) = (a.Collider, b.Collider);
        if (!Physics.DoLayersCollide(first.GameObject.Layer, second.GameObject.Layer) || first.Ignores(second)) return false;
        return first.AttachedBody is not { } body || second.AttachedBody is not { } other || !body.IsJoinedTo(other);
    }
}
