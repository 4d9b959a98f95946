using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// Finds the things that a continuous body would fly through within the next step, and makes the body touch them (see
/// <see cref="Rigidbody.IsContinuous"/>). The solver's own method misses one in a hundred hits of bodies that turn.
/// </summary>
internal sealed class Foresight(World solver)
{
    // The distance, in metres, that other things may move toward the body in a step.
    private const float LongestApproach = 0.3f;

    // The search starts this far behind the body. Without this, a thing that the body has just reached would count as passed.
    private const float StepBack = 0.001f;

    // The contact points are sought with the shapes this far inside each other. If the shapes only touched, some points would be missed.
    private const float Overlap = 0.001f;

    private readonly List<IDynamicTreeProxy> _near = [];

    private readonly record struct Meeting(ColliderShape Other, float After, JVector OwnPoint, JVector OtherPoint, JVector Normal);

    public void LookAhead(RigidBody body, float seconds)
    {
        foreach (ColliderShape shape in body.Shapes)
            if (!shape.IsTrigger && FindNext(shape, seconds) is { } meeting) Touch(shape, meeting);
    }

    private Meeting? FindNext(ColliderShape shape, float seconds)
    {
        var reach = JVector.Abs(shape.Velocity) * seconds + new JVector(LongestApproach);
        solver.DynamicTree.Query(_near, new JBoundingBox(shape.WorldBoundingBox.Min - reach, shape.WorldBoundingBox.Max + reach));
        Meeting? next = null;
        foreach (ColliderShape other in _near)
        {
            if (other.RigidBody == shape.RigidBody || other.IsTrigger || !CollisionFilter.CanTouch(shape, other)) continue;
            if (Meet(shape, other) is not { After: > 0 } meeting || meeting.After > seconds) continue;
            if (next is { } sooner && (sooner.After, sooner.Other.ShapeId).CompareTo((meeting.After, other.ShapeId)) < 0) continue;
            next = meeting;
        }
        _near.Clear();
        return next;
    }

    private static Meeting? Meet(ColliderShape shape, ColliderShape other)
    {
        var (body, target) = (shape.RigidBody, other.RigidBody);
        var back = JVector.NormalizeSafe(body.Velocity - target.Velocity) * StepBack;
        return NarrowPhase.Sweep(shape.ConvexShape, other.ConvexShape, body.Orientation, target.Orientation, body.Position - back,
            target.Position, body.Velocity, target.Velocity, out var ownPoint, out var otherPoint, out var normal, out var after)
            ? new(other, after, ownPoint + back, otherPoint, normal)
            : null;
    }

    /// <summary>
    /// Creates the contact as it will be when the two shapes meet. A flat side gets several contact points: with only one, at a corner,
    /// the body would turn and slip past.
    /// </summary>
    private void Touch(ColliderShape shape, in Meeting meeting)
    {
        var (a, b, pointA, pointB, normal) = (shape, meeting.Other, meeting.OwnPoint, meeting.OtherPoint, meeting.Normal);
        if (a.ShapeId > b.ShapeId) (a, b, pointA, pointB, normal) = (b, a, pointB, pointA, -normal);
        var (first, second) = (a.RigidBody, b.RigidBody);
        var (wayA, wayB) = (first.Velocity * meeting.After + normal * Overlap, second.Velocity * meeting.After);

        var manifold = default(CollisionManifold);
        manifold.BuildManifold(a.ConvexShape, b.ConvexShape, first.Orientation, second.Orientation, first.Position + wayA,
            second.Position + wayB, pointA + wayA, pointB + wayB, normal);
        foreach (ref var point in manifold.ManifoldA) point -= wayA;
        foreach (ref var point in manifold.ManifoldB) point -= wayB;
        solver.RegisterContact(a.ShapeId, b.ShapeId, first, second, normal, ref manifold);
    }
}
