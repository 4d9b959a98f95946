using System.Buffers.Binary;
using System.Numerics;

namespace CornerOffice.Port;

/// <summary>
/// The checksum that follows a stream in the format of .NET's BinaryFormatter ([MS-NRBF]). Other readers ignore it. It reveals damaged
/// names, which would otherwise pass for names of things that the game no longer has. Streams of earlier versions have no checksum.
/// </summary>
internal static class StreamChecksum
{
    public const int Bytes = sizeof(uint);

    public static byte[] Of(ReadOnlySpan<byte> stream)
    {
        var sum = uint.MaxValue;
        foreach (var next in stream) sum = BitOperations.Crc32C(sum, next);
        var checksum = new byte[Bytes];
        BinaryPrimitives.WriteUInt32LittleEndian(checksum, sum);
        return checksum;
    }

    /// <summary>
    /// Returns whether a record was read undamaged. A stream without a checksum is accepted. Damage that has changed nothing in the record
    /// is accepted, too. In that case, writing the record again gives the original checksum.
    /// </summary>
    public static bool Confirms(ISaveRecord record, ReadOnlySpan<byte> bytes, int streamLength)
    {
        var checksum = bytes[streamLength..];
        return checksum.IsEmpty || checksum.SequenceEqual(Of(bytes[..streamLength]))
            || checksum.SequenceEqual(ObjectGraphWriter.Write(record).AsSpan()[^Bytes..]);
    }
}
