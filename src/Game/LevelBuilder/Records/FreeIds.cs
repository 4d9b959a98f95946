namespace CornerOffice.LevelBuilder;

internal static class FreeIds
{
    /// <summary>The smallest number from 1 that none of the records has, so that the numbers of deleted ones are used again.</summary>
    public static int FirstFreeId<T>(this List<T> records, Func<T, int> idOf)
    {
        var taken = records.Select(idOf).ToHashSet();
        var id = 1;
        while (taken.Contains(id)) id++;
        return id;
    }
}
