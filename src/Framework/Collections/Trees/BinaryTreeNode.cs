namespace CornerOffice.Framework;

/// <summary>A value in a binary tree, with its children.</summary>
public class BinaryTreeNode<T>(T value)
{
    private T _value = value;
    private BinaryTreeNode<T>? _left;
    private BinaryTreeNode<T>? _right;

    public T Value { get => _value; set => _value = value; }
    public BinaryTreeNode<T>? LeftChild { get => _left; set => _left = value; }
    public BinaryTreeNode<T>? RightChild { get => _right; set => _right = value; }
    public bool HasLeftChild => _left is not null;
    public bool HasRightChild => _right is not null;
    public bool IsLeaf => !HasLeftChild && !HasRightChild;

    public int CountNodesBelow() => BreadthFirst().Count() - 1;

    public override string ToString()
    {
        var left = _left is null ? "" : $" - L: {_left.Value}";
        var right = _right is null ? "" : $" - R: {_right.Value}";
        return $"Node: {_value}{left}{right}";
    }

    /// <summary>Returns this node and all nodes below it, level by level.</summary>
    internal IEnumerable<BinaryTreeNode<T>> BreadthFirst()
    {
        var waiting = new Queue<BinaryTreeNode<T>>([this]);
        while (waiting.TryDequeue(out var node))
        {
            yield return node;
            if (node.LeftChild is { } left) waiting.Enqueue(left);
            if (node.RightChild is { } right) waiting.Enqueue(right);
        }
    }

    /// <summary>Returns this node and all nodes below it. Each node comes before its children, and left before right.</summary>
    internal IEnumerable<BinaryTreeNode<T>> DepthFirst()
    {
        var waiting = new Stack<BinaryTreeNode<T>>([this]);
        while (waiting.TryPop(out var node))
        {
            yield return node;
            if (node.RightChild is { } right) waiting.Push(right);
            if (node.LeftChild is { } left) waiting.Push(left);
        }
    }

    /// <summary>Returns this node and all nodes below it, from left to right.</summary>
    internal IEnumerable<BinaryTreeNode<T>> InOrder()
    {
        var waiting = new Stack<BinaryTreeNode<T>>();
        var at = this;
        while (at is not null || waiting.Count > 0)
        {
            for (; at is not null; at = at.LeftChild) waiting.Push(at);
            var node = waiting.Pop();
            yield return node;
            at = node.RightChild;
        }
    }
}
