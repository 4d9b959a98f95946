namespace CornerOffice.Framework;

public sealed partial class JSONSerializer
{
    /// <summary>The value of a field that names a serializer. For a collection it writes the elements.</summary>
    public JSONValue? SerializeWithCustomSerializer(Type serializerType, Type fieldType, object? obj, JSONFieldMode mode)
    {
        if (!_customSerializers.TryGetValue(serializerType, out var serializer))
            _customSerializers[serializerType] = serializer = (CustomJSONSerializer)Activator.CreateInstance(serializerType)!;
        return (obj is null ? null : GetCollection(fieldType, obj, serializer, mode)) ?? serializer.Serialize(this, fieldType, obj);
    }

    /// <summary>An array, a list or a dictionary; null for anything else.</summary>
    private JSONValue? GetCollection(Type type, object obj, CustomJSONSerializer? serializer, JSONFieldMode mode)
    {
        var isSparse = mode == JSONFieldMode.SparseArray;
        return obj switch
        {
            Array array => GetArrayJSON(array, obj.GetType().GetElementType()!, serializer, isSparse),
            IList list when obj.GetType().IsGenericType => GetListJSON(list, obj.GetType().GetGenericArguments()[0], serializer, isSparse),
            IDictionary dictionary when obj.GetType().IsGenericType => GetDictionaryJSON(dictionary, serializer),
            _ => null,
        };
    }

    /// <summary>Elements in the order in which the first index varies fastest.</summary>
    private JSONValue GetArrayJSON(Array array, Type elementType, CustomJSONSerializer? serializer, bool isSparse)
    {
        if (array.Rank > 3) throw new JSONSerializationException($"Cannot serialize array of rank: {array.Rank}");
        var values = new JSONValue?[array.Length];
        FlatArray.Visit(array, place =>
            values[FlatArray.Flatten(array, place)] = SerializeElement(array.GetValue(place), elementType, serializer));
        if (!isSparse && array.Rank == 1) return new JSONArrayValue(values);

        var size = array.Rank == 1
            ? new JSONField("@Length", array.Length)
            : new JSONField("@Dimensions", string.Join(",", Enumerable.Range(0, array.Rank).Select(array.GetLength)));
        return isSparse ? WithPlaces(size, "@Indices", values) : new JSONObject(size, new("@Values", values));
    }

    private JSONValue GetListJSON(IList list, Type elementType, CustomJSONSerializer? serializer, bool isSparse)
    {
        var values = list.Cast<object?>().SelectArray(element => SerializeElement(element, elementType, serializer));
        return isSparse ? WithPlaces(new("@Count", list.Count), "@Keys", values) : new JSONArrayValue(values);
    }

    private JSONObject GetDictionaryJSON(IDictionary dictionary, CustomJSONSerializer? serializer)
    {
        var types = dictionary.GetType().GetGenericArguments();
        var keys = dictionary.Keys.GetCollectionElements();
        var values = dictionary.Values.GetCollectionElements().SelectArray(value => SerializeElement(value, types[1], serializer));
        if (types[0] == typeof(string)) return new(keys.SelectArray((key, i) => new JSONField((string)key!, values[i])));
        return new(new("@Keys", keys.SelectArray(key => SerializeElement(key, types[0], null))), new("@Values", values));
    }

    private JSONValue? SerializeElement(object? element, Type elementType, CustomJSONSerializer? serializer)
    {
        if (serializer is not null) return serializer.Serialize(this, elementType, element);
        return element.IsAlive() ? GetJSONValue(elementType, element, JSONFieldMode.Default) : null;
    }

    /// <summary>Only the values that are there, and where they stand.</summary>
    private static JSONObject WithPlaces(JSONField size, string placesName, JSONValue?[] values)
    {
        var places = Enumerable.Range(0, values.Length).Where(i => values[i] is not null).ToArray();
        return new(size, new(placesName, places.SelectArray(i => (JSONValue?)new JSONIntValue(i))),
            new("@Values", places.SelectArray(i => values[i])));
    }
}
