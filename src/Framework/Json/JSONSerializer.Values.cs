using System.Globalization;
using System.Reflection;

namespace CornerOffice.Framework;

public sealed partial class JSONSerializer
{
    /// <summary>
    /// Returns the JSON for an object in a variable of the given type. The JSON also names the object's own type if a reader could not
    /// tell it otherwise.
    /// </summary>
    public JSONValue? GetJSONValue(Type type, object obj, JSONFieldMode mode)
    {
        CheckSession();
        Note(LogLevel.Components, $"Value: {obj}");
        var firstID = _nextReferenceObjectID;
        var isInner = _depth.IsInside;
        Exception failure;
        try
        {
            _depth.Enter();
            return GetTypedValue(Nullable.GetUnderlyingType(type) ?? type, obj, mode);
        }
        catch (Exception error) when (!isInner || !_depth.IsExceeded)
        {
            failure = error;
        }
        finally
        {
            _depth.Leave();
        }

        // The failed value is not written, so later values must not refer to objects in it.
        foreach (var (known, id) in _referenceObjectIDs)
            if (id >= firstID) _referenceObjectIDs.Remove(known);

        // The exception is thrown after the catch block. If it were thrown inside, the calls for all nested values would stay on the stack,
        // which could overflow.
        throw new JSONSerializationException($"Couldn't serialize value.\n\nType: {type.Name}\nValue: {TextOf(obj)}\n\n", failure);
    }

