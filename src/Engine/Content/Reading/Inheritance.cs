namespace CornerOffice.Engine;

/// <summary>Merges a piece of content with what it inherits.</summary>
internal static class Inheritance
{
    private const string Axes = "xyzw";

    /// <summary>
    /// Returns the inherited value with the changes of <paramref name="above"/>. Maps are merged key by key, and <c>{ y: 3 }</c> changes
    /// only the y of a vector. <c>null</c> removes a key, and an empty value changes nothing. Everything else replaces the inherited
    /// value.
    /// </summary>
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

    /// <summary>Changes single numbers of an inherited vector: <c>{ y: 3 }</c> changes only its y.</summary>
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
