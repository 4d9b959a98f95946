using System.Buffers.Binary;
using System.Numerics;

namespace CornerOffice.Port;

/// <summary>
/// Stands behind the end of an [MS-NRBF] stream, where other readers no longer look. Without it, a damaged name would be taken
/// for one that the game no longer has. The streams of earlier versions have none.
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
    /// Whether a record was read from these bytes as it was written. Much of a stream says nothing that a record keeps; where only
    /// that is damaged, the record is written again as it was.
    /// </summary>
    public static bool Confirms(ISaveRecord record, ReadOnlySpan<byte> bytes, int streamLength)
    {
        var checksum = bytes[streamLength..];
        return checksum.IsEmpty || checksum.SequenceEqual(Of(bytes[..streamLength]))
            || checksum.SequenceEqual(ObjectGraphWriter.Write(record).AsSpan()[^Bytes..]);
    }
}