    /// <summary>Returns the fields of an object or, without one, the static fields of a type.</summary>
    public IEnumerable<JSONField> GetJSONFieldsViaReflection(Type type, object? obj, JSONPolicy policy)
    {
        Note(LogLevel.AllValues, $"Get Fields via Reflection: {obj}");
        var fields = new List<JSONField>();
        if (obj is not null && obj.GetType() != type)
        {
            type = obj.GetType();
            fields.Add(new("@Type", JSONTypes.NameOf(type)));
        }
        var flags = (obj is null ? BindingFlags.Static : BindingFlags.Instance) | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var field in type.GetFieldsIncludingParentTypes(flags, true))
            if (ShouldSerializeField(policy, field) && !JSONCollections.KeepsElements(field)) fields.Add(GetField(field, obj, type));
        if (obj is not null && JSONCollections.BaseOf(type) is { } kind)
            fields.Add(new("@Values", WithType(kind, kind, GetCollectionJSON(obj, null, false), JSONCollections.ComparerOf(obj))));
        return fields;
    }

    public static bool ShouldSerializeField(JSONPolicy policy, FieldInfo field) => !field.IsLiteral && policy switch
    {
        JSONPolicy.AllFields => !field.IsDefined(typeof(NonJSONFieldAttribute)),
        JSONPolicy.MarkedFieldsOnly => field.IsDefined(typeof(JSONFieldAttribute)),
        JSONPolicy.PublicAndSerializedFieldsOnly => field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)),
        _ => false,
    };

    /// <summary>
    /// Returns the fields of an object, and the name of its type if that differs from the given one. If the serializer writes references,
    /// an instance of a class also gets an ID, and only the ID is returned when the instance occurs again.
    /// </summary>
    public JSONValue? GetObjectJSON(object obj, Type type, JSONPolicy policy)
    {
        if (obj is ICustomJSONSerializable custom) return custom.Serialize(this);
        if (obj is ValueType) return new JSONObject([.. GetJSONFieldsViaReflection(type, obj, policy)]);
        if (_referenceObjectIDs.TryGetValue(obj, out var id))
        {
            if (!_config.SerializeObjectReferences)
                throw new JSONSerializationException($"{TextOf(obj)} contains itself, which cannot be written without object references");

            // If the variable could also hold an integer, the ID is written as a field, so that a reader can tell the two apart.
            return typeof(int).IsTypeOf(type) ? new JSONObject(new JSONField("@ID", id)) : new JSONIntValue(id);
        }

        // The object is registered before its fields are written, since they may refer back to it.
        _referenceObjectIDs.Add(obj, id = _nextReferenceObjectID++);
        var fields = new List<JSONField>();
        if (_config.SerializeObjectReferences) fields.Add(new("@ID", id));
        if (policy != JSONPolicy.NoFields) fields.AddRange(GetJSONFieldsViaReflection(type, obj, policy));

        // Without references, the object is written again each time it occurs.
        if (!_config.SerializeObjectReferences) _referenceObjectIDs.Remove(obj);
        return new JSONObject([.. fields]);
    }

    public JSONValue GetScriptableEnumJSON(ScriptableEnum value) => new JSONStringValue($"{value.GUID},{value.Name}");
    public JSONValue GetVector3JSON(Vector3 v) => JoinNumbers(v.X, v.Y, v.Z);
    public JSONValue GetVector2JSON(Vector2 v) => JoinNumbers(v.X, v.Y);
    public JSONValue GetQuaternionJSON(Quaternion q) => JoinNumbers(q.X, q.Y, q.Z, q.W);

    private JSONField GetField(FieldInfo field, object? owner, Type ownerType)
    {
        Note(LogLevel.AllValues, $"Field: {field.Name}({field.DeclaringType!.Name})");
        var value = field.GetValue(owner);
        var mark = field.GetAttribute<JSONFieldAttribute>(false);
        var mode = mark?.Mode ?? JSONFieldMode.Default;
        Exception failure;
        try
        {
            if (mark?.CustomSerializerType is { } serializer)
                return new(field.Name, SerializeWithCustomSerializer(serializer, field.FieldType, value, mode));
            return new(field.Name, value.IsAlive() ? GetJSONValue(field.FieldType, value, mode) : null);
        }
        catch (Exception error) when (!_depth.IsExceeded)
        {
            failure = error;
        }
        throw new JSONSerializationException(
            $"Couldn't serialize field.\n\nField Name: {field.Name}\nType: {field.FieldType}\nValue: {TextOf(value)}\n"
                + $"Parent Object: {TextOf(owner)}\nParent Type: {ownerType.Name}\n\n", failure);
    }

    private JSONValue? GetTypedValue(Type type, object obj, JSONFieldMode mode)
    {
        if (obj is Type named) return WithType(type, typeof(Type), new JSONStringValue(JSONTypes.NameOf(named)));

        // Pointers and references to code are useless in a file.
        if (obj is Delegate or MemberInfo or Pointer or nint or nuint) return null;
        obj = JSONCollections.WithNamedType(obj, type);
        var ownType = obj.GetType();
        if (_customSerializationMethods.TryGetValue(ownType, out var method)) return WithType(type, ownType, method(this, obj));
        if (JSONTypes.HasOnlySubtypes(type) && _customSerializationMethods.TryGetValue(type, out method))
            return WithType(type, type, method(this, obj));

        if (GetNaturalValue(obj) is { } natural) return natural;
        if (GetSimpleValue(obj) is { } simple) return WithType(type, ownType, simple);
        if (obj is EngineObject engineObject) return GetReference(type, engineObject);
        if (obj is Array || JSONCollections.BaseOf(ownType) == ownType)
        {
            var elements = GetCollectionJSON(obj, null, mode == JSONFieldMode.SparseArray);
            return WithType(type, ownType, elements, JSONCollections.ComparerOf(obj));
        }
        if (JSONComparers.IsComparer(type) && !MiscExtensions.IsOfTheGame(ownType.Assembly))
            return new JSONStringValue(JSONComparers.NameOf(type, obj));

        var policy = PolicyOf(ownType, PolicyOf(type, _config.DefaultObjectPolicy));
        if (policy == JSONPolicy.NonSerialized) return null;
        if (JSONCollections.IsBoundToThisRun(obj)) throw new JSONSerializationException($"{ownType} could not be read back");
        return obj is ICustomJSONSerializable || JSONCollections.IsCollection(type)
            ? WithType(type, ownType, GetObjectJSON(obj, ownType, policy))
            : GetObjectJSON(obj, type, policy);
    }

    /// <summary>
    /// Returns the JSON of a string, integer, float or boolean, whose type a reader sees from the JSON alone. Null for any other value.
    /// </summary>
    private JSONValue? GetNaturalValue(object obj) => obj switch
    {
        string text => new JSONStringValue(text),
        int number => new JSONIntValue(number),
        float number when !IsWrittenAsText(number) => new JSONFloatValue(number),
        bool truth => new JSONBooleanValue(truth),
        _ => null,
    };

    /// <summary>
    /// Returns the JSON of a value that is written as a single text or number, from which a reader can't tell its type. Null for any
    /// other value.
    /// </summary>
    private JSONValue? GetSimpleValue(object obj) => obj switch
    {
        byte number => new JSONIntValue(number),
        Enum member => new JSONStringValue($"{member},{member:D}"),
        Vector3 vector => GetVector3JSON(vector),
        Vector2 vector => GetVector2JSON(vector),
        Quaternion rotation => GetQuaternionJSON(rotation),
        DateTime time => new JSONStringValue(time.ToBinary().ToString(CultureInfo.InvariantCulture)),
        IConvertible number when number is decimal || number.GetType().IsPrimitive =>
            new JSONStringValue(number.ToString(CultureInfo.InvariantCulture)),
        _ => null,
    };

    /// <summary>
    /// Returns a reference to an engine object: a number for objects in the scene, and an identifier or a name for assets.
    /// </summary>
    private JSONValue? GetReference(Type type, EngineObject target)
    {
        if (target is ScriptableEnum value) return WithType(type.IsTypeOf<ScriptableEnum>(), GetScriptableEnumJSON(value));
        if (!_config.SerializeObjectReferences) return null;
        return target is GameObject { IsTemplate: false } or Component { GameObject.IsTemplate: false }
            ? WithType(type.IsTypeOf<EngineObject>(), new JSONIntValue(target.InstanceId))
            : WithType(type == target.GetType(), new JSONStringValue(target.Name));

        JSONValue? WithType(bool isKnown, JSONValue json) => isKnown ? json : this.WithType(type, target.GetType(), json);
    }

    /// <summary>
    /// Returns a value together with its type, if a reader would take it for another type or if it has a comparer. Otherwise returns only
    /// the value.
    /// </summary>
    private JSONValue? WithType(Type variable, Type type, JSONValue? json, object? comparer = null)
    {
        var isMistakable = type != JSONCollections.MadeFor(variable) || (json is JSONObject told && told.HasField("@Type"));
        if (json is null || (!isMistakable && comparer is null)) return json;
        var name = new JSONField("@Type", JSONTypes.NameOf(type));
        if (comparer is null) return new JSONObject(name, new("@Value", json));
        var comparerType = JSONCollections.ComparerTypeOf(type)!;
        return new JSONObject(name, new("@Comparer", GetJSONValue(comparerType, comparer, JSONFieldMode.Default)), new("@Value", json));
    }

    private bool IsWrittenAsText(float number) => _config.SerializeInfiniteFloats && !float.IsFinite(number);

    private JSONStringValue JoinNumbers(params float[] numbers) => new(string.Join(",", numbers.Select(number =>
        IsWrittenAsText(number) ? number.ToString(CultureInfo.InvariantCulture) : JSONFloatValue.Format(number))));

    /// <summary>
    /// Describes an object in messages. Values that can be formatted, strings and engine objects are shown as text. Others are described
    /// by their type, since their own text could follow a circular reference forever.
    /// </summary>
    private static string? TextOf(object? obj) => obj is IFormattable or string or EngineObject ? obj.ToString() : obj?.GetType().Name;
}
