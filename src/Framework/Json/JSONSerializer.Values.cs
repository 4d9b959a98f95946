using System.Globalization;
using System.Reflection;

namespace CornerOffice.Framework;

public sealed partial class JSONSerializer
{
    /// <summary>A value as a variable of a type holds it. What the type does not tell of it is written too.</summary>
    public JSONValue? GetJSONValue(Type type, object obj, JSONFieldMode mode)
    {
        CheckSession();
        Note(LogLevel.Components, $"Value: {obj}");
        try
        {
            return GetNaturalValue(obj) ?? GetSimpleValue(type, obj) ?? GetCollection(type, obj, null, mode) ?? GetOtherValue(type, obj);
        }
        catch (Exception error)
        {
            throw new JSONSerializationException($"Couldn't serialize value.\n\nType: {type.Name}\nValue: {obj}\n\n", error);
        }
    }

    /// <summary>The fields of an object, or the static ones of a type.</summary>
    public IEnumerable<JSONField> GetJSONFieldsViaReflection(Type type, object? obj, JSONPolicy policy)
    {
        Note(LogLevel.AllValues, $"Get Fields via Reflection: {obj}");
        var fields = new List<JSONField>();
        if (obj is not null && obj.GetType() != type)
        {
            type = obj.GetType();
            fields.Add(new("@Type", type.FullName!));
        }
        var flags = (obj is null ? BindingFlags.Static : BindingFlags.Instance) | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var field in type.GetFieldsIncludingParentTypes(flags, true))
            if (ShouldSerializeField(policy, field)) fields.Add(GetField(field, obj, type));
        return fields;
    }

    public static bool ShouldSerializeField(JSONPolicy policy, FieldInfo field) => !field.IsLiteral && policy switch
    {
        JSONPolicy.AllFields => !field.IsDefined(typeof(NonJSONFieldAttribute)),
        JSONPolicy.MarkedFieldsOnly => field.IsDefined(typeof(JSONFieldAttribute)),
        JSONPolicy.PublicAndSerializedFieldsOnly => field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)),
        _ => false,
    };

    private JSONField GetField(FieldInfo field, object? owner, Type ownerType)
    {
        Note(LogLevel.AllValues, $"Field: {field.Name}({field.DeclaringType!.Name})");
        var value = field.GetValue(owner);
        var mark = field.GetAttribute<JSONFieldAttribute>(false);
        var mode = mark?.Mode ?? JSONFieldMode.Default;
        try
        {
            if (mark?.CustomSerializerType is { } serializer)
                return new(field.Name, SerializeWithCustomSerializer(serializer, field.FieldType, value, mode));
            return new(field.Name, value.IsAlive() ? GetJSONValue(field.FieldType, value, mode) : null);
        }
        catch (Exception error)
        {
            throw new JSONSerializationException(
                $"Couldn't serialize field.\n\nField Name: {field.Name}\nType: {field.FieldType}\nValue: {value}\n"
                    + $"Parent Object: {owner}\nParent Type: {ownerType.Name}\n\n", error);
        }
    }

    /// <summary>What JSON itself tells apart; null for anything else.</summary>
    private static JSONValue? GetNaturalValue(object obj) => obj switch
    {
        string text => new JSONStringValue(text),
        int number => new JSONIntValue(number),
        float number => new JSONFloatValue(number),
        bool truth => new JSONBooleanValue(truth),
        _ => null,
    };

    /// <summary>What is written as one text or number, which only the variable's type explains; null for anything else.</summary>
    private static JSONValue? GetSimpleValue(Type type, object obj)
    {
        if (obj is ScriptableEnum value && type.IsTypeOf<ScriptableEnum>()) return new JSONStringValue($"{value.GUID},{value.Name}");
        if (obj.GetType() != (Nullable.GetUnderlyingType(type) ?? type)) return null;
        return obj switch
        {
            byte number => new JSONIntValue(number),
            Enum member => new JSONStringValue($"{member},{member:D}"),
            Vector3 v => JoinNumbers(v.X, v.Y, v.Z),
            Vector2 v => JoinNumbers(v.X, v.Y),
            Quaternion q => JoinNumbers(q.X, q.Y, q.Z, q.W),
            DateTime time => new JSONStringValue(time.ToBinary().ToString(CultureInfo.InvariantCulture)),
            IConvertible number => new JSONStringValue(number.ToString(CultureInfo.InvariantCulture)),
            _ => null,
        };
    }

    private JSONValue? GetOtherValue(Type type, object obj)
    {
        // A way into the running program means nothing in a file.
        if (obj is Delegate or MemberInfo or Pointer or nint or nuint) return null;
        if (_customSerializationMethods.TryGetValue(obj.GetType(), out var method)) return method(this, obj);
        if (obj is EngineObject engineObject) return GetReference(engineObject);

        var policy = PolicyOf(type, _config.DefaultObjectPolicy);
        return policy == JSONPolicy.NonSerialized ? null : GetObjectJSON(obj, type, policy);
    }

    /// <summary>A number for what is written with the scene, a name for what is an asset.</summary>
    private JSONValue? GetReference(EngineObject target)
    {
        if (!_config.SerializeObjectReferences) return null;
        return target is GameObject { IsTemplate: false } or Component { GameObject.IsTemplate: false }
            ? new JSONIntValue(target.InstanceId)
            : new JSONStringValue(target.Name);
    }

    private JSONValue? GetObjectJSON(object obj, Type type, JSONPolicy policy)
    {
        if (obj is ICustomJSONSerializable custom) return custom.Serialize(this);
        if (obj is ValueType) return new JSONObject([.. GetJSONFieldsViaReflection(type, obj, policy)]);
        if (_referenceObjectIDs.TryGetValue(obj, out var id))
        {
            if (_config.SerializeObjectReferences) return new JSONIntValue(id);
            throw new JSONSerializationException($"{obj} contains itself, which cannot be written without object references");
        }

        // Known before its fields are written, which may lead back to it.
        _referenceObjectIDs.Add(obj, id = _nextReferenceObjectID++);
        var fields = new List<JSONField>();
        if (_config.SerializeObjectReferences) fields.Add(new("@ID", id));
        if (policy != JSONPolicy.NoFields) fields.AddRange(GetJSONFieldsViaReflection(type, obj, policy));

        // Without references, what comes again is written again.
        if (!_config.SerializeObjectReferences) _referenceObjectIDs.Remove(obj);
        return new JSONObject([.. fields]);
    }

    private static JSONStringValue JoinNumbers(params float[] numbers) => new(string.Join(",", numbers.Select(JSONFloatValue.Format)));
}
