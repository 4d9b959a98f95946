namespace CornerOffice.Framework;

/// <summary>A search tree that balances itself: the depths of a node's two subtrees differ by one level at most.</summary>
public class AVLTree<T> : BinarySearchTree<T> where T : IComparable<T>
{
    public AVLTree() { }

    public AVLTree(T root) : base(root) { }

    public AVLTree(BinaryTreeNode<T> root) : base(root) { }

    public override void Add(T item)
    {
        var path = new Stack<BinaryTreeNode<T>>();
        for (var at = Root; at is not null; at = Next(at, item)) path.Push(at);
        base.Add(item);
        Rebalance(path);
    }

    public override BinaryTreeNode<T>? Find(T item) => FindPath(item, node => Holds(node, item))?.Peek();
    public override bool Remove(T item) => RemoveEnd(FindPath(item, node => Holds(node, item)));

    public override bool RemoveNode(BinaryTreeNode<T> node)
    {
        ArgumentNullException.ThrowIfNull(node);
        return RemoveEnd(FindPath(node.Value, candidate => candidate == node));
    }

    public override void RemoveNode(BinaryTreeNode<T> node, BinaryTreeNode<T>? parent) => RemoveNode(node);
    public override void Validate() => Rebuild(new AVLTree<T>());

    /// <summary>Returns whether the tree is balanced. The order of the values is not checked.</summary>
    public override bool CheckValidity() => GetNodesBreadthFirst().All(node => GetBalance(node) is >= -1 and <= 1);

    /// <summary>Returns how many levels deeper the right subtree of a node is than the left one.</summary>
    public virtual int GetBalance(BinaryTreeNode<T> node) => CalculateDepth(node.RightChild) - CalculateDepth(node.LeftChild);

    /// <summary>Rotates a node whose subtrees differ by two levels.</summary>
    public virtual void Balance(BinaryTreeNode<T> node, BinaryTreeNode<T>? parent, int balance)
    {
        if (balance == -2)
        {
            if (GetBalance(node.LeftChild!) > 0) RotateLeft(node.LeftChild, node);
            RotateRight(node, parent);
        }
        else if (balance == 2)
        {
            if (GetBalance(node.RightChild!) < 0) RotateRight(node.RightChild, node);
            RotateLeft(node, parent);
        }
    }

    /// <summary>Rotates a node to the left: its right child takes its place, and the node becomes the left child of that child.</summary>
    public virtual void RotateLeft(BinaryTreeNode<T>? node, BinaryTreeNode<T>? parent)
    {
        if (node?.RightChild is not { } right) return;
        (node.RightChild, right.LeftChild) = (right.LeftChild, node);
        Replace(node, right, parent);
    }

    /// <summary>Rotates a node to the right: its left child takes its place, and the node becomes the right child of that child.</summary>
    public virtual void RotateRight(BinaryTreeNode<T>? node, BinaryTreeNode<T>? parent)
    {
        if (node?.LeftChild is not { } left) return;
        (node.LeftChild, left.RightChild) = (left.RightChild, node);
        Replace(node, left, parent);
    }

    private void Replace(BinaryTreeNode<T> node, BinaryTreeNode<T> by, BinaryTreeNode<T>? parent)
    {
        if (parent is null) Root = by;
        else if (parent.LeftChild == node) parent.LeftChild = by;
        else parent.RightChild = by;
    }

    private void Rebalance(Stack<BinaryTreeNode<T>> path)
    {
        while (path.TryPop(out var node)) Balance(node, path.TryPeek(out var parent) ? parent : null, GetBalance(node));
    }

    /// <summary>
    /// Removes the last node of a path that begins at the root, and balances the tree again. Returns false if there is no path.
    /// </summary>
    private bool RemoveEnd(Stack<BinaryTreeNode<T>>? path)
    {
        if (path is null) return false;
        var node = path.Pop();
        var parent = path.TryPeek(out var above) ? above : null;
        GetLeavingNode(node, path.Push);
        TakeOut(node, parent);
        Rebalance(path);
        return true;
    }

    /// <summary>
    /// Returns the nodes from the root down to the wanted one. Rotations can leave equal values on both sides of a node, so both are
    /// searched.
    /// </summary>
    private Stack<BinaryTreeNode<T>>? FindPath(T value, Func<BinaryTreeNode<T>, bool> isWanted)
    {
        var path = new Stack<BinaryTreeNode<T>>();
        return Descend(Root) ? path : null;

        bool Descend(BinaryTreeNode<T>? node)
        {
            if (node is null) return false;
            path.Push(node);
            if (isWanted(node)) return true;
            var side = value.CompareTo(node.Value);
            if ((side <= 0 && Descend(node.LeftChild)) || (side >= 0 && Descend(node.RightChild))) return true;
            path.Pop();
            return false;
        }
    }
}
