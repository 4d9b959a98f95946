using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;
using BitOperations = System.Numerics.BitOperations;

namespace CornerOffice.Engine;

/// <summary>
/// Finds the shapes that touch, in place of the solver. That would keep a table of all pairs within a hand's breadth and go over it in each
/// step: in a crowd, nine in ten of them are limbs that pass each other by.
/// </summary>
internal sealed class Encounters(World solver, CollisionFilter filter)
{
    // Ordered by where their boxes begin on x, which hardly changes from one step to the next.
    private readonly List<Candidate> _candidates = [];

    // The sides of their boxes, eight of which are compared at once. Behind the last stand some that nobody reaches.
    private float[] _minX = [], _minY = [], _maxY = [], _minZ = [], _maxZ = [];

    private struct Candidate(ColliderShape shape)
    {
        public readonly ColliderShape Shape = shape;
        public float Start;

        /// <summary>Of two that rest, nothing new can come.</summary>
        public bool IsMoving;
    }

    public void Add(ColliderShape shape) => _candidates.Add(new(shape));

    /// <summary>Tells the solver about all contacts of this step.</summary>
    public void Find()
    {
        Update();
        Sort();
        LayOutBoxes();
        for (var i = 0; i < _candidates.Count; i++) CompareWithNext(i);
    }

    /// <summary>Forgets those that have left.</summary>
    private void Update()
    {
        var kept = 0;
        var candidates = CollectionsMarshal.AsSpan(_candidates);
        foreach (ref var candidate in candidates)
        {
            var shape = candidate.Shape;
            if (shape.RigidBody is not { } body) continue;
            candidate.IsMoving = shape.TakeHasMoved() || body.IsActive;
            candidate.Start = shape.WorldBoundingBox.Min.X;
            candidates[kept++] = candidate;
        }
        _candidates.RemoveRange(kept, _candidates.Count - kept);
    }

    private void Sort()
    {
        var candidates = CollectionsMarshal.AsSpan(_candidates);
        for (var i = 1; i < candidates.Length; i++)
        {
            var candidate = candidates[i];
            var to = i;
            for (; to > 0 && candidates[to - 1].Start > candidate.Start; to--) candidates[to] = candidates[to - 1];
            if (to < i) candidates[to] = candidate;
        }
    }

    private void LayOutBoxes()
    {
        var length = _candidates.Count + Vector256<float>.Count;
        if (_minX.Length < length)
            (_minX, _minY, _maxY, _minZ, _maxZ) =
                (new float[length * 2], new float[length * 2], new float[length * 2], new float[length * 2], new float[length * 2]);
        for (var i = 0; i < _candidates.Count; i++)
        {
            var box = _candidates[i].Shape.WorldBoundingBox;
            (_minX[i], _minY[i], _maxY[i], _minZ[i], _maxZ[i]) = (box.Min.X, box.Min.Y, box.Max.Y, box.Min.Z, box.Max.Z);
        }
        _minX.AsSpan(_candidates.Count, Vector256<float>.Count).Fill(float.PositiveInfinity);
    }

    /// <summary>With those that begin after it, but before it ends.</summary>
    private void CompareWithNext(int index)
    {
        var candidate = _candidates[index];
        var end = candidate.Shape.WorldBoundingBox.Max.X;
        var (maxX, minY, maxY) = (Vector256.Create(end), Vector256.Create(_minY[index]), Vector256.Create(_maxY[index]));
        var (minZ, maxZ) = (Vector256.Create(_minZ[index]), Vector256.Create(_maxZ[index]));
        for (var first = index + 1; _minX[first] <= end; first += Vector256<float>.Count)
        {
            var near = Vector256.LessThanOrEqual(Vector256.Create(_minX, first), maxX)
                & Vector256.LessThanOrEqual(Vector256.Create(_minY, first), maxY)
                & Vector256.GreaterThanOrEqual(Vector256.Create(_maxY, first), minY)
                & Vector256.LessThanOrEqual(Vector256.Create(_minZ, first), maxZ)
                & Vector256.GreaterThanOrEqual(Vector256.Create(_maxZ, first), minZ);
            for (var bits = near.ExtractMostSignificantBits(); bits != 0; bits &= bits - 1)
            {
                var other = _candidates[first + BitOperations.TrailingZeroCount(bits)];
                if (candidate.IsMoving || other.IsMoving) Compare(candidate.Shape, other.Shape);
            }
        }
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
