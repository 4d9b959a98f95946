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

    /// <summary>Whether something else stands behind the stream, which ends after so many of the bytes.</summary>
    public static bool IsWrong(ReadOnlySpan<byte> bytes, int streamLength) =>
        bytes.Length > streamLength && !bytes[streamLength..].SequenceEqual(Of(bytes[..streamLength]));
}
