/*
 * Turns a record into bytes breadth-first. Write creates the buffer, and WriteGraph writes the
 * header and then works through a queue, to which WriteValue adds each object that it meets for
 * the first time. MembersOf decides what an object contains, and TypeOf how it is declared; both
 * must agree with WriteValue, because a reader learns from the declared types how many bytes to
 * expect. The identifiers, the queue and the counter are shared by these steps, so one instance
 * can write just one graph.
 */
namespace CornerOffice.Port;

/// <summary>
/// Writes a record and everything in it in the format of .NET's BinaryFormatter ([MS-NRBF]), followed by a checksum. A list or record to
/// which several others refer is written only once.
/// </summary>
internal sealed class ObjectGraphWriter(BinaryWriter stream)
{
    private const int RootId = 1;
    private const int LibraryId = 2;

    /// <summary>
    /// Objects are compared by reference: two lists with equal items get two identifiers, while one
    /// list that is reached twice keeps its first.
    /// </summary>
    private readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<object> _unwritten = [];
    /// <summary>
    /// The root and the library use 1 and 2, so the next identifier given out is 3.
    /// </summary>
    private int _lastId = LibraryId;

    public static byte[] Write(ISaveRecord root)
    {
        using var bytes = new MemoryStream();
        using var stream = new BinaryWriter(bytes);
        new ObjectGraphWriter(stream).WriteGraph(root);
        // The argument is evaluated before anything is written, so the checksum covers the stream
        // up to and including MessageEnd, but not itself.
        stream.Write(StreamChecksum.Of(bytes.ToArray()));
        return bytes.ToArray();
    }

    private void WriteGraph(ISaveRecord root)
    {
        Begin(StreamRecord.Header, RootId);
        foreach (var headerIdAndVersion in (ReadOnlySpan<int>)[-1, 1, 0]) stream.Write(headerIdAndVersion);
        Begin(StreamRecord.Library, LibraryId);
        stream.Write(SaveClasses.Library);

        // The root is registered before its members are written, so that a member pointing back to
        // it becomes a reference instead of a second copy.
        _ids[root] = RootId;
        _unwritten.Enqueue(root);
        // Writing an object can add others to the queue. The loop ends when the last one has
        // brought nothing new, even if objects refer to each other in a circle.
        while (_unwritten.TryDequeue(out var next))
        {
            if (next is Array array) WriteArray(array);
            else WriteClass(next, _ids[next]);
        }
        stream.Write((byte)StreamRecord.MessageEnd);
    }

    private void WriteClass(object value, int id)
    {
        var members = MembersOf(value).All.ToList();
        // Types are taken from the current values, not from declarations. A null member is
        // therefore declared as Object, which matches the Null record that WriteValue writes for
        // it.
        var types = members.ConvertAll(member => TypeOf(member.Value?.GetType()));
        var isRecord = value is ISaveRecord;
        Begin(isRecord ? StreamRecord.ClassWithMembersAndTypes : StreamRecord.SystemClassWithMembersAndTypes, id);
        stream.Write(TypeOf(value.GetType()).ClassName);
        stream.Write(members.Count);
        // Names, kinds, details and values follow in separate passes over the same order, because
        // a reader matches them by position.
        foreach (var member in members) stream.Write(member.Key);
        foreach (var type in types) stream.Write((byte)type.Kind);
        foreach (var type in types) WriteDetails(type);
        if (isRecord) stream.Write(LibraryId);
        foreach (var member in members) WriteValue(member.Value);
    }

    private void WriteArray(Array array)
    {
        // The element type is used rather than the items, so an empty array is declared correctly,
        // too.
        var itemType = TypeOf(array.GetType().GetElementType());
        switch (itemType.Kind)
        {
            // Ints follow without a mark of their own: [5, 7] takes 5 bytes for the beginning, 4
            // for the length, 1 for the type and 8 for the items.
            case StreamKind.Primitive:
                Begin(StreamRecord.ArraySinglePrimitive, _ids[array]);
                stream.Write(array.Length);
                WriteDetails(itemType);
                break;
            case StreamKind.String:
                Begin(StreamRecord.ArraySingleString, _ids[array]);
                stream.Write(array.Length);
                break;
            // Arrays of records and of map entries end up here. Records are then written as
            // references, map entries in place.
            default:
                const byte plainShape = 0;
                const int rank = 1;
                Begin(StreamRecord.Array, _ids[array]);
                stream.Write(plainShape);
                stream.Write(rank);
                stream.Write(array.Length);
                stream.Write((byte)itemType.Kind);
                WriteDetails(itemType);
                break;
        }
        foreach (var item in array) WriteValue(item);
    }

