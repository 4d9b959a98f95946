using System.Text.Json;
using System.Text.RegularExpressions;

namespace CornerOffice.Engine;

/// <summary>The values in a file of preferences, as far as they can be read.</summary>
internal sealed partial class StoredPreferences
{
    /// <summary>
    /// The greatest size of the file. A player's progress takes only tens of kilobytes, but unsaved changes to custom games and to drawn
    /// rooms are also stored here until they are written to their own files.
    /// </summary>
    private const int MaxBytes = 1 << 26;

    private StoredPreferences(string path)
    {
        Exists = File.Exists(path);
        if (!Exists) return;
        try
        {
            // A text editor may have added a byte-order mark.
            using var text = new StreamReader(new MemoryStream(SafeFile.Read(path, MaxBytes)));
            Read(text.ReadToEnd());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be opened. {error.Message}");
        }
    }

    public Dictionary<string, string> Values { get; } = [];

    /// <summary>Whether there is a file at this path, even if it is a pipe or a device.</summary>
    public bool Exists { get; }

    /// <summary>Whether every entry could be read.</summary>
    public bool IsWhole { get; private set; }

    public static StoredPreferences ReadFrom(string path) => new(path);

    private void Read(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            foreach (var entry in document.RootElement.EnumerateObject()) Values[entry.Name] = entry.Value.ToString();
            IsWhole = true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            foreach (Match entry in ReadableEntry().Matches(text)) Values[Unquote(entry.Groups["key"])] = Unquote(entry.Groups["value"]);
        }
    }

    /// <summary>
    /// Returns the text between quotes. A control character can only come from damage. It is replaced by a mark, so that all other
    /// letters keep their positions.
    /// </summary>
    private static string Unquote(Group letters)
    {
        var text = string.Concat(letters.Value.Select(static letter => char.IsControl(letter) ? '\uFFFD' : letter));
        try
        {
            return JsonSerializer.Deserialize<string>($"\"{text}\"")!;
        }
        catch (JsonException)
        {
            return text;
        }
    }

    /// <summary>
    /// Matches an entry in a damaged file. All values are stored in quotes, even numbers. A value without its closing quote is only
    /// accepted if it has at least 50 letters. A shorter one may be a number that has lost digits.
    /// </summary>
    [GeneratedRegex("""
        "(?<key>(?>(?:[^"\\]+|\\.)*))"\s*:\s*"(?<value>(?>(?:[^"\\]+|\\.)*))(?:"|(?<=[^"]{50})\z)
        """, RegexOptions.Singleline)]
    private static partial Regex ReadableEntry();
}
