namespace CornerOffice.Framework;

/// <summary>A binary tree in which smaller and equal values are on the left of a node, and greater ones on its right.</summary>
public class BinarySearchTree<T> : BinaryTree<T> where T : IComparable<T>
{
    public BinarySearchTree() { }

    public BinarySearchTree(T root) : base(root) { }

    public BinarySearchTree(BinaryTreeNode<T> root) : base(root) { }

    public bool IsValidTree => CheckValidity();

    public override void Add(T item)
    {
        if (Root is not { } at)
        {
            Root = new(item);
            return;
        }
        while (Next(at, item) is { } next) at = next;
        if (item.CompareTo(at.Value) <= 0) at.LeftChild = new(item);
        else at.RightChild = new(item);
    }

    public void Insert(T item) => Add(item);
    public override bool Contains(T item) => Find(item) is not null;

    public override bool Remove(T item)
    {
        BinaryTreeNode<T>? parent = null;
        for (var at = Root; at is not null; at = Next(at, item))
        {
            if (Holds(at, item))
            {
                RemoveNode(at, parent);
                return true;
            }
            parent = at;
        }
        return false;
    }

    /// <summary>Returns the highest node with this value.</summary>
    public virtual BinaryTreeNode<T>? Find(T item)
    {
        var at = Root;
        while (at is not null && !Holds(at, item)) at = Next(at, item);
        return at;
    }

    /// <summary>Builds the tree anew. Call this after values or links were changed by hand.</summary>
    public virtual void Validate() => Rebuild(new BinarySearchTree<T>());

    /// <summary>Returns whether every child is on the correct side of its parent.</summary>
    public virtual bool CheckValidity() => GetNodesBreadthFirst().All(node =>
        (node.LeftChild is not { } left || left.Value.CompareTo(node.Value) <= 0) &&
        (node.RightChild is not { } right || right.Value.CompareTo(node.Value) > 0));

    private protected void Rebuild(BinarySearchTree<T> tree)
    {
        tree.AddRange(GetValuesBreadthFirst());
        Root = tree.Root;
    }

    private protected static BinaryTreeNode<T>? Next(BinaryTreeNode<T> node, T item) =>
        item.CompareTo(node.Value) <= 0 ? node.LeftChild : node.RightChild;
}