    private void WriteValue(object? value)
    {
        switch (value)
        {
            case null: stream.Write((byte)StreamRecord.Null); break;
            // Ints and bools are value types as well, so they must be handled before the general
            // case for value types, which would write them as classes.
            case int number: stream.Write(number); break;
            case bool flag: stream.Write(flag); break;
            case string text:
                Begin(StreamRecord.ObjectString, ++_lastId);
                stream.Write(text);
                break;
            // A value type is written inside its owner, with a negative identifier.
            case ValueType: WriteClass(value, -++_lastId); break;
            default:
                // The counter moves only for a new object. If it stands at 7, a new list gets 8
                // and is queued; when the same list comes again, it keeps 8 and is not queued.
                // Here only the reference is written, and the object itself follows later.
                if (_ids.TryAdd(value, _lastId + 1))
                {
                    _lastId++;
                    _unwritten.Enqueue(value);
                }
                Begin(StreamRecord.MemberReference, _ids[value]);
                break;
        }
    }

    /// <summary>
    /// Writes what a kind leaves open. Texts, plain objects and text arrays need nothing more.
    /// </summary>
    private void WriteDetails(StreamType type)
    {
        if (type.Kind is StreamKind.Primitive or StreamKind.PrimitiveArray) stream.Write((byte)type.Primitive);
        if (type.Kind is StreamKind.SystemClass or StreamKind.Class) stream.Write(type.ClassName);
        if (type.Kind is StreamKind.Class) stream.Write(LibraryId);
    }

    private void Begin(StreamRecord record, int id)
    {
        stream.Write((byte)record);
        stream.Write(id);
    }

    /// <summary>
    /// Returns the names and values of an object's members. Lists and dictionaries get the members that other readers of the format
    /// expect.
    /// </summary>
    private static NamedValues MembersOf(object value)
    {
        var members = new NamedValues();
        // The comparer of a dictionary matches no case, so it is written as a class without
        // members.
        switch (value)
        {
            case ISaveRecord record: record.GetObjectData(members); break;
            case IList list:
                // The array has exactly as many items as the list, without spare capacity, so its
                // length equals _size, by which the reader cuts it.
                var items = Array.CreateInstance(list.GetType().GenericTypeArguments[0], list.Count);
                list.CopyTo(items, 0);
                members.Add("_items", items);
                members.Add("_size", list.Count);
                members.Add("_version", 0);
                break;
            case Dictionary<string, int> map:
                members.Add("Version", 0);
                members.Add("Comparer", EqualityComparer<string>.Default);
                members.Add("HashSize", map.Count);
                members.Add("KeyValuePairs", map.ToArray());
                break;
            case KeyValuePair<string, int> entry:
                members.Add("key", entry.Key);
                members.Add("value", entry.Value);
                break;
        }
        return members;
    }

    private static StreamType TypeOf(Type? type)
    {
        if (type is null) return new(StreamKind.Object);
        if (type == typeof(int)) return new(StreamKind.Primitive, StreamPrimitive.Int32);
        if (type == typeof(bool)) return new(StreamKind.Primitive, StreamPrimitive.Boolean);
        if (type == typeof(string)) return new(StreamKind.String);
        if (type == typeof(int[])) return new(StreamKind.PrimitiveArray, StreamPrimitive.Int32);
        if (type == typeof(string[])) return new(StreamKind.StringArray);
        if (type.IsAssignableTo(typeof(ISaveRecord))) return new(StreamKind.Class, ClassName: NameOf(type));
        if (!type.IsArray) return new(StreamKind.SystemClass, ClassName: NameOf(type));
        // The array takes over the kind of its items: LevelSaveData[] is of kind Class and named
        // "LevelSaveData[]".
        var item = TypeOf(type.GetElementType());
        return item with { ClassName = item.ClassName + "[]" };
    }

    private static string NameOf(Type type)
    {
        if (type == typeof(Dictionary<string, int>)) return SaveClasses.Map;
        if (type == typeof(KeyValuePair<string, int>)) return SaveClasses.MapEntry;
        // The comparer's actual class is chosen by the runtime, so every subclass is given the one
        // fixed name.
        if (type.IsAssignableTo(typeof(EqualityComparer<string>))) return SaveClasses.MapComparer;
        var isList = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
        var name = isList ? SaveClasses.ListOf(type.GenericTypeArguments[0]) : type.Name;
        // A member of an unlisted type, such as a double, ends the whole writing here, before
        // Write has returned any bytes.
        return SaveClasses.IsKnown(SaveClasses.Bare(name)) ? name : throw new NotSupportedException($"A {type} cannot be saved.");
    }
}
