using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// The solver's tree of shapes, with the layers that lie below each node: most searches look for the ground, and in a crowd most
/// branches hold limbs.
/// </summary>
internal sealed class ShapeTree
{
    // Each looks at one pair in 128, as the solver does once itself: after 16 steps, all have been looked at.
    private const int ExtraPrunings = 7;

    private readonly DynamicTree _tree;
    private int[] _layers = [];
    private bool _areLayersKnown;

    public ShapeTree(DynamicTree tree)
    {
        _tree = tree;

        // It is asked about every pair in every step. The solver's own looks for kinds of shapes that we don't have.
        tree.Filter = static (a, b) => ((ColliderShape)a).RigidBody != ((ColliderShape)b).RigidBody;
    }

    public int Root => _tree.Root;
    public ReadOnlySpan<DynamicTree.Node> Nodes => _tree.Nodes;

    /// <summary>For each node, a mask of the layers below it.</summary>
    public ReadOnlySpan<int> Layers
    {
        get
        {
            if (!_areLayersKnown) GatherLayers();
            return _layers;
        }
    }

    /// <summary>After a shape found another place in the tree, or its object another layer.</summary>
    public void ForgetLayers() => _areLayersKnown = false;

    /// <summary>
    /// Left alone, the solver would keep pairs that have parted for up to 128 steps, and go over them in each: in a brawl, that is
    /// nearly half of all pairs.
    /// </summary>
    public void DropDistantPairs()
    {
        for (var i = 0; i < ExtraPrunings; i++) PruneInvalidPairs(_tree);
    }

    /// <summary>Adds the shapes of some layers whose boxes reach into a box.</summary>
    public void FindNear(in JBoundingBox box, int layerMask, List<ColliderShape> found)
    {
        if (Root >= 0) FindNear(Root, Layers, new TreeBox(box), layerMask, found);
    }

    private void FindNear(int index, ReadOnlySpan<int> layers, in TreeBox box, int layerMask, List<ColliderShape> found)
    {
        ref readonly var node = ref _tree.Nodes[index];
        if ((layers[index] & layerMask) == 0 || TreeBox.Disjoint(node.ExpandedBox, box)) return;
        if (node.Proxy is ColliderShape shape)
        {
            if (!box.Disjoint(shape.WorldBoundingBox)) found.Add(shape);
            return;
        }
        FindNear(node.Left, layers, box, layerMask, found);
        FindNear(node.Right, layers, box, layerMask, found);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    private static extern void PruneInvalidPairs(DynamicTree tree);

    private void GatherLayers()
    {
        _areLayersKnown = true;
        if (_layers.Length < Nodes.Length) _layers = new int[Nodes.Length * 2];
        if (Root >= 0) GatherLayers(Nodes, Root);
    }

    private int GatherLayers(ReadOnlySpan<DynamicTree.Node> nodes, int index)
    {
        ref readonly var node = ref nodes[index];
        return _layers[index] = node.Proxy is ColliderShape shape
            ? 1 << shape.Layer
            : GatherLayers(nodes, node.Left) | GatherLayers(nodes, node.Right);
    }
}
