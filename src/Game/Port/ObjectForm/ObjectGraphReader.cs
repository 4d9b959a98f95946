using System.Text;

namespace CornerOffice.Port;

/// <summary>
/// Reads an [MS-NRBF] stream into named values. It makes no object that the stream names, and trusts no length: whatever is
/// wrong with the bytes is an <see cref="InvalidDataException"/>.
/// </summary>
internal sealed class ObjectGraphReader(BinaryReader stream)
{
    private const int DeepestNesting = 16;

    /// <summary>A few bytes can stand for any number of empty items.</summary>
    private const int MostEmptyItems = 10_000;

    private sealed record Reference(int Id);
    private sealed record EmptyItems(int Count);
    private sealed record Layout(string ClassName, string[] MemberNames, StreamType[] MemberTypes);
    private sealed record Instance(Layout Layout, object?[] Members);

    private readonly Dictionary<int, object> _objects = [];
    private readonly Dictionary<object, (object Value, int Size)> _resolved = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<int, Layout> _layouts = [];
    private readonly UnfoldedSize _size = new();
    private int _emptyItems;

    private long BytesLeft => stream.BaseStream.Length - stream.BaseStream.Position;

    public static NamedValues Read(byte[] bytes)
    {
        using var stream = new BinaryReader(new MemoryStream(bytes));
        try
        {
            return new ObjectGraphReader(stream).ReadGraph();
        }
        catch (Exception error) when (error is EndOfStreamException or FormatException)
        {
            throw new InvalidDataException("The stream is cut short or garbled.", error);
        }
    }

    private NamedValues ReadGraph()
    {
        Require(ReadCode() == StreamRecord.Header, "There is no header");
        var rootId = stream.ReadInt32();
        stream.ReadInt32();
        Require(stream.ReadInt32() == 1 && stream.ReadInt32() == 0, "The version is unknown");
        for (var code = ReadCode(); code != StreamRecord.MessageEnd; code = ReadCode()) ReadRecord(code, depth: 0);
        return Resolve(new Reference(rootId), depth: 0) as NamedValues ?? throw Failure("The root is no record");
    }

    /// <summary>The first byte of the next record that is no library. Libraries are of no interest: classes are known by name.</summary>
    private StreamRecord ReadCode()
    {
        while (true)
        {
            var code = (StreamRecord)stream.ReadByte();
            if (code != StreamRecord.Library) return code;
            stream.ReadInt32();
            ReadText();
        }
    }

    private object? ReadRecord(StreamRecord code, int depth)
    {
        Require(depth < DeepestNesting, "Records are nested too deep");
        return code switch
        {
            StreamRecord.Null => null,
            StreamRecord.NullMultiple256 => new EmptyItems(stream.ReadByte()),
            StreamRecord.NullMultiple => new EmptyItems(stream.ReadInt32()),
            StreamRecord.MemberReference => new Reference(stream.ReadInt32()),
            StreamRecord.MemberPrimitiveTyped => ReadPrimitive((StreamPrimitive)stream.ReadByte()),
            _ => ReadObject(code, stream.ReadInt32(), depth),
        };
    }

    private object ReadObject(StreamRecord code, int id, int depth)
    {
        object read = code switch
        {
            StreamRecord.ObjectString => ReadText(),
            StreamRecord.ClassWithMembersAndTypes => ReadInstance(_layouts[id] = ReadLayout(hasLibrary: true), depth),
            StreamRecord.SystemClassWithMembersAndTypes => ReadInstance(_layouts[id] = ReadLayout(hasLibrary: false), depth),
            StreamRecord.ClassWithId =>
                ReadInstance(_layouts.GetValueOrDefault(stream.ReadInt32()) ?? throw Failure("No such class"), depth),
            StreamRecord.ArraySinglePrimitive => ReadItems(stream.ReadInt32(), ReadType(StreamKind.Primitive), depth),
            StreamRecord.ArraySingleString or StreamRecord.ArraySingleObject =>
                ReadItems(stream.ReadInt32(), new(StreamKind.Object), depth),
            StreamRecord.Array => ReadArray(depth),
            _ => throw Failure($"Record {code} is unknown"),
        };
        Require(_objects.TryAdd(id, read), "Two objects have one id");
        return read;
    }

    private Layout ReadLayout(bool hasLibrary)
    {
        var className = ReadClassName();
        var names = new string[WithinStream(stream.ReadInt32())];
        for (var i = 0; i < names.Length; i++) names[i] = ReadText();
        var kinds = Array.ConvertAll(names, _ => (StreamKind)stream.ReadByte());
        var types = Array.ConvertAll(kinds, ReadType);
        if (hasLibrary) stream.ReadInt32();
        return new(className, names, types);
    }

