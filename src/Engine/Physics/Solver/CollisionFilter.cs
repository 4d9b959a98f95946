using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>Decides whether two shapes near each other can collide, and collects the shapes near a trigger.</summary>
internal sealed class CollisionFilter
{
    // Limits for how much of a contact's normal lies along free axes, from 0 to 1. An axis is free if at least one of the two bodies can
    // move along it.
    private const float MostlyFree = 0.99f;
    private const float HardlyFree = 0.1f;

    // How deep, in metres, a fast thing may sink into what carries it, and still count as having come from above.
    private const float DeepestLanding = 0.15f;

    /// <summary>Pairs of a trigger and another shape that were near each other in this step. A pair may be listed twice.</summary>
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

    /// <summary>Returns whether the first shape is above the second, and the second carries it.</summary>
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
    /// Corrects a contact if there is an axis along which neither body can move, or if one body rises past the other. The bodies then
    /// push each other only along the other axes, or not at all if hardly any push is left there. Without this, the solver would throw
    /// the bodies aside. Returns false if the contact was registered here, and true if the caller has to register it.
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

        // The last argument of RegisterContact says what to leave out, so this contact doesn't push at all. The condition is negated
        // because it must also hold for a normal that is not a number.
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
        // If the normal lies almost entirely along free axes, and neither body can turn, the rest of the normal is removed. Without this,
        // friction would act along an axis on which hardly anything can move, and the solver would divide by almost zero.
        if (!CanTurn(a) && !CanTurn(b)) normal = way * (1 / share);
        return true;
    }

    /// <summary>
    /// Returns which of two bodies rises past the other (see <see cref="Rigidbody.RisesPastLayers"/>), or null if neither does.
    /// </summary>
    private static Rigidbody? FindRising(ColliderShape a, ColliderShape b)
    {
        var (bodyA, bodyB) = (a.Collider.AttachedBody, b.Collider.AttachedBody);
        var (passedByA, passedByB) = (bodyA?.RisesPastLayers ?? 0, bodyB?.RisesPastLayers ?? 0);
        if ((passedByA == 0) == (passedByB == 0)) return null;
        if (passedByA != 0) return Moves(b) && b.IsIn(passedByA) ? bodyA : null;
        return Moves(a) && a.IsIn(passedByB) ? bodyB : null;

        static bool Moves(ColliderShape shape) => shape.RigidBody.MotionType == MotionType.Dynamic;
    }

    /// <summary>
    /// Makes the solver forget the old points of a contact. If a mode is given, this happens only if the contact has that mode. Without
    /// this, the solver would apply the new push at the old points, too, even if the contact didn't push before.
    /// </summary>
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
