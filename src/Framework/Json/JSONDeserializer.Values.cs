using System.Globalization;
using System.Reflection;

namespace CornerOffice.Framework;

public sealed partial class JSONDeserializer
{
    /// <summary>Reads a value and stores it: now, or at the end of the session where it is a scene object or component.</summary>
    private void Read(Type type, JSONField field, EngineObjectReference place, FieldInfo? target = null)
    {
        try
        {
            var mark = target?.GetAttribute<JSONFieldAttribute>(false);
            ReadUnguarded(Nullable.GetUnderlyingType(type) ?? type, field.JSONValue, place, mark);
        }
        catch (Exception error)
        {
            throw new JSONSerializationException(
                $"Couldn't deserialize field.\n\nField Name: {field.Name}\nType: {type.Name}\n"
                    + $"Value: {field.JSONValue?.GetRawObject()}\nField Info: {target}\n\n", error);
        }
    }

    private void ReadUnguarded(Type type, JSONValue? json, EngineObjectReference place, JSONFieldAttribute? mark)
    {
        if (mark?.CustomSerializerType is { } serializerType)
        {
            var serializer = GetCustomSerializer(serializerType);
            if (json is null || !TryReadCollection(type, json, place, serializer))
                place.Store(DeserializeWithCustomSerializer(type, json, serializer));
        }
        else if (json is null) place.Store(null);
        else if (type.IsTypeOf<ICustomJSONSerializable>()) place.Store(MakeCustom(type, json));
        else if (_customDeserializationMethods.TryGetValue(type, out var method)) place.Store(method(this, json));
        else if (type.IsTypeOf<ScriptableEnum>()) place.Store(ScriptableEnum.GetValueFromGUID(((string)json.GetRawObject())[..32]));
        else if (IsResolvableEngineObjectType(type)) ReadReference(type, json.GetRawObject(), place);
        else if (ReadSimpleValue(type, json) is { } value) place.Store(value);
        else if (!TryReadCollection(type, json, place, null)) ReadObject(type, json, place);
    }

    /// <summary>The counterpart of what is written as one text, number or truth; null for a larger type.</summary>
    private static object? ReadSimpleValue(Type type, JSONValue json)
    {
        var raw = json.GetRawObject();
        if (type == typeof(object)) return json is JSONObject or JSONArrayValue ? null : raw;
        if (type == typeof(string)) return (string)raw;
        if (type == typeof(int)) return (int)raw;
        if (type == typeof(bool)) return (bool)raw;
        if (type.IsEnum) return ReadEnum(type, raw);
        if (type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Quaternion)) return ReadNumbers(type, (string)raw);
        if (type == typeof(DateTime)) return DateTime.FromBinary(Convert.ToInt64(raw, CultureInfo.InvariantCulture));
        return type.IsPrimitive || type == typeof(decimal) ? Convert.ChangeType(raw, type, CultureInfo.InvariantCulture) : null;
    }

    /// <summary>By name, or by number where no member has the name any more.</summary>
    private static object ReadEnum(Type type, object raw)
    {
        if (raw is int member) return Enum.ToObject(type, member);
        var text = (string)raw;
        var comma = text.LastIndexOf(',');
        var (name, number) = comma < 0 ? (text, text) : (text[..comma], text[(comma + 1)..]);
        return EnumUtils.TryParse(type, name, out var named) ? named : Enum.Parse(type, number);
    }

    private static object ReadNumbers(Type type, string text) => text.Split(',').SelectArray(JSONFloatValue.Parse) switch
    {
        [var x, var y] when type == typeof(Vector2) => new Vector2(x, y),
        [var x, var y, var z] when type == typeof(Vector3) => new Vector3(x, y, z),
        [var x, var y, var z, var w] when type == typeof(Quaternion) => new Quaternion(x, y, z, w),
        _ => throw new FormatException($"{text} has too many or too few numbers"),
    };

    private object MakeCustom(Type type, JSONValue json)
    {
        var custom = (ICustomJSONSerializable)Activator.CreateInstance(type)!;
        custom.Deserialize(this, json);
        return custom;
    }

    /// <summary>Assets are there already; scene objects may be read later.</summary>
    private void ReadReference(Type type, object nameOrID, EngineObjectReference place)
    {
        if (nameOrID is string name)
        {
            place.Store(Assets.All(type).FirstOrDefault(asset => asset.Name == name));
            return;
        }
        place.Store(null);
        place.ID = (int)nameOrID;
        _unresolvedEngineObjectReferences.Enqueue(() => place.Resolve(_engineObjectsByID));
    }

    private void ReadObject(Type type, JSONValue json, EngineObjectReference place)
    {
        if (json is JSONIntValue known)
        {
            if (!_deserializedReferenceTypeObjects.TryGetValue(known.IntValue, out var before))
                throw new JSONSerializationException("JSON Dserialization error: Found object reference of type "
                    + $"{type.Name} with ID {known.IntValue}. But no corresponding deserialized object exists.");
            place.Store(before);
            return;
        }
        if (json is not JSONObject jsonObject)
            throw new JSONSerializationException(
                $"Cannot deserialize to type: {type.Name}. JSON value ({json.GetType().Name}) is not a JSON object.");
        if (TypeNameOf(jsonObject) is { } name) type = FindType(name, type);

        // Known before its members are read, which may lead back to it.
        var made = InstantiateObject(type);
        if (!type.IsValueType && TryGet<int>(jsonObject, "@ID", out var id)) _deserializedReferenceTypeObjects.Add(id, made);
        var waiting = _unresolvedEngineObjectReferences.Count;
        ReadMembers(made, type, jsonObject);
        place.Store(made);

        // A struct is stored as a copy, which has to be renewed when its references are set.
        if (type.IsValueType && _unresolvedEngineObjectReferences.Count > waiting)
            _unresolvedEngineObjectReferences.Enqueue(() => place.Store(made));
    }

    /// <summary>
    /// Sets the members that the object names, on an object or, without one, the type's static ones. Other names mean
    /// nothing.
    /// </summary>
    private void ReadMembers(object? owner, Type type, JSONObject json)
    {
        var flags = AnyVisibility | (owner is null ? BindingFlags.Static : BindingFlags.Instance);
        foreach (var member in json.Fields)
        {
            if (type.GetFieldIncludingParentTypes(member.Name, flags) is { } field && !IsOfTheEngine(field))
                ReadMember(member, owner, field.FieldType, value => field.SetValue(owner, value), field);
            else if (type.GetPropertyIncludingParentTypes(member.Name, flags) is { CanWrite: true } property && !IsOfTheEngine(property))
                ReadMember(member, owner, property.PropertyType, value => property.SetValue(owner, value), null);
        }
    }

    /// <summary>How the engine keeps its objects is no business of a text.</summary>
    private static bool IsOfTheEngine(MemberInfo member) =>
        member.DeclaringType!.IsTypeOf<EngineObject>() && member.DeclaringType!.Assembly == typeof(EngineObject).Assembly;

    private void ReadMember(JSONField member, object? owner, Type type, Action<object?> set, FieldInfo? field)
    {
        var canBeNull = !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;
        Read(type, member, new EngineObjectFieldReference(member.Name, owner, Store), field);

        void Store(object? value)
        {
            if (value is not null || (canBeNull && field is not null)) set(value);
        }
    }

    private static CustomJSONSerializer GetCustomSerializer(Type type)
    {
        if (!_customSerializers.TryGetValue(type, out var serializer))
            _customSerializers[type] = serializer = (CustomJSONSerializer)Activator.CreateInstance(type)!;
        return serializer;
    }
}
