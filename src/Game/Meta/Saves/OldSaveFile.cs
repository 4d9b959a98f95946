using System.Text.Json;

namespace CornerOffice.Meta;

/// <summary>
/// Reads the saves of earlier versions. They hold the same records as today's save, but are written as JSON and followed by zero bytes.
/// An object may have a <c>$id</c>, or be a <c>$ref</c> to such an object. A list is an object with <c>$values</c>.
/// </summary>
internal sealed class OldSaveFile
{
    private readonly Dictionary<string, (object? Value, int Size)> _objectsById = [];

    /// <summary>Refuses a small file that would fill the memory by referring to one long list many times.</summary>
    private readonly UnfoldedSize _size = new();

    /// <summary>Reads a save. Returns null for an empty file.</summary>
    /// <exception cref="InvalidDataException">The file doesn't hold a valid save.</exception>
    public static MainGameData? Read(byte[] bytes)
    {
        var text = System.Text.Encoding.UTF8.GetString(bytes).TrimEnd('\0').TrimStart('\uFEFF');
        if (string.IsNullOrWhiteSpace(text)) return null;
        try
        {
            using var document = JsonDocument.Parse(text);
            var file = new NamedValues();
            file.Add("root", new OldSaveFile().ReadValue(document.RootElement));
            return file.GetRecord<MainGameData>("root");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new InvalidDataException(error.Message, error);
        }
    }

    private object? ReadValue(JsonElement json)
    {
        var value = ReadByKind(json);
        _size.Add(value is string text ? 1 + text.Length : 1);
        return value;
    }

    private object? ReadByKind(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.True or JsonValueKind.False => json.GetBoolean(),
        JsonValueKind.Number when json.TryGetInt32(out var whole) => whole,
        JsonValueKind.Number => json.GetDouble(),
        JsonValueKind.String => json.GetString(),
        JsonValueKind.Array => json.EnumerateArray().Select(ReadValue).ToList(),
        JsonValueKind.Object => ReadObject(json),
        _ => null,
    };

    private object? ReadObject(JsonElement json)
    {
        if (json.TryGetProperty("$ref", out var target))
        {
            var known = _objectsById.GetValueOrDefault(target.ToString());
            _size.Add(known.Size);
            return known.Value;
        }
        var sizeBefore = _size.Total;
        var read = json.TryGetProperty("$values", out var items) ? ReadValue(items) : ReadMembers(json);
        if (json.TryGetProperty("$id", out var id)) _objectsById[id.ToString()] = (read, _size.Total - sizeBefore);
        return read;
    }

    private NamedValues ReadMembers(JsonElement json)
    {
        var values = new NamedValues();
        foreach (var member in json.EnumerateObject())
        {
            _size.Add(member.Name.Length);
            if (!member.Name.StartsWith('$')) values.Add(member.Name, ReadValue(member.Value));
        }
        return values;
    }
}
