namespace CornerOffice.LevelBuilder;

internal static class FreeIds
{
    /// <summary>Returns the smallest number from 1 that no record has. So the numbers of deleted records are used again.</summary>
    public static int FirstFreeId<T>(this List<T> records, Func<T, int> idOf)
    {
        var taken = records.Select(idOf).ToHashSet();
        var id = 1;
        while (taken.Contains(id)) id++;
        return id;
    }
}
