using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>A collider as the solver sees it.</summary>
internal sealed class ColliderShape(Collider collider) : RigidBodyShape, IDynamicTreeProxy
{
    private readonly GameObject _object = collider.GameObject;
    private ConvexShape _form;
    private int _node;

    public readonly Collider Collider = collider;
    public readonly bool IsTrigger = collider.IsTrigger;
    public float Friction;
    public float Bounciness;

    /// <summary>In the space of the solver's body, whose origin is its centre of mass.</summary>
    public ConvexShape ConvexShape
    {
        get => _form;
        set
        {
            _form = value;
            if (RigidBody is null) return;
            RigidBody.World.DynamicTree.Update(this);
            RigidBody.SetActivationState(true);
        }
    }

    public int Layer => _object.Layer;

    public bool IsIn(int layerMask) => (layerMask >> Layer & 1) != 0;

    /// <summary>Names two shapes, whichever comes first. Shapes are numbered in the order in which they were made.</summary>
    public static (ulong, ulong) PairOf(ColliderShape a, ColliderShape b) =>
        a.ShapeId < b.ShapeId ? (a.ShapeId, b.ShapeId) : (b.ShapeId, a.ShapeId);

    /// <summary>
    /// By this the solver stretches the box in which it looks for neighbours, twenty steps ahead. Limbs swing to and fro: in a crowd, most
    /// of those neighbours would never be reached.
    /// </summary>
    JVector IDynamicTreeProxy.Velocity => default;

    /// <summary>The solver writes it whenever it moves the shape in its tree.</summary>
    int IDynamicTreeProxy.NodePtr
    {
        get => _node;
        set
        {
            _node = value;
            Physics.ForgetLayers();
        }
    }

    public override void SupportMap(in JVector direction, out JVector result) => _form.SupportMap(direction, out result);
    public override void GetCenter(out JVector point) => _form.GetCenter(out point);

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box) =>
        _form.BoundsAt(orientation, position, out box);
}
