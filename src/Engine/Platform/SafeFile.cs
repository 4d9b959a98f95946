using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace CornerOffice.Engine;

/// <summary>Files of the player that must never be lost: a reader finds the old content or the new, nothing between.</summary>
public static partial class SafeFile
{
    /// <summary>With an ending, a name of three-byte letters still fits every file system.</summary>
    public const int LongestName = 64;

    /// <summary>Whether a new file may have the name that a player gave it.</summary>
    public static bool IsValidName([NotNullWhen(true)] string? name) => IsOrdinaryName(name) && name.Length <= LongestName;

    /// <summary>
    /// Whether a name, with an ending behind it, stays in its folder and means the same ordinary file on every system. One that
    /// stands already may be longer than a new one.
    /// </summary>
    public static bool IsOrdinaryName([NotNullWhen(true)] string? name) =>
        !string.IsNullOrEmpty(name) && name[^1] != ' ' && name.Any(static letter => letter != '.') && name.All(IsValidInName)
        && !DeviceName().IsMatch(name);

    public static bool IsValidInName(char letter) => !char.IsControl(letter) && !"/\\<>:\"|?*".Contains(letter);

    /// <summary>
    /// Reads an ordinary file, or the one that a link leads to. Throws for one with more bytes than that, and answers nothing
    /// for what is no file: opening a pipe would wait for a program that writes into it.
    /// </summary>
    public static byte[] Read(string path, int mostBytes)
    {
        if (SizeOf(path) == 0) return [];
        using var file = File.OpenRead(path);
        if (file.Length > mostBytes) throw new IOException($"{path} has {file.Length} bytes; more than {mostBytes} are not read.");
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>In bytes, of the file itself and not of a link to it; 0 for pipes and devices.</summary>
    public static long SizeOf(string path)
    {
        var target = File.ResolveLinkTarget(path, returnFinalTarget: true)?.FullName ?? path;
        return new FileInfo(target).Length;
    }

    /// <summary>
    /// Writes beside the file and then takes its place. Throws when the disk will not have it; the old file stays. With
    /// <paramref name="keepsOld"/>, it stays in any case, under another name.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> content, bool keepsOld = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = path + ".new";
        // A link or a pipe that bears the draft's name must not be written to.
        File.Delete(draft);
        try
        {
            using (var file = new FileStream(draft, FileMode.CreateNew))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            if (keepsOld && File.Exists(path)) KeepAside(path);
            File.Move(draft, path, overwrite: true);
        }
        catch
        {
            // It would keep a full disk full.
            File.Delete(draft);
            throw;
        }
    }

    private static void KeepAside(string path)
    {
        for (var number = 1; ; number++)
        {
            var aside = $"{path}.unreadable-{number}";
            if (File.Exists(aside)) continue;
            File.Move(path, aside);
            Log.Info($"The damaged {path} is kept as {aside}");
            return;
        }
    }

    /// <summary>Windows takes these for devices, whatever ending follows.</summary>
    [GeneratedRegex(@"^(CON|PRN|AUX|NUL|CONIN\$|CONOUT\$|(COM|LPT)[0-9¹²³]) *(\.|$)",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex DeviceName();
}
