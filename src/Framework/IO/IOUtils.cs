using System.Text;

namespace CornerOffice.Framework;

/// <summary>Checksums, and whole objects as bytes.</summary>
public static class IOUtils
{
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
        _crcTable = new uint[256];
        for (var i = 0u; i < 256; i++)
        {
            var entry = i;
            for (var bit = 0; bit < 8; bit++) entry = (entry & 1) == 0 ? entry >> 1 : entry >> 1 ^ 0xEDB88320;
            _crcTable[i] = entry;
        }
    }

    /// <summary>An object with all that it leads to, as JSON text in bytes.</summary>
    public static byte[] ObjectToBytes(object? obj)
    {
        var serializer = new JSONSerializer();
        serializer.BeginSerialization();
        var value = obj is null ? null : serializer.GetJSONValue(typeof(object), obj, JSONFieldMode.Default);
        return Encoding.UTF8.GetBytes(new JSONObject(new JSONField("object", value)).GetJSONString(false));
    }

    /// <summary>The object again; only types of the game that fit are made.</summary>
    public static T? BytesToObject<T>(byte[] data)
    {
        var deserializer = new JSONDeserializer();
        deserializer.BeginDeserialization();
        var obj = deserializer.Deserialize<T>(new JSONObject(Encoding.UTF8.GetString(data)).GetField("object"));
        deserializer.EndDeserialization();
        return obj;
    }

    public static void ObjectToFile(object? obj, string filepath) => SafeFile.Write(filepath, ObjectToBytes(obj));
    public static T? FileToObject<T>(string filepath) => BytesToObject<T>(File.ReadAllBytes(filepath));
}
