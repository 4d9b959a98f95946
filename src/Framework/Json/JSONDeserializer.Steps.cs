using System.Reflection;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <content>Single steps, for custom serializers that read parts of their value the usual way.</content>
public sealed partial class JSONDeserializer
{
    /// <summary>A scene object or component is found only when the session ends, and is then set in the given field.</summary>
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

    public static object GetEnumObject(Type type, JSONField field) => ReadEnum(type, field.JSONValue!.GetRawObject());
    public Vector2 GetVector2Object(JSONField field) => (Vector2)DeserializeFieldValue(typeof(Vector2), field)!;
    public Vector3 GetVector3Object(JSONField field) => (Vector3)DeserializeFieldValue(typeof(Vector3), field)!;
    public Quaternion GetQuaternionObject(JSONField field) => (Quaternion)DeserializeFieldValue(typeof(Quaternion), field)!;
    public Array? GetArrayObject(Type type, JSONField field) => (Array?)DeserializeFieldValue(type, field);
    public IList? GetListObject(Type type, JSONField field) => (IList?)DeserializeFieldValue(type, field);
    public IDictionary? GetDictionaryObject(Type type, JSONField field) => (IDictionary?)DeserializeFieldValue(type, field);
    public object? GetReferenceTypeObject(Type type, JSONField field) => DeserializeFieldValue(type, field);

    public object? DeserializeWithCustomSerializer(Type type, JSONValue? value, CustomJSONSerializer serializer) =>
        serializer.Deserialize(this, type, value);

    /// <summary>No constructor of the game's runs: every member comes from the text.</summary>
    public static object InstantiateObject(Type type) =>
        JSONCollections.BaseOf(type) is null ? RuntimeHelpers.GetUninitializedObject(type) : JSONCollections.Make(type, null);

    /// <summary>Values of scriptable enumerations are found at once instead.</summary>
    public static bool IsResolvableEngineObjectType(Type type) => type.IsTypeOf<EngineObject>() && !type.IsTypeOf<ScriptableEnum>();
}
