using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>Decides which shapes that are near each other can touch, and notes those near a trigger.</summary>
internal sealed class CollisionFilter
{
    // How much of a contact's normal lies along axes that are not frozen.
    private const float MostlyFree = 0.99f;
    private const float HardlyFree = 0.1f;

    // So far may a fast thing sink into what carries it before it counts as having come from below.
    private const float DeepestLanding = 0.15f;

    /// <summary>Pairs of which one is a trigger, gathered during a step; a pair may come twice.</summary>
    public List<(ColliderShape, ColliderShape)> NearTriggers { get; } = [];

    public bool Filter(ColliderShape a, ColliderShape b)
    {
        if (!CanTouch(a, b)) return false;
        if (!a.IsTrigger && !b.IsTrigger) return true;
        NearTriggers.Add((a, b));
        return false;
    }

    public static bool CanTouch(ColliderShape a, ColliderShape b)
    {
        var (first, second) = (a.Collider, b.Collider);
        var collide = Physics.DoLayersCollide(first.GameObject.Layer, second.GameObject.Layer) || Rests(a, b) || Rests(b, a);
        if (!collide || first.Ignores(second)) return false;
        return first.AttachedBody is not { } body || second.AttachedBody is not { } other || !body.IsJoinedTo(other);
    }

    /// <summary>Whether one is above another that carries only what falls on it.</summary>
    private static bool Rests(ColliderShape above, ColliderShape below)
    {
        if (!Layers.Carries(below.Collider.GameObject.Layer, above.Collider.GameObject.Layer)) return false;
        if (above.RigidBody is not { AffectedByGravity: true, MotionType: MotionType.Dynamic } body) return false;
        var top = below.WorldBoundingBox.Max.Y - DeepestLanding;
        foreach (ColliderShape part in body.Shapes)
            if (!part.IsTrigger && part.WorldBoundingBox.Min.Y < top) return false;
        return true;
    }

    /// <summary>
    /// Where neither can give way along an axis, they press on each other along the others; where hardly anything is left to press
    /// along, they only touch. The solver would have them give way sideways, however fast that has to be.
    /// </summary>
    public bool Filter(
        ColliderShape shapeA, ColliderShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        var (a, b) = (shapeA.RigidBody, shapeB.RigidBody);
        var give = a.Data.InverseMassVector + b.Data.InverseMassVector;
        if (FindRising((ColliderShape)shapeA, (ColliderShape)shapeB) is { } rising)
        {
            ForgetPoints(shapeA, shapeB);
            if (rising.RisesThrough) give = default;
            give.Y = 0;
        }
        var way = new JVector(give.X > 0 ? normal.X : 0, give.Y > 0 ? normal.Y : 0, give.Z > 0 ? normal.Z : 0);
        var share = way.Length();

        // Asked so that a normal that is no number counts too.
        if (!(share > HardlyFree))
        {
            a.World.RegisterContact(shapeA.ShapeId, shapeB.ShapeId, a, b, pointA, pointB, normal, ContactData.SolveMode.Full);
            return false;
        }
        if (give.X > 0 && give.Y > 0 && give.Z > 0) return true;

        ForgetPoints(shapeA, shapeB, ofMode: ContactData.SolveMode.None);
        if (share <= MostlyFree)
        {
            a.World.RegisterContact(shapeA.ShapeId, shapeB.ShapeId, a, b, pointA, pointB, way * (1 / share));
            return false;
        }
        // Hardly aslant, it would leave friction next to nothing that gives way, and the solver divides by that.
        if (!CanTurn(a) && !CanTurn(b)) normal = way * (1 / share);
        return true;
    }

    /// <summary>The one that the other cannot hold down.</summary>
    private static Rigidbody? FindRising(ColliderShape a, ColliderShape b)
    {
        var (bodyA, bodyB) = (a.Collider.AttachedBody, b.Collider.AttachedBody);
        var (passedByA, passedByB) = (bodyA?.RisesPastLayers ?? 0, bodyB?.RisesPastLayers ?? 0);
        if ((passedByA == 0) == (passedByB == 0)) return null;
        if (passedByA != 0) return Moves(b) && b.IsIn(passedByA) ? bodyA : null;
        return Moves(a) && a.IsIn(passedByB) ? bodyB : null;

        static bool Moves(ColliderShape shape) => shape.RigidBody.MotionType == MotionType.Dynamic;
    }

    /// <summary>The solver keeps the points of the last step, and would press on those too that had only touched.</summary>
    private static void ForgetPoints(ColliderShape a, ColliderShape b, ContactData.SolveMode? ofMode = null)
    {
        if (!a.RigidBody.World.GetArbiter(a.ShapeId, b.ShapeId, out var known)) return;
        ref var contact = ref known.Handle.Data;
        if (ofMode is null || contact.Mode == ofMode) contact.UsageMask = 0;
    }

    private static bool CanTurn(RigidBody body)
    {
        ref var inertia = ref body.Data.InverseInertiaWorld;
        return inertia.M11 + inertia.M22 + inertia.M33 > 0;
    }
}
