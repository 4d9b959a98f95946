using System.Reflection;

namespace CornerOffice.Framework;

/// <content>Reads parts of a value, for custom serializers that read the rest by themselves.</content>
public sealed partial class JSONDeserializer
{
    /// <summary>
    /// Returns the value of a field. A scene object or component is found only when <see cref="EndDeserialization"/> ends the session,
    /// and is then set in the given field.
    /// </summary>
    public object? GetObject(Type type, JSONField field, object? parentObject, FieldInfo? fieldInfo)
    {
        object? result = null;
        Read(type, field, new EngineObjectFieldReference(field.Name, parentObject, Store), fieldInfo);
        return result;

        void Store(object? value)
        {
            result = value;
            if (value is EngineObject && parentObject is not null) fieldInfo?.SetValue(parentObject, value);
        }
    }

    public static object GetEnumObject(Type type, JSONValue value) => ReadEnum(type, value.GetRawObject());
    public Vector2 GetVector2Object(JSONValue value) => (Vector2)DeserializeFieldValue(typeof(Vector2), new("", value))!;
    public Vector3 GetVector3Object(JSONValue value) => (Vector3)DeserializeFieldValue(typeof(Vector3), new("", value))!;
    public Quaternion GetQuaternionObject(JSONValue value) => (Quaternion)DeserializeFieldValue(typeof(Quaternion), new("", value))!;

    /// <summary>Returns an array of up to three dimensions. Scene objects and components are put into it when the session ends.</summary>
    /// <param name="serializer">Reads each element. Null for the usual way.</param>
    /// <param name="sparseMode">Ignored: the value itself shows whether elements were left out.</param>
    public Array GetArrayObject(Type elementType, int rank, JSONValue value, object? parentObject, FieldInfo? fieldInfo,
        CustomJSONSerializer? serializer, bool sparseMode)
    {
        CheckRank(rank);
        var type = rank == 1 ? elementType.MakeArrayType() : elementType.MakeArrayType(rank);
        return (Array)ReadStep(type, value, parentObject, fieldInfo, serializer)!;
    }

    /// <summary>Returns a list. Scene objects and components are put into it when the session ends.</summary>
    public IList GetListObject(
        Type elementType, JSONValue value, object? parentObject, FieldInfo? fieldInfo, CustomJSONSerializer? serializer) =>
        (IList)ReadStep(typeof(List<>).MakeGenericType(elementType), value, parentObject, fieldInfo, serializer)!;

    /// <summary>Returns a dictionary. Pairs with a scene object or component are added when the session ends.</summary>
    /// <param name="typeArguments">The type of the keys, then that of the values.</param>
    /// <param name="serializer">Reads each value, but not the keys. Null for the usual way.</param>
    public IDictionary GetDictionaryObject(
        Type[] typeArguments, JSONObject dictionaryObject, object? parentObject, FieldInfo? fieldInfo, CustomJSONSerializer? serializer) =>
        (IDictionary)ReadStep(typeof(Dictionary<,>).MakeGenericType(typeArguments), dictionaryObject, parentObject, fieldInfo, serializer)!;

    /// <summary>
    /// Returns the object that a value describes. If the value contains only the <c>@ID</c> of an object that was read before, returns
    /// that object.
    /// </summary>
    public object? GetReferenceTypeObject(Type type, JSONValue value) => DeserializeFieldValue(type, new("", value));

    /// <summary>Returns what a custom serializer reads from a value. For a collection, it reads each element.</summary>
    public object? DeserializeWithCustomSerializer(
        Type serializerType, Type fieldType, JSONValue? value, object? parentObject, FieldInfo? fieldInfo, JSONFieldMode mode) =>
        ReadStep(fieldType, value, parentObject, fieldInfo, GetCustomSerializer(serializerType));

    /// <summary>
    /// Returns a new object with the members that a JSON object contains. If the JSON object names a subtype, the new object has that
    /// type.
    /// </summary>
    public object InstantiateObject(Type type, JSONObject jsonObject)
    {
        var made = MakeEmpty(TypeNameOf(jsonObject) is { } name ? JSONTypes.Find(name, type) : type);
        FillObject(made, jsonObject);
        return made;
    }

    /// <summary>
    /// Whether values of a type are references to scene objects, components or assets. Scriptable enumerations derive from
    /// <see cref="EngineObject"/>, too, but their values are read in another way.
    /// </summary>
    public static bool IsResolvableEngineObjectType(Type type) => type.IsTypeOf<EngineObject>() && !type.IsTypeOf<ScriptableEnum>();

    private object? ReadStep(Type type, JSONValue? value, object? parentObject, FieldInfo? fieldInfo, CustomJSONSerializer? serializer)
    {
        object? result = null;
        ReadUnguarded(type, value, new EngineObjectFieldReference(fieldInfo?.Name ?? "", parentObject, read => result = read), serializer);
        return result;
    }
}
