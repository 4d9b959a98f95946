using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;

namespace CornerOffice.Framework;

public sealed partial class JSONDeserializer
{
    /// <summary>Reads a value and stores it. A scene object or component is only stored by <see cref="EndDeserialization"/>.</summary>
    private void Read(Type type, JSONField field, EngineObjectReference place, FieldInfo? target = null)
    {
        Exception failure;
        try
        {
            _depth.Enter();
            var mark = target?.GetAttribute<JSONFieldAttribute>(false);
            var serializer = mark?.CustomSerializerType is { } serializerType ? GetCustomSerializer(serializerType) : null;
            ReadUnguarded(Nullable.GetUnderlyingType(type) ?? type, field.JSONValue, place, serializer);
            return;
        }
        catch (Exception error) when (!_depth.IsExceeded)
        {
            failure = error;
        }
        finally
        {
            _depth.Leave();
        }

        // The exception is thrown after the catch block. If it were thrown inside, the calls for all nested values would stay on the stack,
        // which could overflow.
        throw new JSONSerializationException(
            $"Couldn't deserialize field.\n\nField Name: {field.Name}\nType: {type.Name}\n"
                + $"Value: {field.JSONValue?.GetRawObject()}\nField Info: {target}\n\n", failure);
    }

    private void ReadUnguarded(Type variable, JSONValue? json, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        if (serializer is not null && (json is null || !JSONCollections.IsCollection(variable)))
            place.Store(serializer.Deserialize(this, variable, json));
        else if (json is null) place.Store(null);
        else if (TrySplitFromType(json, out var typeName, out var comparer, out var value))
            ReadTyped(JSONTypes.Find(typeName, variable), value, comparer, place, serializer);
        else if (NamesType(variable) && json is JSONObject jsonObject && jsonObject.HasField("@Type"))
            ReadObject(JSONTypes.Find(TypeNameOf(jsonObject), variable), json, place);
        else ReadTyped(variable == typeof(object) ? UsualTypeOf(json) : variable, json, null, place, serializer);
    }

    /// <summary>
    /// Whether a field called <c>@Type</c> names the type of the value. In collections and in types that write themselves, it may be an
    /// ordinary field.
    /// </summary>
    private static bool NamesType(Type variable) =>
        !JSONCollections.IsCollection(variable) && !variable.IsTypeOf<ICustomJSONSerializable>();

    /// <summary>Returns the type for a value if neither the text nor the variable tells it.</summary>
    private static Type UsualTypeOf(JSONValue json) => json switch
    {
        JSONArrayValue => typeof(List<object>),
        JSONObject { Fields: [{ Name: not "@ID" }, ..] } => typeof(Dictionary<string, object>),
        _ => typeof(object),
    };

    /// <summary>Splits a value from the type that was written with it. Returns false if the value was written without a type.</summary>
    private static bool TrySplitFromType(
        JSONValue json, out string? typeName, out JSONValue? comparer, [NotNullWhen(true)] out JSONValue? value)
    {
        (typeName, comparer, value) = (null, null, null);
        if (json is not JSONObject { Fields: [{ Name: "@Type" } type, .. var between, { Name: "@Value" } last] }) return false;
        typeName = type.JSONValue?.GetRawObject() as string;
        comparer = between.FirstOrDefault()?.JSONValue;
        value = last.JSONValue;
        return value is not null;
    }

    private void ReadTyped(Type type, JSONValue json, JSONValue? comparer, EngineObjectReference place, CustomJSONSerializer? serializer)
    {
        if (serializer is null && _customDeserializationMethods.TryGetValue(type, out var method)) place.Store(method(this, json));
        else if (type.IsTypeOf<ScriptableEnum>()) place.Store(ScriptableEnum.GetValueFromGUID(((string)json.GetRawObject())[..32]));
        else if (IsResolvableEngineObjectType(type)) ReadReference(type, json.GetRawObject(), place);
        else if (type.IsTypeOf<ICustomJSONSerializable>()) place.Store(MakeCustom(type, json));
        else if (ReadSimpleValue(type, json) is { } value) place.Store(value);
        else if (!TryReadCollection(type, json, comparer, place, serializer)) ReadObject(type, json, place);
    }

    /// <summary>Reads a value that was written as a single text, number or boolean. Returns null for other types.</summary>
    private static object? ReadSimpleValue(Type type, JSONValue json)
    {
        var raw = json.GetRawObject();
        if (type.IsInstanceOfType(raw) && json is not (JSONObject or JSONArrayValue)) return raw;
        if (type == typeof(string)) return (string)raw;
        if (type == typeof(int)) return (int)raw;
        if (type == typeof(bool)) return (bool)raw;
        if (type.IsEnum) return ReadEnum(type, raw);
        if (type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Quaternion)) return ReadNumbers(type, (string)raw);
        if (type == typeof(DateTime)) return DateTime.FromBinary(Convert.ToInt64(raw, CultureInfo.InvariantCulture));
        if (type == typeof(Type)) return JSONTypes.Find((string)raw, typeof(object));
        if (JSONComparers.IsComparer(type) && raw is string name) return JSONComparers.Find(type, name);
        return type.IsPrimitive || type == typeof(decimal) ? Convert.ChangeType(raw, type, CultureInfo.InvariantCulture) : null;
    }

    /// <summary>Reads a member of an enumeration by its name, or by its number if that name no longer exists.</summary>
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

    /// <summary>
    /// Reads a reference. Assets are found at once. Scene objects are found by <see cref="EndDeserialization"/>, since they may be read
    /// later.
    /// </summary>
    private void ReadReference(Type type, object nameOrID, EngineObjectReference place)
    {
        if (nameOrID is string name)
        {
            var asset = typeof(Assets).GetMethod(nameof(Assets.Find))!.MakeGenericMethod(type).Invoke(null, [name]);
            if (asset is not null) place.Store(asset);

            // An asset that was created during the game is in no file. The variable then keeps its present value.
            else Log.Error($"There is no {type.Name} named {name}");
            return;
        }
        place.Store(null);
        place.ID = (int)nameOrID;
        _unresolvedEngineObjectReferences.Enqueue(() => place.Resolve(_engineObjectsByID));
    }

    private static CustomJSONSerializer GetCustomSerializer(Type type)
    {
        if (!_customSerializers.TryGetValue(type, out var serializer))
            _customSerializers[type] = serializer = (CustomJSONSerializer)Activator.CreateInstance(type)!;
        return serializer;
    }
}
