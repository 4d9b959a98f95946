namespace CornerOffice.Engine;

/// <summary>Creates objects from their outlines. The objects are in no scene, and their components don't run.</summary>
internal sealed class ObjectMaker(Mistakes mistakes)
{
    /// <summary>
    /// Returns the object with its children and components. Adds the components to a list, because their values are filled in only when
    /// everything that they may refer to exists.
    /// </summary>
    public GameObject Make(ObjectOutline outline, List<(Component component, ContentNode node, ObjectOutline on)> parts)
    {
        var made = outline.Made = new GameObject(outline.Name, null);
        if (outline.Parent is { } parent) made.Transform.HangQuietly(parent.Made.Transform);

        made.Layer = LayerOf(outline);
        if (Value(outline, "tag", typeof(string)) is string tag) made.Tag = tag;
        if (Value(outline, "active", typeof(bool)) is false) made.SetActive(false);
        AddComponents(outline, parts);
        SetPlace(outline);

        foreach (var child in outline.Children) Make(child, parts);
        return made;
    }

    private void AddComponents(ObjectOutline outline, List<(Component component, ContentNode node, ObjectOutline on)> parts)
    {
        foreach (var (word, node) in outline.Components)
        {
            if (!ContentTypes.Components.TryGetValue(word, out var type))
            {
                mistakes.Add(node, $"no component is called {word}", word, ContentTypes.Components.Keys);
                continue;
            }
            // A list creates several components of one class, such as two joints on a body.
            foreach (var one in node.Items ?? [node])
            {
                var component = (Component)Activator.CreateInstance(type)!;
                outline.Made.Attach(component);
                parts.Add((component, one, outline));
            }
        }
    }

    private void SetPlace(ObjectOutline outline)
    {
        var position = Value(outline, "at", typeof(Vector3)) as Vector3? ?? Vector3.Zero;
        var rotation = Value(outline, "rotation", typeof(Quaternion)) as Quaternion? ?? Quaternion.Identity;
        outline.Made.Transform.SetLocalQuietly(position, rotation, ScaleOf(outline));
    }

    private Vector3 ScaleOf(ObjectOutline outline)
    {
        if (!outline.Properties.TryGetValue("scale", out var node)) return Vector3.One;
        if (SimpleValues.Read(typeof(float), node) is float all) return new(all, all, all);
        return Value(outline, "scale", typeof(Vector3)) as Vector3? ?? Vector3.One;
    }

    /// <summary>
    /// Returns the object's layer. If none is written, that is its parent's layer. A nested template ignores its parent, so that it has
    /// the same layer wherever it is used.
    /// </summary>
    private int LayerOf(ObjectOutline outline)
    {
        if (!outline.Properties.TryGetValue("layer", out var node))
            return outline.IsNested || outline.Parent is null ? 0 : outline.Parent.Made.Layer;

        var layer = Layers.Find(node.ToString());
        if (layer >= 0) return layer;
        mistakes.Add(node, $"no layer is called {node}", node.ToString(), Layers.Names);
        return 0;
    }

    private object? Value(ObjectOutline outline, string key, Type type)
    {
        if (!outline.Properties.TryGetValue(key, out var node)) return null;
        var value = SimpleValues.Read(type, node);
        if (value is null) mistakes.Add(node, $"`{node}` should be {SimpleValues.ExpectedFor(type)}");
        return value;
    }
}
