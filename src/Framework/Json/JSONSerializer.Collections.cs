/*
 * Converts arrays, dictionaries, lists and other enumerable collections to JSON. GetCollectionJSON
 * picks the form by the runtime type of the object, and the elements go through SerializeElement,
 * which uses a custom serializer if there is one and GetJSONValue otherwise. Nested collections
 * come back here by way of GetJSONValue. In sparse mode, WithPlaces stores the values that are
 * left together with their positions and the full size.
 */
namespace CornerOffice.Framework;

public sealed partial class JSONSerializer
{
    /// <summary>Returns the JSON of a field that has a custom serializer. In a collection, the serializer converts each element.</summary>
    public JSONValue? SerializeWithCustomSerializer(Type serializerType, Type fieldType, object? obj, JSONFieldMode mode)
    {
        // One instance per serializer type is kept and reused for later fields, so a serializer
        // must not rely on starting fresh. Its type needs a public constructor without parameters.
        if (!_customSerializers.TryGetValue(serializerType, out var serializer))
            _customSerializers[serializerType] = serializer = (CustomJSONSerializer)Activator.CreateInstance(serializerType)!;
        // A null collection is passed to the serializer as a whole, with the field type instead of
        // an element type.
        if (obj is null || !JSONCollections.IsCollection(fieldType)) return serializer.Serialize(this, fieldType, obj);
        obj = JSONCollections.WithNamedType(obj, fieldType);
        var elements = GetCollectionJSON(obj, serializer, mode == JSONFieldMode.SparseArray);
        return WithType(fieldType, obj.GetType(), elements, JSONCollections.ComparerOf(obj));
    }

    /// <summary>
    /// The order matters: arrays also implement IList, so they must be matched first. Dictionaries
    /// and the collections of the last case ignore sparse mode.
    /// </summary>
    private JSONValue GetCollectionJSON(object obj, CustomJSONSerializer? serializer, bool isSparse) => obj switch
    {
        Array array => GetArrayJSON(array, obj.GetType().GetElementType()!, serializer, isSparse),
        IDictionary dictionary => GetDictionaryJSON(dictionary, serializer),
        IList list => GetListJSON(list, ElementTypesOf(obj)[0], serializer, isSparse),
        _ => GetListJSON(((IEnumerable)obj).Cast<object?>().ToArray(), ElementTypesOf(obj)[0], serializer, false),
    };

    /// <summary>
    /// Returns the JSON of an array of up to three dimensions. The elements are in the order in which the first index changes fastest.
    /// </summary>
    public JSONValue GetArrayJSON(Array array, Type elementType, CustomJSONSerializer? customSerializer, bool sparseMode)
    {
        if (array.Rank > 3) throw new JSONSerializationException($"Cannot serialize array of rank: {array.Rank}");
        var values = new JSONValue?[array.Length];
        // In a 2 by 3 array, the element [1,0] goes to position 1 and [0,1] to position 2.
        FlatArray.Visit(array, place =>
            values[FlatArray.Flatten(array, place)] = SerializeElement(array.GetValue(place), elementType, customSerializer));
        if (!sparseMode && array.Rank == 1) return new JSONArrayValue(values);

        // The bare value list can't show the shape of a multidimensional array, nor how many nulls
        // a sparse one left out, so the size is written too.
        var size = array.Rank == 1
            ? new JSONField("@Length", array.Length)
            : new JSONField("@Dimensions", string.Join(",", Enumerable.Range(0, array.Rank).Select(array.GetLength)));
        return sparseMode ? WithPlaces(size, "@Indices", values) : new JSONObject(size, new("@Values", values));
    }

    public JSONValue GetListJSON(IList list, Type elementType, CustomJSONSerializer? customSerializer, bool sparseMode)
    {
        var values = list.Cast<object?>().SelectArray(element => SerializeElement(element, elementType, customSerializer));
        return sparseMode ? WithPlaces(new("@Count", list.Count), "@Keys", values) : new JSONArrayValue(values);
    }

    public JSONObject GetDictionaryJSON(IDictionary dictionary, CustomJSONSerializer? customSerializer)
    {
        var types = ElementTypesOf(dictionary);
        // Keys and values are matched by position only, so neither list may be filtered or sorted
        // on its own.
        var keys = dictionary.Keys.GetCollectionElements();
        var values = dictionary.Values.GetCollectionElements().SelectArray(value => SerializeElement(value, types[1], customSerializer));
        if (types[0] == typeof(string)) return new(keys.SelectArray((key, i) => new JSONField((string)key!, values[i])));
        return new(new("@Keys", keys.SelectArray(key => SerializeElement(key, types[0], null))), new("@Values", values));
    }

    /// <summary>
    /// A class derived from a collection may have other generic arguments or none, so they are
    /// taken from its collection base.
    /// </summary>
    private static Type[] ElementTypesOf(object collection) =>
        (JSONCollections.BaseOf(collection.GetType()) ?? collection.GetType()).GetGenericArguments();

    private JSONValue? SerializeElement(object? element, Type elementType, CustomJSONSerializer? serializer)
    {
        // The custom serializer also receives null elements and decides what to write for them.
        if (serializer is not null) return serializer.Serialize(this, elementType, element);
        return element.IsAlive() ? GetJSONValue(elementType, element, JSONFieldMode.Default) : null;
    }

    /// <summary>Returns the values that are not null, with their indices.</summary>
    private static JSONObject WithPlaces(JSONField size, string placesName, JSONValue?[] values)
    {
        // What counts is the JSON, not the element: {null, "a", null} leaves position 1 with "a",
        // and an element whose serializer returned null is dropped too.
        var places = Enumerable.Range(0, values.Length).Where(i => values[i] is not null).ToArray();
        return new(size, new(placesName, places.SelectArray(i => (JSONValue?)new JSONIntValue(i))),
            new("@Values", places.SelectArray(i => values[i])));
    }
}
