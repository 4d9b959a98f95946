namespace CornerOffice.Framework;

/// <summary>Decides which fields of an object are written.</summary>
public enum JSONPolicy
{
    AllFields,
    MarkedFieldsOnly,

    /// <summary>Only public fields, and those with <see cref="AuthoredAttribute"/>, are written.</summary>
    PublicAndSerializedFieldsOnly,
    NoFields,

    /// <summary>Neither the fields nor the object itself are written.</summary>
    NonSerialized,
}

public enum JSONFieldMode
{
    Default,

    /// <summary>Only elements that are not null are written, with their indices.</summary>
    SparseArray,
}

/// <summary>
/// Decides how a field is written. With <see cref="JSONPolicy.MarkedFieldsOnly"/>, only fields with this mark are written.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JSONFieldAttribute : Attribute
{
    public JSONFieldAttribute(Type customSerializerType) => CustomSerializerType = customSerializerType;

    public JSONFieldAttribute(JSONFieldMode mode) => Mode = mode;

    /// <summary>
    /// The <see cref="CustomJSONSerializer"/> that writes the field or, for a collection, each of its elements. Null for the usual way.
    /// </summary>
    public Type? CustomSerializerType { get; }

    public JSONFieldMode Mode { get; }
}

/// <summary>Marks a field that <see cref="JSONPolicy.AllFields"/> leaves out. The other policies ignore this mark.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NonJSONFieldAttribute : Attribute;

[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class JSONPolicyAttribute(JSONPolicy policy) : Attribute
{
    public JSONPolicy Policy => policy;
}

/// <summary>Writes and reads the fields whose <see cref="JSONFieldAttribute"/> names it.</summary>
public abstract class CustomJSONSerializer
{
    public abstract JSONValue? Serialize(JSONSerializer serializer, Type type, object? obj);
    public abstract object? Deserialize(JSONDeserializer deserializer, Type type, JSONValue? jsonValue);
}

/// <summary>An object that writes and reads itself.</summary>
public interface ICustomJSONSerializable
{
    JSONValue? Serialize(JSONSerializer serializer);
    void Deserialize(JSONDeserializer deserializer, JSONValue jsonValue);
}

public delegate JSONValue? JSONSerializationMethod(JSONSerializer serializer, object obj);
public delegate object? JSONDeserializationMethod(JSONDeserializer deserializer, JSONValue jsonValue);

public sealed class JSONSerializationException : Exception
{
    public JSONSerializationException(string message) : base(message) { }

    public JSONSerializationException(string message, Exception innerException) : base(message, innerException) { }
}
