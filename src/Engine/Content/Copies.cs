namespace CornerOffice.Engine;

/// <summary>Copies trees of objects, and data assets.</summary>
internal static class Copies
{
    /// <summary>Answers the copy of what was given, in its place and alive. Without a place it stands where the original does.</summary>
    public static T Make<T>(T original, Transform? parent, Vector3? position, Quaternion? rotation) where T : EngineObject
    {
        if (original == null) throw new ArgumentException("What is to be copied is missing or destroyed");

        var copies = Originals.Rent();
        try
        {
            if (original is DataAsset asset) return (T)(EngineObject)CopyAsset(asset, copies);

            var tree = original as GameObject ?? ((Component)(EngineObject)original).GameObject;
            var copy = CopyTree(tree, copies);
            var answer = copies.Follow(original);
            Place(copy, tree.Transform, parent, position, rotation);
            Lifecycle.Refresh(copy);
            return answer;
        }
        finally
        {
            copies.Return();
        }
    }

    /// <summary>A copy that stands outside all scenes and runs nothing yet.</summary>
    public static GameObject CopyTree(GameObject tree, Originals copies)
    {
        var copy = CopyObjects(tree, copies);
        copies.FillAll();
        return copy;
    }

    private static GameObject CopyObjects(GameObject original, Originals copies)
    {
        var transform = (Transform)copies.CreateLike(original.Transform);
        var copy = new GameObject(original.Name, null, transform) { Tag = original.Tag, Layer = original.Layer };
        copy.SetActive(original.ActiveSelf);
        copies.Add(original, copy);

        var from = original.Transform;
        transform.SetLocalQuietly(from.LocalPosition, from.LocalRotation, from.LocalScale);

        foreach (var component in original.Components)
            if (!ReferenceEquals(component, from)) copy.Attach((Component)copies.CreateLike(component));
        foreach (var child in from.Children)
            CopyObjects(child.GameObject, copies).Transform.HangQuietly(transform);
        return copy;
    }

    private static void Place(GameObject copy, Transform original, Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var transform = copy.Transform;
        if (parent is not null) transform.HangQuietly(parent);
        else if (original.Parent is not null) transform.SetLocalQuietly(original.Position, original.Rotation, original.LossyScale);

        if (position is { } at) transform.SetPoseQuietly(at, rotation ?? Quaternion.Identity);
        copy.MoveToScene(parent is null ? Scenes.Active : parent.GameObject.Scene);
    }

    private static DataAsset CopyAsset(DataAsset original, Originals copies)
    {
        var copy = (DataAsset)copies.CreateLike(original);
        copy.Name = original.Name;
        copies.FillAll();
        copy.CallLoad();
        copy.CallEnable();
        return copy;
    }
}
