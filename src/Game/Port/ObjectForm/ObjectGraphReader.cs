using System.Buffers.Binary;
using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace CornerOffice.Port;

/// <summary>
/// Reads a stream that .NET's BinaryFormatter could have written ([MS-NRBF]) into named values. It never creates the classes that the
/// stream names, and it throws <see cref="InvalidDataException"/> for anything that is wrong with the bytes.
/// </summary>
internal sealed class ObjectGraphReader
{
    private const int DeepestNesting = 16;

    /// <summary>How many objects are looked for in a damaged stream. The largest save has a few hundred.</summary>
    private const int MaxObjects = 5000;

    private readonly Dictionary<SerializationRecordId, (object Value, int Size)> _read = [];
    private readonly UnfoldedSize _size = new();

    /// <summary>All records of a damaged stream, because the list that leads to them may be lost. Null for a whole stream.</summary>
    private readonly IReadOnlyDictionary<SerializationRecordId, SerializationRecord>? _damaged;

    private ObjectGraphReader(IReadOnlyDictionary<SerializationRecordId, SerializationRecord>? damaged = null) => _damaged = damaged;

    /// <summary>Reads the stream at the start of the bytes. Other bytes may follow it.</summary>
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

    /// <summary>
    /// Reads what is left of a damaged stream: its records up to the damage. If these can't be read, the end is moved back, record by
    /// record, until the rest can be read.
    /// </summary>
    public static NamedValues ReadDamaged(byte[] bytes)
    {
        var tries = 0;
        for (var end = bytes.Length; end > 0 && tries < MaxObjects; end--)
        {
            if (end < bytes.Length && !BeginsRecord(bytes.AsSpan(end))) continue;
            tries++;
            try
            {
                using var stream = new MemoryStream([.. bytes.AsSpan(0, end), (byte)StreamRecord.MessageEnd]);
                var root = NrbfDecoder.Decode(stream, out var records);
                return new ObjectGraphReader(records).Read(root, depth: 0) as NamedValues ?? throw new InvalidDataException();
            }
            catch (Exception error) when (IsFault(error))
            {
                // The damage is before this record.
            }
        }
        throw new InvalidDataException("Nothing of the stream can be read.");
    }

    private static bool IsFault(Exception error) => error is InvalidDataException or SerializationException or NotSupportedException
        or IOException or ArgumentException or KeyNotFoundException or InvalidOperationException or InvalidCastException;

    /// <summary>Returns whether these bytes could be the beginning of a record that objects refer to.</summary>
    private static bool BeginsRecord(ReadOnlySpan<byte> bytes) =>
        (StreamRecord)bytes[0] is StreamRecord.SystemClassWithMembersAndTypes or StreamRecord.ClassWithMembersAndTypes
            or StreamRecord.Array or StreamRecord.ArraySinglePrimitive or StreamRecord.ArraySingleString
        && bytes.Length > sizeof(int) && BinaryPrimitives.ReadInt32LittleEndian(bytes[1..]) is > 0 and < MaxObjects;

    /// <summary>Reads a value. Records that contain each other in a circle end with an error, because they are too deep.</summary>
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
            members.Add(name, ReadMember(instance, name, depth));
        }
        if (SaveClasses.IsList(className)) return members.GetItems("_items", members.GetInt("_size"));
        if (!SaveClasses.IsMap(className)) return members;

        var map = new NamedValues(className);
        foreach (var entry in members.GetList<NamedValues>("KeyValuePairs") ?? [])
            map.Add(entry.GetText("key") ?? "", entry.GetInt("value"));
        return map;
    }

    private object? ReadMember(ClassRecord instance, string name, int depth)
    {
        try
        {
            return Read(instance.GetRawValue(name), depth + 1);
        }
        catch (Exception error) when (_damaged is not null && IsFault(error))
        {
            return null;
        }
    }

    /// <summary>
    /// Reads the items of a list. A few bytes can stand for any number of empty items, so their number is checked before an array is
    /// created.
    /// </summary>
    private List<object?> ReadItems(SerializationRecord record, int depth)
    {
        if (record is not ArrayRecord { Rank: 1 } row) throw new InvalidDataException("An array is not a plain row.");
        _size.Add(row.Lengths[0]);
        IEnumerable items = row switch
        {
            SZArrayRecord<int> numbers => numbers.GetArray(),
            SZArrayRecord<string> texts => texts.GetArray(),
            SZArrayRecord<SerializationRecord> records => GetRecords(records),
            _ => throw new InvalidDataException("An array holds what does not belong in a save."),
        };
        return [.. items.Cast<object?>().Select(item => Read(item, depth + 1))];
    }

    /// <summary>
    /// Returns the records of a list. If some are lost in a damaged stream, returns all remaining records of their class. These belong to
    /// the list, because a save has only one list of levels and one of companies.
    /// </summary>
    private IEnumerable<SerializationRecord?> GetRecords(SZArrayRecord<SerializationRecord> list)
    {
        try
        {
            return list.GetArray();
        }
        catch (Exception error) when (_damaged is not null && IsFault(error))
        {
            var itemName = list.TypeName.GetElementType().FullName;
            return _damaged.Values.OfType<ClassRecord>().Where(record => record.TypeName.FullName == itemName);
        }
    }
}
