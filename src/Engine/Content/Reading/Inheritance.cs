namespace CornerOffice.Engine;

/// <summary>How a piece of content changes what it inherits.</summary>
internal static class Inheritance
{
    private const string Axes = "xyzw";

    /// <summary>Maps merge key by key, <c>null</c> takes a key away, an empty value changes nothing, everything else replaces.</summary>
    public static ContentNode Merge(ContentNode below, ContentNode above)
    {
        if (above.IsEmpty) return below;
        if (above.Map is null) return above;
        if (below.Items is not null && above.Map.Keys.All(IsAxis)) return ChangeAxes(below.Items, above);
        if (below.Map is null) return above;

        var merged = new OrderedDictionary<string, ContentNode>(below.Map);
        foreach (var (key, value) in above.Map)
        {
            if (value.IsNull) merged.Remove(key);
            else merged[key] = merged.TryGetValue(key, out var old) ? Merge(old, value) : value;
        }
        return above.With(merged);
    }

    public static bool IsAxis(string key) => key.Length == 1 && Axes.Contains(key[0]);

    /// <summary><c>{ y: 3 }</c> changes one number of an inherited vector.</summary>
    private static ContentNode ChangeAxes(IReadOnlyList<ContentNode> numbers, ContentNode above)
    {
        var changed = numbers.ToList();
        foreach (var (key, value) in above.Map!)
        {
            var axis = Axes.IndexOf(key[0]);
            while (changed.Count <= axis) changed.Add(above.With("0"));
            changed[axis] = value;
        }
        return above.With(changed);
    }
}
