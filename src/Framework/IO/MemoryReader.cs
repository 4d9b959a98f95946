/*
 * Copies the next bytes of an array straight into the memory of the wanted value, and each read
 * moves the shared stream position on by the size of that value. The bytes carry no types or
 * lengths, so the caller must ask for the same types as were written and must know the byte length
 * of each text or array.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>Reads values that a <see cref="MemoryWriter"/> wrote, in the same order. Reading past the end throws an exception.</summary>
public sealed class MemoryReader(byte[] buffer) : IDisposable
{
    /// <summary>
    /// The stream wraps the given array without a copy, so changes made to the array later show in
    /// the reads that follow.
    /// </summary>
    private readonly MemoryStream _memoryStream = new(buffer);

    public byte[] ReadBytes(int length)
    {
        var bytes = new byte[length];
        _memoryStream.ReadExactly(bytes);
        return bytes;
    }

    public byte ReadByte() => Take<byte>();
    /// <summary>
    /// Reads a whole byte and accepts any value but 0 as true.
    /// </summary>
    public bool ReadBool() => ReadByte() != 0;
    public char ReadChar() => Take<char>();
    public double ReadDouble() => Take<double>();
    public short ReadShort() => Take<short>();
    public int ReadInt() => Take<int>();
    public long ReadLong() => Take<long>();
    public float ReadFloat() => Take<float>();
    public ushort ReadUShort() => Take<ushort>();
    public uint ReadUInt() => Take<uint>();
    public ulong ReadULong() => Take<ulong>();
    public Vector3 ReadVector3() => Take<Vector3>();
    public Vector2 ReadVector2() => Take<Vector2>();
    public Vector3Int ReadVector3Int() => Take<Vector3Int>();
    public Vector2Int ReadVector2Int() => Take<Vector2Int>();
    public Quaternion ReadQuaternion() => Take<Quaternion>();
    public DateTime ReadDateTime() => DateTime.FromBinary(ReadLong());

    /// <summary>Reads a text that takes up this many bytes.</summary>
    public string ReadString(int length) => ReadString(length, Encoding.Unicode);

    /// <inheritdoc cref="ReadString(int)"/>
    public string ReadString(int length, Encoding encoding) => encoding.GetString(ReadBytes(length));

    public void Dispose() => _memoryStream.Dispose();

    private T Take<T>() where T : unmanaged
    {
        var value = default(T);
        // The span covers the local variable itself, so the bytes land in it without a buffer in
        // between: 2 for a char, 4 for an int.
        _memoryStream.ReadExactly(MemoryMarshal.AsBytes(new Span<T>(ref value)));
        return value;
    }
}
