using System.Text;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// What a player edits and has not saved. It lies among the settings, which reach the disk without holding up the game. If the game
/// is cut off, the next one saves these edits, as closing the window does.
/// </summary>
internal static class UnsavedEdits
{
    public const string CompanyKey = "UnsavedStartup";
    public const string RoomKey = "UnsavedLevel";

    /// <summary>No file may be larger, and the settings must stay small enough to be read.</summary>
    private const int MostBytes = 1 << 20;

    /// <summary>The name is that of the edits' file, if they have one.</summary>
    public static void Keep(string key, string name, ReadOnlySpan<byte> text)
    {
        if (text.Length <= MostBytes) PlayerPrefs.SetString(key, $"{name}\n{Encoding.UTF8.GetString(text)}");
    }

    public static void Forget(string key) => PlayerPrefs.DeleteKey(key);

    /// <summary>Companies and rooms are no progress.</summary>
    public static void DeleteAllOtherSettings()
    {
        string[] keys = [CompanyKey, RoomKey];
        var edits = keys.Where(PlayerPrefs.HasKey).ToDictionary(static key => key, static key => PlayerPrefs.GetString(key)!);
        PlayerPrefs.DeleteAll();
        foreach (var (key, kept) in edits) PlayerPrefs.SetString(key, kept);
    }

    /// <summary>False where nothing was cut off.</summary>
    public static bool TryFind(string key, out string name, out byte[] text)
    {
        var kept = PlayerPrefs.GetString(key)!;
        var lineEnd = kept.IndexOf('\n');
        name = lineEnd < 0 ? "" : kept[..lineEnd];
        text = Encoding.UTF8.GetBytes(kept[(lineEnd + 1)..]);
        return lineEnd >= 0;
    }
}
