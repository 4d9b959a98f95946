namespace CornerOffice.Framework;

/// <summary>Which fields of an object are written.</summary>
public enum JSONPolicy
{
    AllFields,
    MarkedFieldsOnly,
    PublicAndSerializedFieldsOnly,
    NoFields,

    /// <summary>Not even the object itself.</summary>
    NonSerialized,
}

public enum JSONFieldMode
{
    Default,

    /// <summary>Only the elements that are there, with their places.</summary>
    SparseArray,
}

/// <summary>Marks a field as written, and says how.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JSONFieldAttribute : Attribute
{
    public JSONFieldAttribute(Type customSerializerType) => CustomSerializerType = customSerializerType;

    public JSONFieldAttribute(JSONFieldMode mode) => Mode = mode;

    /// <summary>A <see cref="CustomJSONSerializer"/> for the field, or for each element of a collection.</summary>
    public Type? CustomSerializerType { get; }

    public JSONFieldMode Mode { get; }
}

/// <summary>Leaves a field out where all others are written.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NonJSONFieldAttribute : Attribute;

[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class JSONPolicyAttribute(JSONPolicy policy) : Attribute
{
    public JSONPolicy Policy => policy;
}

/// <summary>Writes and reads the fields that name it.</summary>
public abstract class CustomJSONSerializer
{
    public abstract JSONValue? Serialize(JSONSerializer serializer, Type type, object? obj);
    public abstract object? Deserialize(JSONDeserializer deserializer, Type type, JSONValue? jsonValue);
}

/// <summary>Writes and reads itself.</summary>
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
