/*
 * Appends the raw memory of each value to a growing stream, from which the result is taken as a
 * new array. Neither types nor lengths are recorded, so the order and types of the calls are the
 * format, and a reader has to repeat them.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>
/// Writes values one after the other, with nothing in between. Numbers are written with their lowest byte first, and texts without their
/// length.
/// </summary>
public sealed class MemoryWriter : IDisposable
{
    private readonly MemoryStream _memoryStream = new();

    public void Write(byte[] bytes) => _memoryStream.Write(bytes);
    public void Write(byte value) => Append(value);
    public void Write(bool value) => Append(value);
    public void Write(char value) => Append(value);
    public void Write(double value) => Append(value);
    public void Write(short value) => Append(value);
    public void Write(int value) => Append(value);
    public void Write(long value) => Append(value);
    public void Write(float value) => Append(value);
    public void Write(ushort value) => Append(value);
    public void Write(uint value) => Append(value);
    public void Write(ulong value) => Append(value);
    public void Write(Vector3 value) => Append(value);
    public void Write(Vector2 value) => Append(value);
    public void Write(Vector3Int value) => Append(value);
    public void Write(Vector2Int value) => Append(value);
    public void Write(Quaternion value) => Append(value);
    /// <summary>
    /// Stored as a long of 8 bytes that holds the kind of the time as well as its ticks.
    /// </summary>
    public void Write(DateTime value) => Append(value.ToBinary());
    public void Write(string value) => Write(value, Encoding.Unicode);
    /// <summary>
    /// A reader needs the number of bytes, not of characters: abc takes 6 in Unicode but 3 in
    /// UTF-8.
    /// </summary>
    public void Write(string value, Encoding encoding) => Write(encoding.GetBytes(value));

    public byte[] GetAllBytes() => _memoryStream.ToArray();
    public byte[] GetBytes(int offset, int length) => GetAllBytes().SubArray(offset, length);
    public void Dispose() => _memoryStream.Dispose();

    /// <summary>
    /// The bytes follow the layout of the type in memory, so reordering or resizing the fields of a
    /// struct such as Vector3 changes the format.
    /// </summary>
    private void Append<T>(T value) where T : unmanaged => _memoryStream.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));
}
