using Jitter2.Collision;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// The solver's tree of shapes, with the layers that lie below each node: most searches look for the ground, and in a crowd most
/// branches hold limbs.
/// </summary>
internal sealed class ShapeTree
{
    private readonly DynamicTree _tree;
    private int[] _layers = [];
    private bool _areLayersKnown;

    public ShapeTree(DynamicTree tree)
    {
        _tree = tree;

        // The solver keeps no pairs: Encounters finds them.
        tree.Filter = static (_, _) => false;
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
