namespace CornerOffice.Port;

/// <summary>The first byte of each record of an object stream, after [MS-NRBF].</summary>
internal enum StreamRecord : byte
{
    Header = 0,
    ClassWithId = 1,
    SystemClassWithMembersAndTypes = 4,
    ClassWithMembersAndTypes = 5,
    ObjectString = 6,
    Array = 7,
    MemberPrimitiveTyped = 8,
    MemberReference = 9,
    Null = 10,
    MessageEnd = 11,
    Library = 12,
    NullMultiple256 = 13,
    NullMultiple = 14,
    ArraySinglePrimitive = 15,
    ArraySingleObject = 16,
    ArraySingleString = 17,
}

/// <summary>What a member or the items of an array are declared as.</summary>
internal enum StreamKind : byte
{
    Primitive,
    String,
    Object,
    SystemClass,
    Class,
    ObjectArray,
    StringArray,
    PrimitiveArray,
}

internal enum StreamPrimitive : byte
{
    None = 0,
    Boolean = 1,
    Double = 6,
    Int32 = 8,
    Int64 = 9,
    Single = 11,
}

/// <summary>A declaration: the kind, and the primitive or class that some kinds add.</summary>
internal readonly record struct StreamType(StreamKind Kind, StreamPrimitive Primitive = StreamPrimitive.None, string ClassName = "");
