namespace CornerOffice.Meta;

/// <summary>
/// How often each tower mode was begun. The count is stored beside the main save, and is deleted with all other progress.
/// </summary>
public static class RunCount
{
    public static int Of(LevelInfo mode) => Math.Max(PlayerPrefs.GetInt(KeyOf(mode)), 0);

    public static void Set(LevelInfo mode, int count) => PlayerPrefs.SetInt(KeyOf(mode), count);

    private static string KeyOf(LevelInfo mode) => $"RunsBegun {mode.Name}";
}
