using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace CornerOffice.Engine;

/// <summary>
/// Reads and writes files that the player must never lose. A reader finds either the old or the new content, never a mix.
/// </summary>
public static partial class SafeFile
{
    /// <summary>
    /// The greatest number of letters in a name. Even with three bytes for each letter and an extension, such a name fits every file
    /// system.
    /// </summary>
    public const int LongestName = 64;

    /// <summary>Returns whether a new file may have the name that a player has given it.</summary>
    public static bool IsValidName([NotNullWhen(true)] string? name) => IsOrdinaryName(name) && name.Length <= LongestName;

    /// <summary>
    /// Returns whether a file name, extension included, stays in its folder and stands for an ordinary file on every system. Existing
    /// files may have longer names than new ones.
    /// </summary>
    public static bool IsOrdinaryName([NotNullWhen(true)] string? name) =>
        !string.IsNullOrEmpty(name) && name[^1] != ' ' && name.Any(static letter => letter != '.') && name.All(IsValidInName)
        && !DeviceName().IsMatch(name);

    public static bool IsValidInName(char letter) => !char.IsControl(letter) && !"/\\<>:\"|?*".Contains(letter);

    /// <summary>
    /// Reads a file, or the one that a link leads to. Throws if the file is larger than the limit. Returns an empty array for pipes and
    /// devices, because opening a pipe would wait for another program.
    /// </summary>
    public static byte[] Read(string path, int maxBytes)
    {
        if (SizeOf(path) == 0) return [];
        using var file = File.OpenRead(path);
        if (file.Length > maxBytes) throw new IOException($"{path} has {file.Length} bytes; more than {maxBytes} are not read.");
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>Returns the size in bytes of a file, or of the one that a link leads to. Returns 0 for pipes and devices.</summary>
    public static long SizeOf(string path)
    {
        var target = File.ResolveLinkTarget(path, returnFinalTarget: true)?.FullName ?? path;
        return new FileInfo(target).Length;
    }

    /// <summary>
    /// Writes a new file and then puts it in the place of the old one. If the disk refuses it, this throws, and the old file stays. Set
    /// <paramref name="keepsOld"/> if the old file is damaged: it is then kept under another name.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> content, bool keepsOld = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = path + ".new";
        // A link or a pipe with the name of the new file must not be written to.
        File.Delete(draft);
        try
        {
            using (var file = new FileStream(draft, FileMode.CreateNew))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            if (keepsOld && File.Exists(path)) Replace(path, draft);
            else File.Move(draft, path, overwrite: true);
        }
        catch
        {
            // The unfinished file would keep a full disk full.
            File.Delete(draft);
            throw;
        }
    }

    /// <summary>
    /// Puts a new file in the place of a damaged one, which gets another name. If the game is killed meanwhile, there is still a file at
    /// the path. Otherwise the next start would begin with nothing.
    /// </summary>
    private static void Replace(string path, string draft)
    {
        var number = 1;
        while (File.Exists($"{path}.unreadable-{number}")) number++;
        var aside = $"{path}.unreadable-{number}";
        try
        {
            File.Replace(draft, path, aside);
        }
        catch (UnauthorizedAccessException)
        {
            // Only a file that the player may not even read can't be replaced like this. Nothing in it could be lost.
            File.Move(path, aside);
            File.Move(draft, path);
        }
        Log.Info($"The damaged {path} is kept as {aside}");
    }

    /// <summary>Windows takes these names for devices, whatever extension follows.</summary>
    [GeneratedRegex(@"^(CON|PRN|AUX|NUL|CONIN\$|CONOUT\$|(COM|LPT)[0-9¹²³]) *(\.|$)",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex DeviceName();
}
