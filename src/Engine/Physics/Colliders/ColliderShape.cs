using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>The solver's view of a collider.</summary>
internal sealed class ColliderShape(Collider collider) : RigidBodyShape, IDynamicTreeProxy
{
    private readonly GameObject _object = collider.GameObject;
    private ConvexShape _form;
    private int _node;
    private bool _hasMoved;

    public readonly Collider Collider = collider;
    public readonly bool IsTrigger = collider.IsTrigger;
    public float Friction;
    public float Bounciness;

    /// <summary>The shape in the space of the solver's body, whose origin is its centre of mass.</summary>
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

    /// <summary>Returns the same key for two shapes in either order. Shapes are numbered in the order of their creation.</summary>
    public static (ulong, ulong) PairOf(ColliderShape a, ColliderShape b) =>
        a.ShapeId < b.ShapeId ? (a.ShapeId, b.ShapeId) : (b.ShapeId, a.ShapeId);

    /// <summary>
    /// Always zero. The solver enlarges the shape's box in its tree by the distance that the shape would move at this velocity in ten to
    /// twenty steps. But limbs swing to and fro, and seldom get that far. With such large boxes, most searches in a crowd would find limbs
    /// that aren't there.
    /// </summary>
    JVector IDynamicTreeProxy.Velocity => default;

    /// <summary>
    /// The index of the shape in the solver's tree. The solver sets it when it adds the shape, moves it in the tree, or removes it.
    /// </summary>
    int IDynamicTreeProxy.NodePtr
    {
        get => _node;
        set
        {
            _node = value;
            _hasMoved = true;
            Physics.World.Place(this, value);
        }
    }

    /// <summary>Whether <see cref="Encounters"/> checks the shape in each step.</summary>
    public bool IsAttended { get; set; }

    public int Node => _node;

    /// <summary>Returns whether the shape is new or has moved in the tree since the last call.</summary>
    public bool TakeHasMoved()
    {
        var hasMoved = _hasMoved;
        _hasMoved = false;
        return hasMoved;
    }

    public override void SupportMap(in JVector direction, out JVector result) => _form.SupportMap(direction, out result);
    public override void GetCenter(out JVector point) => _form.GetCenter(out point);

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box) =>
        _form.BoundsAt(orientation, position, out box);
}
