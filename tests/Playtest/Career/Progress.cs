namespace CornerOffice.Playtest;

/// <summary>
/// Describes a loaded save as text. The text is made from the save's properties, not from its file. So a comparison before and after a
/// restart finds values that were never stored.
/// </summary>
internal static class Progress
{
    public static Dictionary<string, string> Read() => new(Describe("Save", GameSaveDataController.Current));

    /// <summary>Returns the first difference between two descriptions; null if they are the same.</summary>
    public static string? FindDifference(Dictionary<string, string> before, Dictionary<string, string> after) => before.Keys
        .Union(after.Keys)
        .Where(key => before.GetValueOrDefault(key) != after.GetValueOrDefault(key))
        .Select(key => $"{key} was {before.GetValueOrDefault(key, "absent")} and is {after.GetValueOrDefault(key, "absent")}")
        .FirstOrDefault();

    private static IEnumerable<KeyValuePair<string, string>> Describe(string path, object? value) => value switch
    {
        DataAsset asset => [new(path, asset.Name)],
        ISaveRecord record => record.GetType().GetProperties().SelectMany(part => Describe($"{path}.{part.Name}", part.GetValue(record))),
        IDictionary map => map.Keys.Cast<DataAsset>().SelectMany(key => Describe($"{path}[{key.Name}]", map[key])),
        IList list => list.Cast<object>().SelectMany((item, index) => Describe($"{path}[{index}]", item)),
        _ => [new(path, $"{value}")],
    };
}
