namespace CornerOffice.Engine;

/// <summary>Finds the objects, components and templates that are named in content files.</summary>
internal sealed class ReferenceReader(ContentLibrary library)
{
    private readonly Mistakes _mistakes = library.Mistakes;

    /// <summary>Whether values of a type are objects or components. An interface stands for any component that implements it.</summary>
    public static bool IsObject(Type type)
    {
        if (type.IsInterface) return !typeof(IEnumerable).IsAssignableFrom(type);
        return type == typeof(GameObject) || typeof(Component).IsAssignableFrom(type);
    }

    /// <summary>
    /// Returns the object with the given name that is nearest to <paramref name="on"/>, or else the template with that name. If the type
    /// is a component's, returns that component of the object.
    /// </summary>
    public object? Find(Type type, ContentNode name, ObjectOutline? on)
    {
        var found = FindNearest(name.ToString(), on);
        if (found.Count > 1)
        {
            _mistakes.Add(name, $"{name} can mean {string.Join(" and ", found.Select(other => other.Path))}: write more of the path");
            return null;
        }
        if (found.Count == 1) return PartOf(found[0], type, name);
        if (library.FindTemplate(name.ToString()) is { } template) return Checked(ContentLibrary.FindPart(template, type), type, name);
        _mistakes.Add(name, $"no object or template is called {name}", name.ToString(), NamesAround(on));
        return null;
    }

    /// <summary>
    /// Returns all objects that a name stands for. The name of a row, for example, stands for several (see
    /// <see cref="ObjectOutline.Row"/>). If the type is a component's, returns that component of each.
    /// </summary>
    public IEnumerable<object> FindAll(Type type, ContentNode name, ObjectOutline? on)
    {
        var found = on?.FindNearest(name.ToString()) ?? [];
        if (found.Count < 2) return Find(type, name, on) is { } one ? [one] : [];
        return found.Select(other => PartOf(other, type, name)).OfType<object>();
    }

    /// <summary>
    /// Returns the object for a required field that the file doesn't set. It is the object with the field's name: <c>_leftArm</c> gets
    /// the object LeftArm.
    /// </summary>
    public object? FindByFieldName(ContentField field, ContentNode node, ObjectOutline? on)
    {
        var name = char.ToUpperInvariant(field.Key[0]) + field.Key[1..];
        if (IsObject(field.Type) && !field.IsTemplate && FindNearest(name, on) is [var found]) return PartOf(found, field.Type, node);
        _mistakes.Add(node, $"{on?.Path ?? "this"} needs its `{field.Key}`");
        return null;
    }

    /// <summary>Returns the nearest objects with the given name. If there are several, only those highest in the tree.</summary>
    private static List<ObjectOutline> FindNearest(string name, ObjectOutline? on)
    {
        var found = on?.FindNearest(name) ?? [];
        if (found.Count < 2) return found;
        var least = found.Min(other => other.Depth);
        return found.FindAll(other => other.Depth == least);
    }

    private object? PartOf(ObjectOutline found, Type type, ContentNode name) =>
        type == typeof(GameObject) ? found.Made : Checked(found.Made.GetComponent(type), type, name);

    private object? Checked(object? part, Type type, ContentNode name)
    {
        if (part is null) _mistakes.Add(name, $"{name} has no {type.Name}");
        return part;
    }

    private IEnumerable<string> NamesAround(ObjectOutline? on) =>
        (on?.Root.Tree.Select(other => other.Name) ?? []).Concat(library.Templates);
}
