namespace CornerOffice.Engine;

/// <summary>Copies trees of objects, whole scenes, and data assets.</summary>
internal static class Copies
{
    /// <summary>
    /// Returns a copy of an object, a component with its object, or a data asset. A copied object is active only if the original is.
    /// Without a position, it is where the original is or, below a parent, at the same local position.
    /// </summary>
    public static T Make<T>(T original, Transform? parent, Vector3? position, Quaternion? rotation) where T : EngineObject
    {
        if (original == null) throw new ArgumentException("What is to be copied is missing or destroyed");

        var copies = MadeCopies.Rent();
        try
        {
            if (original is DataAsset asset) return (T)(EngineObject)CopyAsset(asset, copies);

            var tree = original as GameObject ?? ((Component)(EngineObject)original).GameObject;
            var copy = CopyTree(tree, copies);
            copies.FillAll();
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

    /// <summary>
    /// Fills a scene with copies of all children of an object that stands for the scene. The object itself is copied only if it has
    /// components, which then apply to the whole scene.
    /// </summary>
    public static void MakeScene(GameObject content, Scene scene)
    {
        var copies = MadeCopies.Rent();
        try
        {
            var roots = new List<GameObject>();
            if (content.Components.Count > 1) roots.Add(CopyObject(content, copies));
            foreach (var child in content.Transform.Children) roots.Add(CopyTree(child.GameObject, copies));
            copies.FillAll();
            foreach (var root in roots) root.MoveToScene(scene);
            Lifecycle.Refresh([.. roots]);
        }
        finally
        {
            copies.Return();
        }
    }

    /// <summary>Returns a copy of an object with its children. It is in no scene yet, and its values are not filled in.</summary>
    private static GameObject CopyTree(GameObject original, MadeCopies copies)
    {
        var copy = CopyObject(original, copies);
        foreach (var child in original.Transform.Children)
            CopyTree(child.GameObject, copies).Transform.HangQuietly(copy.Transform);
        return copy;
    }

    private static GameObject CopyObject(GameObject original, MadeCopies copies)
    {
        var from = original.Transform;
        var transform = (Transform)copies.CreateLike(from);
        transform.SetLocalQuietly(from.LocalPosition, from.LocalRotation, from.LocalScale);

        var copy = new GameObject(original.Name, null, transform) { Tag = original.Tag, Layer = original.Layer };
        copy.SetActive(original.ActiveSelf);
        copies.Add(original, copy);
        foreach (var component in original.Components)
            if (!ReferenceEquals(component, from)) copy.Attach((Component)copies.CreateLike(component));
        return copy;
    }

    private static void Place(GameObject copy, Transform original, Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var transform = copy.Transform;
        if (parent is not null) transform.HangQuietly(parent);
        else if (original.Parent is not null) transform.SetLocalQuietly(original.Position, original.Rotation, original.LossyScale);

        if (position is { } at) transform.SetPositionAndRotation(at, rotation ?? Quaternion.Identity);
        copy.MoveToScene(parent is null ? Scenes.Active : parent.GameObject.Scene);
    }

    private static DataAsset CopyAsset(DataAsset original, MadeCopies copies)
    {
        var copy = (DataAsset)copies.CreateLike(original);
        copy.Name = original.Name;
        copies.FillAll();
        copy.CallEnable();
        return copy;
    }
}
