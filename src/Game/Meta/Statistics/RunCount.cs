namespace CornerOffice.Meta;

/// <summary>How often each mode was begun. The count lies beside the main save, and goes when the player deletes all progress.</summary>
public static class RunCount
{
    /// <summary>Returns 0 for a mode that was never begun, and without a mode.</summary>
    public static int Of(LevelInfo? mode) => mode is null ? 0 : Math.Max(PlayerPrefs.GetInt(KeyOf(mode)), 0);

    public static void Set(LevelInfo mode, int count) => PlayerPrefs.SetInt(KeyOf(mode), count);

    private static string KeyOf(LevelInfo mode) => $"RunsBegun {mode.Name}";
}
