using System.Text;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// Stores what a player has edited but not saved. It is kept in the settings, which are written to the disk without stopping the game. If
/// the game is cut off, the edits are saved as files when the editor is next opened. If that fails, they stay in the settings until it
/// works.
/// </summary>
internal static class UnsavedEdits
{
    public const string CompanyKey = "UnsavedStartup";
    public const string RoomKey = "UnsavedLevel";

    /// <summary>
    /// The size of the largest edits that are stored. Files can't be larger either, and the settings must stay small enough to be read.
    /// </summary>
    private const int MaxBytes = 1 << 20;

    /// <summary>The keys of edits that couldn't be saved, and that the player has already been told about in this session.</summary>
    [PerRun] private static readonly HashSet<string> _toldOf = [];

    /// <summary>Stores edits, unless they are too large. The name is that of their file, or empty if they have none.</summary>
    public static void Keep(string key, string name, ReadOnlySpan<byte> text)
    {
        if (text.Length <= MaxBytes) PlayerPrefs.SetString(key, $"{name}\n{Encoding.UTF8.GetString(text)}");
    }

    public static void Forget(string key) => PlayerPrefs.DeleteKey(key);

    /// <summary>
    /// Deletes all settings except for edits. These are companies and rooms, which are not part of the player's progress.
    /// </summary>
    public static void DeleteAllOtherSettings()
    {
        var keys = FindAll(CompanyKey).Concat(FindAll(RoomKey));
        var edits = keys.ToDictionary(static key => key, static key => PlayerPrefs.GetString(key)!);
        PlayerPrefs.DeleteAll();
        foreach (var (key, kept) in edits) PlayerPrefs.SetString(key, kept);
    }

    /// <summary>
    /// Saves the edits from an earlier session that was cut off. If the disk refuses some, they are kept for the next time, and newer
    /// edits don't replace them. Returns true if the player must be told about that, which is only once per session.
    /// </summary>
    public static bool Rescue(string key, Rescuer trySave)
    {
        var edits = FindAll(key).ToDictionary(static kept => kept, static kept => PlayerPrefs.GetString(kept)!);
        foreach (var kept in edits.Keys) PlayerPrefs.DeleteKey(kept);
        var refused = edits.Where(edit => !TrySave(edit.Value, isLatest: edit.Key == key, trySave)).ToList();
        for (var i = 0; i < refused.Count; i++) PlayerPrefs.SetString(WaitingKey(key, i), refused[i].Value);
        return refused.Count > 0 && _toldOf.Add(key);
    }

    /// <summary>Returns a name that isn't taken yet, for work that must not replace another file. If needed, a number is added.</summary>
    public static string FindFreeName(string wanted, Predicate<string> isTaken)
    {
        const int lettersForNumber = 5;
        var name = wanted;
        for (var number = 2; isTaken(name); number++)
            name = $"{wanted[..Math.Min(wanted.Length, SafeFile.LongestName - lettersForNumber)]} {number}";
        return name;
    }

    private static bool TrySave(string kept, bool isLatest, Rescuer trySave)
    {
        var lineEnd = kept.IndexOf('\n');
        return lineEnd < 0 || trySave(kept[..lineEnd], Encoding.UTF8.GetBytes(kept[(lineEnd + 1)..]), isLatest);
    }

    private static string WaitingKey(string key, int index) => $"{key}.waiting-{index + 1}";

    /// <summary>Returns the keys under which edits are stored.</summary>
    private static IEnumerable<string> FindAll(string key)
    {
        if (PlayerPrefs.HasKey(key)) yield return key;
        for (var index = 0; PlayerPrefs.HasKey(WaitingKey(key, index)); index++) yield return WaitingKey(key, index);
    }

    /// <summary>
    /// Saves edits, and returns whether that worked. The name is that of their file, or empty. Only the latest edits can replace this
    /// file, because it may be newer than edits that were kept from before.
    /// </summary>
    public delegate bool Rescuer(string name, byte[] text, bool isLatest);
}
