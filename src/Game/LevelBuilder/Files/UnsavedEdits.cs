using System.Text;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// What a player edits and has not saved. It lies among the settings, which reach the disk without holding up the game. If the game
/// is cut off, the next one saves these edits, as closing the window does; they wait there until the disk takes them.
/// </summary>
internal static class UnsavedEdits
{
    public const string CompanyKey = "UnsavedStartup";
    public const string RoomKey = "UnsavedLevel";

    /// <summary>No file may be larger, and the settings must stay small enough to be read.</summary>
    private const int MostBytes = 1 << 20;

    /// <summary>The keys of edits that wait, as the player has been told since the game started.</summary>
    [PerRun] private static readonly HashSet<string> _toldOf = [];

    /// <summary>The name is that of the edits' file, if they have one.</summary>
    public static void Keep(string key, string name, ReadOnlySpan<byte> text)
    {
        if (text.Length <= MostBytes) PlayerPrefs.SetString(key, $"{name}\n{Encoding.UTF8.GetString(text)}");
    }

    public static void Forget(string key) => PlayerPrefs.DeleteKey(key);

    /// <summary>Companies and rooms are no progress.</summary>
    public static void DeleteAllOtherSettings()
    {
        var keys = FindAll(CompanyKey).Concat(FindAll(RoomKey));
        var edits = keys.ToDictionary(static key => key, static key => PlayerPrefs.GetString(key)!);
        PlayerPrefs.DeleteAll();
        foreach (var (key, kept) in edits) PlayerPrefs.SetString(key, kept);
    }

    /// <summary>
    /// Hands over what was cut off, to be saved. What the disk refuses waits for the next time, and newer edits do not take its place.
    /// True when the player, who may come back often, is still to be told of that.
    /// </summary>
    public static bool Rescue(string key, Rescuer trySave)
    {
        var edits = FindAll(key).ToDictionary(static kept => kept, static kept => PlayerPrefs.GetString(kept)!);
        foreach (var kept in edits.Keys) PlayerPrefs.DeleteKey(kept);
        var refused = edits.Where(edit => !TrySave(edit.Value, isLatest: edit.Key == key, trySave)).ToList();
        for (var i = 0; i < refused.Count; i++) PlayerPrefs.SetString(WaitingKey(key, i), refused[i].Value);
        return refused.Count > 0 && _toldOf.Add(key);
    }

    /// <summary>For work that is saved beside other files.</summary>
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

    /// <summary>The keys under which edits lie.</summary>
    private static IEnumerable<string> FindAll(string key)
    {
        if (PlayerPrefs.HasKey(key)) yield return key;
        for (var index = 0; PlayerPrefs.HasKey(WaitingKey(key, index)); index++) yield return WaitingKey(key, index);
    }

    /// <summary>
    /// Saves edits whose file had that name, if any. Only the latest may take its place: others have waited, and it may be newer than they.
    /// </summary>
    public delegate bool Rescuer(string name, byte[] text, bool isLatest);
}
