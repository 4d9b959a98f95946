namespace CornerOffice.Engine;

/// <summary>Files of the player that must never be lost: a reader finds the old content or the new, nothing between.</summary>
public static class SafeFile
{
    /// <summary>Writes beside the file and then takes its place. Throws when the disk will not have it; the old file stays.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = path + ".new";
        using (var file = File.Create(draft))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(draft, path, overwrite: true);
    }

    /// <summary>Gives a file that cannot be read another name, so that a new one does not overwrite it. Answers that name.</summary>
    public static string KeepAside(string path)
    {
        for (var number = 1; ; number++)
        {
            var aside = $"{path}.unreadable-{number}";
            if (File.Exists(aside)) continue;
            File.Move(path, aside);
            return aside;
        }
    }
}
