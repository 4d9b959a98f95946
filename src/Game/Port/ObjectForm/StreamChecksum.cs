using System.Buffers.Binary;
using System.Numerics;

namespace CornerOffice.Port;

/// <summary>
/// The checksum behind the end of an [MS-NRBF] stream, which other readers ignore. Without it, a damaged name would look like the name of
/// something that the game no longer has. Streams of earlier versions have no checksum.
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
    /// Returns whether a record was read as it was written. Much of a stream does not matter for the record. If only such bytes are
    /// damaged, writing the record again gives the original checksum.
    /// </summary>
    public static bool Confirms(ISaveRecord record, ReadOnlySpan<byte> bytes, int streamLength)
    {
        var checksum = bytes[streamLength..];
        return checksum.IsEmpty || checksum.SequenceEqual(Of(bytes[..streamLength]))
            || checksum.SequenceEqual(ObjectGraphWriter.Write(record).AsSpan()[^Bytes..]);
    }
}
