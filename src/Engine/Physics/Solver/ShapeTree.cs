using Jitter2.Collision;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// The solver's tree of shapes. For each node, it also knows the collision layers of the shapes below. Most searches look for the ground,
/// so in a crowd they can skip the branches that hold only limbs.
/// </summary>
internal sealed class ShapeTree
{
    private readonly DynamicTree _tree;
    private int[] _layers = [];
    private bool _areLeavesKnown;
    private bool _areBranchesKnown;

    public ShapeTree(DynamicTree tree)
    {
        _tree = tree;

        // The solver must not store pairs of nearby shapes, because Encounters finds the shapes that touch.
        tree.Filter = static (_, _) => false;
    }

    public int Root => _tree.Root;
    public ReadOnlySpan<DynamicTree.Node> Nodes => _tree.Nodes;

    /// <summary>For each node, a mask of the collision layers of the shapes below it.</summary>
    public ReadOnlySpan<int> Layers
    {
        get
        {
            if (!_areLeavesKnown || !_areBranchesKnown) GatherLayers();
            return _layers;
        }
    }

    /// <summary>Makes the tree read the layers again when they are next needed. Call this after an object got another layer.</summary>
    public void ForgetLayers() => _areLeavesKnown = false;

    /// <summary>
    /// Makes the tree compute the layers of the branches again when they are next needed. Call this after a step, in which the solver may
    /// rebuild branches. The layers of the leaves stay.
    /// </summary>
    public void ForgetBranches() => _areBranchesKnown = false;

    /// <summary>
    /// Records the layer of a shape at its new leaf of the tree. <paramref name="leaf"/> is negative if the shape has left the tree.
    /// </summary>
    public void Place(ColliderShape shape, int leaf)
    {
        _areBranchesKnown = false;
        if (leaf < 0) return;
        MakeRoom(leaf + 1);
        _layers[leaf] = 1 << shape.Layer;
    }

    /// <summary>Finds all shapes on the given layers whose boxes overlap a box, and adds them to a list.</summary>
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
        MakeRoom(Nodes.Length);
        if (!_areLeavesKnown)
            foreach (var proxy in _tree.Proxies)
                if (proxy is ColliderShape shape) _layers[shape.Node] = 1 << shape.Layer;
        if (Root >= 0) GatherLayers(Nodes, _layers, Root);
        _areLeavesKnown = _areBranchesKnown = true;
    }

    private void MakeRoom(int nodes)
    {
        if (_layers.Length < nodes) Array.Resize(ref _layers, nodes * 2);
    }

    private static int GatherLayers(ReadOnlySpan<DynamicTree.Node> nodes, Span<int> layers, int index)
    {
        ref readonly var node = ref nodes[index];
        if (node.Proxy is not null) return layers[index];
        return layers[index] = GatherLayers(nodes, layers, node.Left) | GatherLayers(nodes, layers, node.Right);
    }
}
