using System.Text.Json;
using System.Text.RegularExpressions;

namespace CornerOffice.Engine;

/// <summary>What a file of preferences says, as far as it can be read.</summary>
internal sealed partial class StoredPreferences
{
    /// <summary>The longest career leaves some thousands. Large plans lie there too while the disk has no room for their files.</summary>
    private const int MostBytes = 1 << 26;

    private StoredPreferences(string path)
    {
        Exists = File.Exists(path);
        if (!Exists) return;
        try
        {
            // An editor may have put a byte-order mark before it.
            using var text = new StreamReader(new MemoryStream(SafeFile.Read(path, MostBytes)));
            Read(text.ReadToEnd());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be opened. {error.Message}");
        }
    }

    public Dictionary<string, string> Values { get; } = [];

    /// <summary>Also for what is no ordinary file.</summary>
    public bool Exists { get; }

    /// <summary>Every entry could be read.</summary>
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

    /// <summary>A letter that no text can have was another one before the damage: its place is kept.</summary>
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

    /// <summary>A long text without its end still says something. A number would be another one.</summary>
    [GeneratedRegex("""
        "(?<key>(?>(?:[^"\\]+|\\.)*))"\s*:\s*"(?<value>(?>(?:[^"\\]+|\\.)*))(?:"|(?<=[^"]{50})\z)
        """, RegexOptions.Singleline)]
    private static partial Regex ReadableEntry();
}
