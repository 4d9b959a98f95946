namespace CornerOffice.Framework;

/// <summary>
/// A binary tree that fills level by level. It can be read breadth first (level by level), depth first (each node before its children) or
/// in order (from left to right).
/// </summary>
public class BinaryTree<T> : ICollection<T>
{
    private BinaryTreeNode<T>? _root;

    public BinaryTree() { }

    public BinaryTree(T root) => _root = new(root);

    public BinaryTree(BinaryTreeNode<T> root) => _root = root;

    public BinaryTreeNode<T>? Root { get => _root; set => _root = value; }
    public int Count => BreadthFirst.Count();

    /// <summary>The number of levels.</summary>
    public int Depth => CalculateDepth(_root);

    public bool IsReadOnly => false;

    private IEnumerable<BinaryTreeNode<T>> BreadthFirst => _root?.BreadthFirst() ?? [];
    private IEnumerable<BinaryTreeNode<T>> DepthFirst => _root?.DepthFirst() ?? [];
    private IEnumerable<BinaryTreeNode<T>> InOrder => _root?.InOrder() ?? [];

    public BinaryTreeNode<T>[] GetNodesBreadthFirst() => [.. BreadthFirst];
    public BinaryTreeNode<T>[] GetNodesDepthFirst() => [.. DepthFirst];
    public BinaryTreeNode<T>[] GetNodesInOrder() => [.. InOrder];
    public BinaryTreeNode<T>[] GetLeafNodes() => [.. BreadthFirst.Where(node => node.IsLeaf)];
    public T[] GetValuesBreadthFirst() => BreadthFirst.SelectArray(node => node.Value);
    public T[] GetValuesDepthFirst() => DepthFirst.SelectArray(node => node.Value);
    public T[] GetValuesInOrder() => InOrder.SelectArray(node => node.Value);
    public T[] GetLeafValues() => GetLeafNodes().SelectArray(node => node.Value);

    public BinaryTreeNode<T>? FindBreathFirst(T item) => BreadthFirst.FirstOrDefault(node => Holds(node, item));
    public BinaryTreeNode<T>? FindDepthFirst(T item) => DepthFirst.FirstOrDefault(node => Holds(node, item));
    public BinaryTreeNode<T>? FindInOrder(T item) => InOrder.FirstOrDefault(node => Holds(node, item));
    public BinaryTreeNode<T>[] FindAllBreathFirst(T item) => [.. BreadthFirst.Where(node => Holds(node, item))];
    public BinaryTreeNode<T>[] FindAllDepthFirst(T item) => [.. DepthFirst.Where(node => Holds(node, item))];
    public BinaryTreeNode<T>[] FindAllInOrder(T item) => [.. InOrder.Where(node => Holds(node, item))];
    public int CountItems(T item) => BreadthFirst.Count(node => Holds(node, item));

    /// <summary>Adds an item at the first free place, searched level by level.</summary>
    public virtual void Add(T item)
    {
        if (BreadthFirst.FirstOrDefault(node => !node.HasLeftChild || !node.HasRightChild) is not { } parent) _root = new(item);
        else if (!parent.HasLeftChild) parent.LeftChild = new(item);
        else parent.RightChild = new(item);
    }

    public void AddRange(IEnumerable<T> values)
    {
        foreach (var value in values) Add(value);
    }

    public virtual bool Contains(T item) => FindBreathFirst(item) is not null;

    public bool ContainsNode(BinaryTreeNode<T> node)
    {
        ArgumentNullException.ThrowIfNull(node);
        return BreadthFirst.Contains(node);
    }

    /// <summary>Removes the first occurrence of an item, searched level by level.</summary>
    public virtual bool Remove(T item) => FindBreathFirst(item) is { } node && RemoveNode(node);

    /// <summary>
    /// Removes the value of a node. The node itself may stay, and take over the value of another one. Returns false if the tree does not
    /// contain the node.
    /// </summary>
    public virtual bool RemoveNode(BinaryTreeNode<T> node)
    {
        ArgumentNullException.ThrowIfNull(node);
        if (!ContainsNode(node)) return false;
        RemoveNode(node, BreadthFirst.FirstOrDefault(parent => parent.LeftChild == node || parent.RightChild == node));
        return true;
    }

    /// <summary>
    /// Removes the value of a node whose parent is already known. The node itself may stay, and take over the value of another one.
    /// </summary>
    public virtual void RemoveNode(BinaryTreeNode<T> node, BinaryTreeNode<T>? parent) => TakeOut(node, parent);

    public bool RemoveAll(T item)
    {
        var wasRemoved = false;
        while (Remove(item)) wasRemoved = true;
        return wasRemoved;
    }

    public void Clear() => _root = null;

    /// <summary>Copies the values level by level.</summary>
    public void CopyTo(T[] array, int arrayIndex) => GetValuesBreadthFirst().CopyTo(array, arrayIndex);

    /// <summary>Returns the values from left to right.</summary>
    public IEnumerator<T> GetEnumerator() => InOrder.Select(node => node.Value).GetEnumerator();

    public IEnumerator<BinaryTreeNode<T>> GetNodeEnumerator() => InOrder.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Returns the number of levels from a node down, or 0 for null.</summary>
    public int CalculateDepth(BinaryTreeNode<T>? node)
    {
        var depth = 0;
        for (List<BinaryTreeNode<T>> level = node is null ? [] : [node]; level.Count > 0; depth++)
            level = level.SelectMany(above => new[] { above.LeftChild, above.RightChild }).OfType<BinaryTreeNode<T>>().ToList();
        return depth;
    }

    public void SwapValues(BinaryTreeNode<T> nodeA, BinaryTreeNode<T> nodeB) => (nodeA.Value, nodeB.Value) = (nodeB.Value, nodeA.Value);

    public override string ToString() => $"Tree: ({Count})" + string.Concat(BreadthFirst.Select(node => $"\n{node}"));

    protected static bool Holds(BinaryTreeNode<T> node, T item) => EqualityComparer<T>.Default.Equals(node.Value, item);

    /// <summary>
    /// Returns the node to take out of the tree when the value of a node with two children is removed: the rightmost node in the left
    /// subtree. Its value then replaces the removed one. If the given node has fewer children, returns the node itself.
    /// <paramref name="passing"/> is called for each node on the way down, except for the returned one.
    /// </summary>
    private protected static BinaryTreeNode<T> GetLeavingNode(BinaryTreeNode<T> node, Action<BinaryTreeNode<T>> passing)
    {
        if (!node.HasLeftChild || !node.HasRightChild) return node;
        passing(node);
        var leaving = node.LeftChild!;
        for (; leaving.RightChild is { } next; leaving = next) passing(leaving);
        return leaving;
    }

    private protected void TakeOut(BinaryTreeNode<T> node, BinaryTreeNode<T>? parent)
    {
        if (node.HasLeftChild != node.HasRightChild)
        {
            // The node stays, and its only child leaves.
            var child = node.LeftChild ?? node.RightChild!;
            SwapValues(node, child);
            (node.LeftChild, node.RightChild) = (child.LeftChild, child.RightChild);
            return;
        }
        var leaving = GetLeavingNode(node, above => parent = above);
        SwapValues(node, leaving);
        if (parent is null) _root = null;
        else if (parent.LeftChild == leaving) parent.LeftChild = leaving.LeftChild;
        else parent.RightChild = leaving.LeftChild;
    }
}
