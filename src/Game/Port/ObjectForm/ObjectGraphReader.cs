using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace CornerOffice.Port;

/// <summary>
/// Reads an [MS-NRBF] stream into named values. No object that the stream names is made, and whatever is wrong with the bytes
/// is an <see cref="InvalidDataException"/>.
/// </summary>
internal sealed class ObjectGraphReader
{
    private const int DeepestNesting = 16;

    private readonly Dictionary<SerializationRecordId, (object Value, int Size)> _read = [];
    private readonly UnfoldedSize _size = new();

    /// <summary>The stream may end before the bytes do.</summary>
    public static NamedValues Read(byte[] bytes, out int streamLength)
    {
        try
        {
            using var stream = new MemoryStream(bytes);
            var root = NrbfDecoder.Decode(stream, leaveOpen: true);
            streamLength = (int)stream.Position;
            return new ObjectGraphReader().Read(root, depth: 0) as NamedValues ?? throw new InvalidDataException("The root is no record.");
        }
        catch (Exception error) when (error is SerializationException or NotSupportedException or IOException or ArgumentException)
        {
            throw new InvalidDataException("The stream is cut short or garbled.", error);
        }
    }

    /// <summary>A cycle ends as too deep.</summary>
    private object? Read(object? value, int depth)
    {
        if (depth == DeepestNesting) throw new InvalidDataException("Objects are nested too deep.");
        if (value is PrimitiveTypeRecord primitive) value = primitive.Value;
        _size.Add(value is string text ? 1 + text.Length : 1);
        if (value is not SerializationRecord record) return value;
        if (_read.TryGetValue(record.Id, out var known))
        {
            _size.Add(known.Size);
            return known.Value;
        }
        var sizeBefore = _size.Total;
        var read = record is ClassRecord instance ? ReadClass(instance, depth) : ReadItems(record, depth);
        _read[record.Id] = (read, _size.Total - sizeBefore);
        return read;
    }

    private object ReadClass(ClassRecord instance, int depth)
    {
        var className = SaveClasses.Bare(instance.TypeName.FullName);
        if (!SaveClasses.IsKnown(className)) throw new InvalidDataException("A class does not belong in a save.");
        var members = new NamedValues(className);
        foreach (var name in instance.MemberNames)
        {
            _size.Add(name.Length);
            members.Add(name, Read(instance.GetRawValue(name), depth + 1));
        }
        if (SaveClasses.IsList(className)) return members.GetItems("_items", members.GetInt("_size"));
        if (!SaveClasses.IsMap(className)) return members;

        var map = new NamedValues(className);
        foreach (var entry in members.GetList<NamedValues>("KeyValuePairs") ?? [])
            map.Add(entry.GetText("key") ?? "", entry.GetInt("value"));
        return map;
    }

    /// <summary>A few bytes can stand for any number of empty items, so the length is counted before there is an array.</summary>
    private List<object?> ReadItems(SerializationRecord record, int depth)
    {
        if (record is not ArrayRecord { Rank: 1 } row) throw new InvalidDataException("An array is not a plain row.");
        _size.Add(row.Lengths[0]);
        IEnumerable items = row switch
        {
            SZArrayRecord<int> numbers => numbers.GetArray(),
            SZArrayRecord<string> texts => texts.GetArray(),
            SZArrayRecord<SerializationRecord> records => records.GetArray(),
            _ => throw new InvalidDataException("An array holds what does not belong in a save."),
        };
        return [.. items.Cast<object?>().Select(item => Read(item, depth + 1))];
    }
}
