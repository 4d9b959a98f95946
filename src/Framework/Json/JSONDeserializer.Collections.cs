using System.Globalization;

namespace CornerOffice.Framework;

public sealed partial class JSONDeserializer
{
    /// <summary>Reads an array or a collection in any form in which it can be written. Returns false for other types and forms.</summary>
    private bool TryReadCollection(
        Type type, JSONValue json, JSONValue? comparer, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        if (type.IsArray && json is JSONObject or JSONArrayValue)
        {
            ReadArray(type, json, place, serializer);
            return true;
        }
        type = JSONCollections.MadeFor(type);
        if (JSONCollections.BaseOf(type) is not { } kind || !HoldsElements(json, type, kind)) return false;
        var collection = JSONCollections.Make(type, ReadComparer(kind, comparer));
        place.Store(collection);
        ReadElements(collection, kind, json, serializer);
        return true;
    }

    /// <summary>Whether a value contains the elements of a collection, instead of the fields of an object that derives from one.</summary>
    private static bool HoldsElements(JSONValue json, Type type, Type kind) =>
        json is JSONArrayValue || (json is JSONObject && type == kind && (kind.IsTypeOf<IList>() || kind.IsTypeOf<IDictionary>()));

    /// <summary>Reads the elements of an object that derives from a collection and has fields of its own.</summary>
    private void ReadBaseElements(object collection, Type kind, JSONValue json)
    {
        if (TrySplitFromType(json, out _, out var comparer, out var value))
        {
            JSONCollections.Construct(collection, kind, ReadComparer(kind, comparer));
            json = value;
        }
        ReadElements(collection, kind, json, null);
    }

    private object? ReadComparer(Type kind, JSONValue? json) =>
        json is null ? null : DeserializeFieldValue(JSONCollections.ComparerTypeOf(kind)!, new("@Comparer", json));

    private void ReadElements(object collection, Type kind, JSONValue json, CustomJSONSerializer? serializer)
    {
        var types = kind.GetGenericArguments();
        if (collection is IDictionary dictionary) ReadDictionary(dictionary, types, (JSONObject)json, serializer);
        else if (collection is IList list) ReadList(list, types[0], json, serializer);
        else ReadUnplaced(collection, types[0], json, serializer);
    }

    private void ReadArray(Type type, JSONValue json, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        CheckRank(type.GetArrayRank());
        var array = Array.CreateInstance(type.GetElementType()!, TakeApart(json).lengths);
        place.Store(array);
        FillArray(array, json, serializer);
    }

    private static void CheckRank(int rank)
    {
        if (rank is < 1 or > 3) throw new JSONSerializationException($"Cannot deserialize array of rank: {rank}");
    }

    private void FillArray(Array array, JSONValue json, CustomJSONSerializer? serializer)
    {
        var elementType = array.GetType().GetElementType()!;
        var (_, indices, values) = TakeApart(json);
        for (var i = 0; i < values.Length; i++)
        {
            var index = indices?[i] ?? i;
            ReadElement(elementType, $"Element {index}", values[i], serializer, new EngineObjectArrayReference(array, index));
        }
    }

    private void ReadList(IList list, Type elementType, JSONValue json, CustomJSONSerializer? serializer)
    {
        var (lengths, indices, values) = TakeApart(json);
        var nothing = elementType.IsValueType ? Activator.CreateInstance(elementType) : null;
        for (var i = 0; i < lengths[0]; i++) list.Add(nothing);
        for (var i = 0; i < values.Length; i++)
        {
            var index = indices?[i] ?? i;
            ReadElement(elementType, $"Element {index}", values[i], serializer, new EngineObjectListReference(list, index, nothing));
        }
    }

    /// <summary>
    /// Reads the elements of a set or another collection that has no indices. If an element is still incomplete, the collection is filled
    /// in <see cref="EndDeserialization"/>. Until then the element's hash code may change, and a set could no longer find the element.
    /// </summary>
    private void ReadUnplaced(object collection, Type elementType, JSONValue json, CustomJSONSerializer? serializer)
    {
        var elements = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(elementType))!;
        var unsettled = Unsettled;
        ReadList(elements, elementType, json, serializer);
        if (Unsettled == unsettled) Fill();
        else _unresolvedEngineObjectReferences.Enqueue(Fill);

        void Fill()
        {
            var add = typeof(ICollection<>).MakeGenericType(elementType).GetMethod(nameof(ICollection<>.Add))!;
            foreach (var element in elements) add.Invoke(collection, [element]);
        }
    }

    /// <summary>
    /// Reads the pairs of a dictionary. A pair is added in <see cref="EndDeserialization"/> if its key is incomplete, or if its value
    /// refers to a scene object or component.
    /// </summary>
    private void ReadDictionary(IDictionary dictionary, Type[] types, JSONObject json, CustomJSONSerializer? serializer)
    {
        var fields = json.Fields;
        if (types[0] == typeof(string))
        {
            foreach (var field in fields) ReadPair(new JSONStringValue(field.Name), field.JSONValue);
            return;
        }
        var (keys, values) = (((JSONArrayValue)fields[0].JSONValue!).Elements, ((JSONArrayValue)fields[1].JSONValue!).Elements);
        for (var i = 0; i < keys.Length; i++) ReadPair(keys[i], values[i]);

        void ReadPair(JSONValue? jsonKey, JSONValue? jsonValue)
        {
            object? key = null, value = null;
            var unsettled = Unsettled;
            ReadElement(types[0], "Key", jsonKey, null, new EngineObjectDictionaryReference(dictionary, null, found => key = found));
            var isKeyWhole = Unsettled == unsettled;
            ReadElement(types[1], "Value", jsonValue, serializer,
                new EngineObjectDictionaryReference(dictionary, key, found => value = found));
            if (isKeyWhole && Unsettled.references == unsettled.references) Add();
            else _unresolvedEngineObjectReferences.Enqueue(Add);

            // A key can be missing, if it was a scene object that was already destroyed when the dictionary was written.
            void Add()
            {
                if (key is not null) dictionary.Add(key, value);
            }
        }
    }

    private void ReadElement(Type type, string name, JSONValue? json, CustomJSONSerializer? serializer, EngineObjectReference place)
    {
        if (serializer is not null) place.Store(serializer.Deserialize(this, type, json));
        else Read(type, new(name, json), place);
    }

    /// <summary>
    /// Returns the lengths, the indices and the values of a written collection. The indices are null if the elements were written without
    /// them.
    /// </summary>
    private static (int[] lengths, int[]? indices, JSONValue?[] values) TakeApart(JSONValue json)
    {
        if (json is JSONArrayValue plain) return ([plain.Length], null, plain.Elements);
        var parts = ((JSONObject)json).Fields;
        var size = parts[0].JSONValue!.GetRawObject();
        var lengths = size is int length
            ? [length]
            : ((string)size).Split(',').SelectArray(text => int.Parse(text, CultureInfo.InvariantCulture));
        var indices = parts.Length < 3
            ? null
            : ((JSONArrayValue)parts[1].JSONValue!).Elements.SelectArray(index => ((JSONIntValue)index!).IntValue);
        return (lengths, indices, ((JSONArrayValue)parts[^1].JSONValue!).Elements);
    }
}
