namespace CornerOffice.Port;

/// <summary>
/// The byte with which each kind of record begins in the format of .NET's BinaryFormatter ([MS-NRBF]). Only the kinds that a save uses are
/// listed.
/// </summary>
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

/// <summary>The declared type of a member, or of the items of an array.</summary>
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

/// <summary>A declared type. Some kinds also name a primitive type or a class.</summary>
internal readonly record struct StreamType(StreamKind Kind, StreamPrimitive Primitive = StreamPrimitive.None, string ClassName = "");