    private StreamType ReadType(StreamKind kind)
    {
        Require(Enum.IsDefined(kind), "A member is of no known kind");
        if (kind is StreamKind.Primitive or StreamKind.PrimitiveArray) return new(kind, (StreamPrimitive)stream.ReadByte());
        if (kind is StreamKind.SystemClass or StreamKind.Class) ReadClassName();
        if (kind is StreamKind.Class) stream.ReadInt32();
        return new(kind);
    }

    private string ReadClassName()
    {
        var name = SaveClasses.Bare(ReadText());
        if (name.EndsWith("[]", StringComparison.Ordinal)) name = name[..^2];
        Require(SaveClasses.IsKnown(name), "A class does not belong in a save");
        return name;
    }

    private Instance ReadInstance(Layout layout, int depth) =>
        new(layout, Array.ConvertAll(layout.MemberTypes, type => ReadValue(type, depth)));

    private List<object?> ReadArray(int depth)
    {
        Require(stream.ReadByte() == 0 && stream.ReadInt32() == 1, "An array is not a plain row");
        return ReadItems(stream.ReadInt32(), ReadType((StreamKind)stream.ReadByte()), depth);
    }

    /// <summary>The list grows with what is read, never to the length that the stream claims.</summary>
    private List<object?> ReadItems(int length, StreamType type, int depth)
    {
        var items = new List<object?>();
        while (items.Count < length)
        {
            var item = ReadValue(type, depth);
            if (item is not EmptyItems empty)
            {
                items.Add(item);
                continue;
            }
            Require(empty.Count > 0 && empty.Count <= MostEmptyItems - _emptyItems, "There are too many empty items");
            _emptyItems += empty.Count;
            items.AddRange(new object?[empty.Count]);
        }
        Require(items.Count == length, "An array is not of its length");
        return items;
    }

    private object? ReadValue(StreamType type, int depth) =>
        type.Kind == StreamKind.Primitive ? ReadPrimitive(type.Primitive) : ReadRecord(ReadCode(), depth + 1);

    private object ReadPrimitive(StreamPrimitive primitive) => primitive switch
    {
        StreamPrimitive.Boolean => stream.ReadBoolean(),
        StreamPrimitive.Int32 => stream.ReadInt32(),
        StreamPrimitive.Int64 => stream.ReadInt64(),
        StreamPrimitive.Single => stream.ReadSingle(),
        StreamPrimitive.Double => stream.ReadDouble(),
        _ => throw Failure($"Primitive {primitive} is unknown"),
    };

    private string ReadText() => Encoding.UTF8.GetString(stream.ReadBytes(WithinStream(stream.Read7BitEncodedInt())));

    private int WithinStream(int length) => length >= 0 && length <= BytesLeft ? length : throw Failure("A length leads beyond the end");

    /// <summary>Follows references, and turns instances into named values and lists. A cycle ends as too deep.</summary>
    private object? Resolve(object? value, int depth)
    {
        Require(depth < DeepestNesting, "Objects are nested too deep");
        if (value is Reference reference) value = _objects.GetValueOrDefault(reference.Id) ?? throw Failure("A reference leads nowhere");
        _size.Add(value is string text ? 1 + text.Length : 1);
        if (value is not (Instance or List<object?>)) return value;
        if (_resolved.TryGetValue(value, out var known))
        {
            _size.Add(known.Size);
            return known.Value;
        }
        var sizeBefore = _size.Total;
        var resolved = value is Instance instance
            ? ResolveInstance(instance, depth)
            : ((List<object?>)value).ConvertAll(item => Resolve(item, depth + 1));
        _resolved[value] = (resolved, _size.Total - sizeBefore);
        return resolved;
    }

    private object ResolveInstance(Instance instance, int depth)
    {
        var className = instance.Layout.ClassName;
        _size.Add(className.Length + instance.Layout.MemberNames.Sum(name => name.Length));
        var members = new NamedValues(className);
        foreach (var (name, member) in instance.Layout.MemberNames.Zip(instance.Members)) members.Add(name, Resolve(member, depth + 1));
        if (SaveClasses.IsList(className)) return members.GetItems("_items", members.GetInt("_size"));
        if (!SaveClasses.IsMap(className)) return members;

        var map = new NamedValues(className);
        foreach (var entry in members.GetList<NamedValues>("KeyValuePairs") ?? [])
            map.Add(entry.GetText("key") ?? "", entry.GetInt("value"));
        return map;
    }

    private static void Require(bool holds, string complaint)
    {
        if (!holds) throw Failure(complaint);
    }

    private static InvalidDataException Failure(string complaint) => new(complaint + ".");
}
