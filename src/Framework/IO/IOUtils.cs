using System.Text;

namespace CornerOffice.Framework;

/// <summary>Calculates checksums, and converts whole objects to bytes and back.</summary>
public static class IOUtils
{
    // Throws an exception for a text that contains only half of a surrogate pair, since that cannot be encoded.
    private static readonly UTF8Encoding _encoding = new(false, throwOnInvalidBytes: true);

    private static uint[]? _crcTable;

    /// <summary>Returns the CRC-32 checksum as defined in IEEE 802.3.</summary>
    public static uint GetCRCChecksum(byte[] bytes)
    {
        if (_crcTable is null) ComputeCRCTable();
        var checksum = uint.MaxValue;
        foreach (var b in bytes) checksum = _crcTable![(checksum ^ b) & 0xFF] ^ checksum >> 8;
        return ~checksum;
    }

    /// <summary>Returns the CRC-32 checksum as four bytes, the lowest first.</summary>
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

        // The field is set only when the table is complete, since another thread may need it at the same time.
        _crcTable = table;
    }

    /// <summary>Returns an object, with all objects that it refers to, as the bytes of a JSON text.</summary>
    public static byte[] ObjectToBytes(object? obj)
    {
        var serializer = new JSONSerializer();
        serializer.BeginSerialization(new() { SerializeInfiniteFloats = true }, JSONSerializer.LogLevel.None);
        var value = obj is null ? null : serializer.GetJSONValue(typeof(object), obj, JSONFieldMode.Default);
        return _encoding.GetBytes(new JSONObject(new JSONField("object", value)).GetJSONString(false));
    }

    /// <summary>Returns the object that was converted to bytes. Throws an exception if it is of another type.</summary>
    public static T? BytesToObject<T>(byte[] data)
    {
        var json = new JSONObject(_encoding.GetString(data)).GetField("object").JSONValue;
        var deserializer = new JSONDeserializer();
        deserializer.BeginDeserialization();
        try
        {
            // Texts, numbers and booleans are read as what they are, and not converted to the wanted type.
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
