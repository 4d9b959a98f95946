using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using BitOperations = System.Numerics.BitOperations;

namespace CornerOffice.Engine;

/// <summary>
/// Finds the shapes that touch. It does this in place of the solver, which would keep a table of all pairs that are near each other, and
/// check it in each step. In a crowd, nine of ten such pairs are limbs that only pass each other.
/// </summary>
internal sealed class Encounters(World solver, CollisionFilter filter)
{
    // Sorted by where their boxes begin on x. The order hardly changes from one step to the next, so it is quickly restored.
    private readonly List<Candidate> _candidates = [];

    // The boxes of all candidates, and of only those that move, in the same order. A shape at rest is compared only with the moving ones.
    private readonly BoxRow _all = new();
    private readonly BoxRow _moving = new();
    private bool _mustLookAtAll;

    private struct Candidate(ColliderShape shape)
    {
        public readonly ColliderShape Shape = shape;
        public JBoundingBox Box;

        /// <summary>Whether the shape moves. Two shapes at rest can't begin to touch.</summary>
        public bool IsMoving = true;
    }

    public void Add(ColliderShape shape) => _candidates.Add(new(shape));

    /// <summary>Makes the next search check all shapes. Call this after one that was at rest has been moved or removed.</summary>
    public void LookAtAll() => _mustLookAtAll = true;

    /// <summary>Tells the solver about all contacts of this step.</summary>
    public void Find()
    {
        Update();
        Sort();
        LayOutBoxes();
        var firstMoving = 0;
        for (var i = 0; i < _candidates.Count; i++)
        {
            if (!_candidates[i].IsMoving)
            {
                CompareWithNext(i, _moving, firstMoving);
                continue;
            }
            CompareWithNext(i, _all, i + 1);
            firstMoving++;
        }
    }

    /// <summary>
    /// Updates the shapes that move, and removes those that are gone. Shapes at rest, which are most of a tower, are skipped until one of
    /// them wakes, or is moved or removed.
    /// </summary>
    private void Update()
    {
        var looksAtAll = _mustLookAtAll || HasShapeWoken();
        _mustLookAtAll = false;
        var kept = 0;
        var candidates = CollectionsMarshal.AsSpan(_candidates);
        for (var i = 0; i < candidates.Length; i++)
        {
            ref var candidate = ref candidates[i];
            if ((candidate.IsMoving || looksAtAll) && !Update(ref candidate)) continue;
            if (kept < i) candidates[kept] = candidate;
            kept++;
        }
        _candidates.RemoveRange(kept, _candidates.Count - kept);
    }

    /// <summary>Updates a candidate. Returns false when its shape is gone.</summary>
    private static bool Update(ref Candidate candidate)
    {
        var shape = candidate.Shape;
        if (shape.RigidBody is not { } body) return false;
        candidate.IsMoving = shape.IsAttended = shape.TakeHasMoved() || body.IsActive;
        candidate.Box = shape.WorldBoundingBox;
        return true;
    }

    private bool HasShapeWoken()
    {
        var shapes = solver.DynamicTree.Proxies;
        for (var i = 0; i < shapes.ActiveCount; i++)
            if (shapes[i] is ColliderShape { IsAttended: false }) return true;
        return false;
    }

    private void Sort()
    {
        var candidates = CollectionsMarshal.AsSpan(_candidates);
        for (var i = 1; i < candidates.Length; i++)
        {
            var candidate = candidates[i];
            var to = i;
            for (; to > 0 && candidates[to - 1].Box.Min.X > candidate.Box.Min.X; to--) candidates[to] = candidates[to - 1];
            if (to < i) candidates[to] = candidate;
        }
    }

    private void LayOutBoxes()
    {
        _all.Clear(_candidates.Count);
        _moving.Clear(_candidates.Count);
        var candidates = CollectionsMarshal.AsSpan(_candidates);
        for (var i = 0; i < candidates.Length; i++)
        {
            _all.Add(candidates[i].Box, i);
            if (candidates[i].IsMoving) _moving.Add(candidates[i].Box, i);
        }
        _all.Close();
        _moving.Close();
    }

    /// <summary>
    /// Compares a shape with the shapes of <paramref name="row"/>, from position <paramref name="first"/> on. It stops at the first one
    /// that begins to the right of the shape's end, because that one and all after it are too far away to touch the shape.
    /// </summary>
    private void CompareWithNext(int index, BoxRow row, int first)
    {
        var shape = _candidates[index].Shape;
        var sides = new BoxSides(_candidates[index].Box);
        for (; row.BeginsBefore(sides, first); first += Vector256<float>.Count)
            for (var near = row.FindNear(sides, first); near != 0; near &= near - 1)
                Compare(shape, _candidates[row.IndexOf(first + BitOperations.TrailingZeroCount(near))].Shape);
    }

    private void Compare(ColliderShape a, ColliderShape b)
    {
        if (a.RigidBody == b.RigidBody || !filter.Filter(a, b)) return;
        if (a.ShapeId > b.ShapeId) (a, b) = (b, a);
        var (first, second) = (a.RigidBody, b.RigidBody);
        ref var dataA = ref first.Data;
        ref var dataB = ref second.Data;
        if (!dataA.IsActive && !dataB.IsActive) return;
        if (dataA.MotionType != MotionType.Dynamic && dataB.MotionType != MotionType.Dynamic) return;

        if (!NarrowPhase.MprEpa(a.ConvexShape, b.ConvexShape, dataA.Orientation, dataB.Orientation, dataA.Position, dataB.Position,
            out var pointA, out var pointB, out var normal, out var penetration)) return;
        if (!filter.Filter(a, b, ref pointA, ref pointB, ref normal, ref penetration)) return;

        var manifold = default(CollisionManifold);
        manifold.BuildManifold(a.ConvexShape, b.ConvexShape, dataA.Orientation, dataB.Orientation, dataA.Position, dataB.Position, pointA,
            pointB, normal);
        solver.RegisterContact(a.ShapeId, b.ShapeId, first, second, normal, ref manifold);
    }
}
