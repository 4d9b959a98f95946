using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// Reads what <see cref="LevelJsonWriter"/> writes. The types of the fields alone decide what is created, so a file can't create anything
/// else. Names that a record doesn't know are ignored.
/// </summary>
internal sealed class LevelJsonReader : StoredValues
{
    /// <summary>
    /// The objects of the file that have an <c>$id</c>. Elsewhere in the file, a <c>$ref</c> can stand for such an object.
    /// </summary>
    private readonly Dictionary<string, JsonElement> _numbered = [];
    private readonly Dictionary<(string Id, Type Type), object> _made = [];
    private JsonElement _record;

    /// <exception cref="JsonException">The text isn't JSON, is nested too deeply, or has a value of the wrong kind.</exception>
    public static T? Read<T>(ReadOnlySpan<byte> utf8) where T : class, ILevelRecord
    {
        // The file of a level is filled up with zeros, and can begin with a byte order mark.
        using var document = JsonDocument.Parse(Encoding.UTF8.GetString(utf8).Replace('\0', ' ').TrimStart('\ufeff'));
        try
        {
            var reader = new LevelJsonReader();
            reader.FindNumbered(document.RootElement);
            return (T?)reader.ReadValue(typeof(T), document.RootElement);
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException or KeyNotFoundException)
        {
            throw new JsonException(error.Message, error);
        }
    }

    public override void Exchange<T>(string name, ref T field)
    {
        if (_record.TryGetProperty(name, out var stored)) field = (T)ReadValue(typeof(T), stored)!;
    }

    private static string? IdOf(JsonElement element) => element.TryGetProperty("$id", out var id) ? id.GetString() : null;

    private static float ReadNamedFloat(string? name) => name switch
    {
        "NaN" => float.NaN,
        "Infinity" => float.PositiveInfinity,
        "-Infinity" => float.NegativeInfinity,
        _ => throw new JsonException("A text stands where a number should."),
    };

    private void FindNumbered(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Array)
            foreach (var item in element.EnumerateArray()) FindNumbered(item);
        if (element.ValueKind != JsonValueKind.Object) return;

        if (IdOf(element) is { } id) _numbered.TryAdd(id, element);
        foreach (var member in element.EnumerateObject()) FindNumbered(member.Value);
    }

    private object? ReadValue(Type type, JsonElement element)
    {
        if (type == typeof(int)) return element.GetInt32();
        if (type == typeof(bool)) return element.GetBoolean();
        if (type == typeof(float))
            return element.ValueKind == JsonValueKind.String ? ReadNamedFloat(element.GetString()) : element.GetSingle();
        if (type == typeof(string)) return element.GetString();
        if (type.IsEnum) return Enum.ToObject(type, element.GetInt32());
        if (element.ValueKind == JsonValueKind.Null) return null;
        if (element.ValueKind == JsonValueKind.Array && typeof(IList).IsAssignableFrom(type)) return ReadItems(type, element);
        if (!element.TryGetProperty("$ref", out var reference)) return ReadNumbered(type, element);

        var id = reference.GetString() ?? "";
        return _made.GetValueOrDefault((id, type)) ?? ReadNumbered(type, _numbered[id]);
    }

    private object ReadNumbered(Type type, JsonElement element)
    {
        var made = typeof(IList).IsAssignableFrom(type) ? ReadItems(type, element.GetProperty("$values")) : ReadRecord(type, element);
        if (IdOf(element) is { } id) _made.TryAdd((id, type), made);
        return made;
    }

    private object ReadRecord(Type type, JsonElement element)
    {
        if (element.TryGetProperty("$values", out _)) throw new JsonException("A list stands where a record should.");
        var record = (ILevelRecord)RuntimeHelpers.GetUninitializedObject(type);
        var outer = _record;
        _record = element;
        record.Exchange(this);
        _record = outer;
        return record;
    }

    private object ReadItems(Type type, JsonElement array)
    {
        var itemType = type.GetElementType() ?? type.GenericTypeArguments[0];
        var items = Array.CreateInstance(itemType, array.GetArrayLength());
        var index = 0;
        foreach (var item in array.EnumerateArray()) items.SetValue(ReadValue(itemType, item), index++);
        return type.IsArray ? items : Activator.CreateInstance(type, [items])!;
    }
}
