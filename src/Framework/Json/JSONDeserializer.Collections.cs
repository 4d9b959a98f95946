using System.Globalization;

namespace CornerOffice.Framework;

public sealed partial class JSONDeserializer
{
    /// <summary>Reads an array, a list or a dictionary in any form in which one is written; false for another type.</summary>
    private bool TryReadCollection(Type type, JSONValue json, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        if (type.IsArray) ReadArray(type, json, place, serializer);
        else if (MakeGeneric(type, typeof(IDictionary), typeof(Dictionary<,>)) is IDictionary dictionary)
            ReadDictionary(dictionary, json, place, serializer);
        else if (MakeGeneric(type, typeof(IList), typeof(List<>)) is IList list)
            ReadList(list, json, place, serializer);
        else return false;
        return true;
    }

    private void ReadArray(Type type, JSONValue json, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        if (type.GetArrayRank() > 3) throw new JSONSerializationException($"Cannot deserialize array of rank: {type.GetArrayRank()}");
        var elementType = type.GetElementType()!;
        var (lengths, indices, values) = TakeApart(json);
        var array = Array.CreateInstance(elementType, lengths);
        place.Store(array);
        for (var i = 0; i < values.Length; i++)
        {
            var index = indices?[i] ?? i;
            ReadElement(elementType, $"Element {index}", values[i], serializer, new EngineObjectArrayReference(array, index));
        }
    }

    private void ReadList(IList list, JSONValue json, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        var elementType = list.GetType().GetGenericArguments()[0];
        var (lengths, indices, values) = TakeApart(json);
        var nothing = elementType.IsValueType ? Activator.CreateInstance(elementType) : null;
        for (var i = 0; i < lengths[0]; i++) list.Add(nothing);
        place.Store(list);
        for (var i = 0; i < values.Length; i++)
        {
            var index = indices?[i] ?? i;
            ReadElement(elementType, $"Element {index}", values[i], serializer, new EngineObjectListReference(list, index, nothing));
        }
    }

    private void ReadDictionary(IDictionary dictionary, JSONValue json, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        var types = dictionary.GetType().GetGenericArguments();
        var fields = ((JSONObject)json).Fields;
        place.Store(dictionary);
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
            var waiting = _unresolvedEngineObjectReferences.Count;
            ReadElement(types[0], "Key", jsonKey, null, new EngineObjectDictionaryReference(dictionary, null, found => key = found));
            ReadElement(types[1], "Value", jsonValue, serializer,
                new EngineObjectDictionaryReference(dictionary, key, found => value = found));
            if (_unresolvedEngineObjectReferences.Count == waiting) dictionary.Add(key!, value);
            else _unresolvedEngineObjectReferences.Enqueue(() => dictionary.Add(key!, value));
        }
    }

    private void ReadElement(Type type, string name, JSONValue? json, CustomJSONSerializer? serializer, EngineObjectReference place)
    {
        if (serializer is not null) place.Store(serializer.Deserialize(this, type, json));
        else Read(type, new(name, json), place);
    }

    /// <summary>The lengths, the places (none when every one is filled in order) and the values of a written collection.</summary>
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

    /// <summary>
    /// A new collection for a variable of a type: of that very type, or the usual one for an interface. Null for any
    /// other type.
    /// </summary>
    private static object? MakeGeneric(Type type, Type kind, Type usual)
    {
        if (!type.IsGenericType) return null;
        if (!type.IsInterface) return type.IsTypeOf(kind) ? Activator.CreateInstance(type) : null;
        var arguments = type.GetGenericArguments();
        if (arguments.Length != usual.GetGenericArguments().Length) return null;
        var made = usual.MakeGenericType(arguments);
        return made.IsTypeOf(type) ? Activator.CreateInstance(made) : null;
    }
}
