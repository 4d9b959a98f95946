using System.Runtime.InteropServices;
using Jitter2.Collision;

namespace CornerOffice.Engine;

/// <summary>Which colliders are inside which trigger.</summary>
internal sealed class Triggers(CollisionFilter filter)
{
    private sealed record Visit(ColliderShape A, ColliderShape B)
    {
        public bool IsTold;
        public (ulong, ulong) Pair => ColliderShape.PairOf(A, B);
    }

    private readonly Dictionary<(ulong, ulong), Visit> _byPair = [];
    private readonly List<Visit> _visits = [];

    /// <summary>
    /// Finds out which colliders have entered or left a trigger, and calls the trigger callbacks of behaviours, which may change anything
    /// in the scene.
    /// </summary>
    public void Tell()
    {
        var firstNew = _visits.Count;
        foreach (var (a, b) in filter.NearTriggers) Note(a, b);
        filter.NearTriggers.Clear();
        // Sorted, because the solver's own order differs each time the program is started.
        CollectionsMarshal.AsSpan(_visits)[firstNew..].Sort(static (a, b) => a.Pair.CompareTo(b.Pair));

        var kept = 0;
        for (var i = 0; i < _visits.Count; i++)
        {
            var visit = _visits[i];
            if (Overlap(visit.A, visit.B))
            {
                Tell(visit, visit.IsTold ? Callback.TriggerStay : Callback.TriggerEnter);
                visit.IsTold = true;
                _visits[kept++] = visit;
                continue;
            }
            Tell(visit, Callback.TriggerExit);
            _byPair.Remove(visit.Pair);
        }
        _visits.RemoveRange(kept, _visits.Count - kept);
    }

    private void Note(ColliderShape a, ColliderShape b)
    {
        if (_byPair.ContainsKey(ColliderShape.PairOf(a, b)) || !Overlap(a, b)) return;
        var visit = a.ShapeId < b.ShapeId ? new Visit(a, b) : new Visit(b, a);
        _byPair.Add(visit.Pair, visit);
        _visits.Add(visit);
    }

    private static bool Overlap(ColliderShape a, ColliderShape b) =>
        a.RigidBody is { } first && b.RigidBody is { } second && CollisionFilter.CanTouch(a, b) &&
        NarrowPhase.Overlap(a.ConvexShape, b.ConvexShape, first.Orientation, second.Orientation, first.Position, second.Position);

    private static void Tell(Visit visit, Callback callback)
    {
        Tell(visit.A.Collider, visit.B.Collider, callback);
        Tell(visit.B.Collider, visit.A.Collider, callback);
    }

    private static void Tell(Collider own, Collider other, Callback callback)
    {
        var listeners = own.Listeners;
        for (var i = 0; i < listeners.Count; i++)
        {
            if (own == null || other == null) return;
            if (Callbacks.Has(listeners[i], callback)) Callbacks.Tell(listeners[i], callback, other);
        }
    }
}
