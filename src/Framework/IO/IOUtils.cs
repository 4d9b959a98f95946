using System.Text;

namespace CornerOffice.Framework;

/// <summary>Checksums, and whole objects as bytes.</summary>
public static class IOUtils
{
    // A half of a character that takes two cannot be written, and says so.
    private static readonly UTF8Encoding _encoding = new(false, throwOnInvalidBytes: true);

    private static uint[]? _crcTable;

    /// <summary>The CRC-32 of IEEE 802.3.</summary>
    public static uint GetCRCChecksum(byte[] bytes)
    {
        if (_crcTable is null) ComputeCRCTable();
        var checksum = uint.MaxValue;
        foreach (var b in bytes) checksum = _crcTable![(checksum ^ b) & 0xFF] ^ checksum >> 8;
        return ~checksum;
    }

    /// <summary>The same, the lowest byte first.</summary>
    public static byte[] GetCRCChecksumBytes(byte[] bytes)
    {
        var checksum = GetCRCChecksum(bytes);
        return [(byte)checksum, (byte)(checksum >> 8), (byte)(checksum >> 16), (byte)(checksum >> 24)];
    }

    public static void ComputeCRCTable()
    {
        var table = new uint[256];
        for (var i = 0u; i < 256; i++)
        {
            var entry = i;
            for (var bit = 0; bit < 8; bit++) entry = (entry & 1) == 0 ? entry >> 1 : entry >> 1 ^ 0xEDB88320;
            table[i] = entry;
        }

        // Only now, as another thread may ask for a checksum too.
        _crcTable = table;
    }

    /// <summary>An object with all that it leads to, as JSON text in bytes.</summary>
    public static byte[] ObjectToBytes(object? obj)
    {
        var serializer = new JSONSerializer();
        serializer.BeginSerialization(new() { SerializeInfiniteFloats = true }, JSONSerializer.LogLevel.None);
        var value = obj is null ? null : serializer.GetJSONValue(typeof(object), obj, JSONFieldMode.Default);
        return _encoding.GetBytes(new JSONObject(new JSONField("object", value)).GetJSONString(false));
    }

    /// <summary>The object again; only types that fit are made. One of another type cannot be cast.</summary>
    public static T? BytesToObject<T>(byte[] data)
    {
        var json = new JSONObject(_encoding.GetString(data)).GetField("object").JSONValue;
        var deserializer = new JSONDeserializer();
        deserializer.BeginDeserialization();
        try
        {
            // A text, a number and a truth tell what they are, and are not converted.
            var obj = deserializer.Deserialize(json is JSONObject or JSONArrayValue ? typeof(T) : typeof(object), json);
            deserializer.EndDeserialization();
            return (T?)obj;
        }
        catch (JSONSerializationException error) when (error.InnerException is InvalidCastException)
        {
            throw new InvalidCastException(error.InnerException.Message, error);
        }
    }

    public static void ObjectToFile(object? obj, string filepath) => SafeFile.Write(filepath, ObjectToBytes(obj));
    public static T? FileToObject<T>(string filepath) => BytesToObject<T>(File.ReadAllBytes(filepath));
}
