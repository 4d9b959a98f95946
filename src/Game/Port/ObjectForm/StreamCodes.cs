namespace CornerOffice.Port;

/// <summary>The first byte of each kind of record that a save is written in, after [MS-NRBF].</summary>
internal enum StreamRecord : byte
{
    Header = 0,
    SystemClassWithMembersAndTypes = 4,
    ClassWithMembersAndTypes = 5,
    ObjectString = 6,
    Array = 7,
    MemberReference = 9,
    Null = 10,
    MessageEnd = 11,
    Library = 12,
    ArraySinglePrimitive = 15,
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
    Int32 = 8,
}

/// <summary>A declaration: the kind, and the primitive or class that some kinds add.</summary>
internal readonly record struct StreamType(StreamKind Kind, StreamPrimitive Primitive = StreamPrimitive.None, string ClassName = "");
