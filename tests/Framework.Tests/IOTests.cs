/*
 * Checks that values survive being turned into bytes or CSV text and back. Raw values go through
 * MemoryWriter and MemoryReader, which must be called in the same order, and whole objects go
 * through IOUtils. The stage collects logged errors, which is how the CSV test sees that surplus
 * fields were reported.
 */
namespace CornerOffice.Framework.Tests;

public sealed class IOTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ChecksumsMatchReferenceValues()
    {
        Assert.Equal(0xCBF43926, IOUtils.GetCRCChecksum("123456789"u8.ToArray()));
        Assert.Equal(0u, IOUtils.GetCRCChecksum([]));
    }

    [Fact]
    public void WrittenValuesCanBeReadBack()
    {
        using var writer = new MemoryWriter();
        writer.Write(1);
        writer.Write(1f);
        writer.Write("ab");
        // Numbers are written with the lowest byte first. Text takes two bytes per character and
        // has neither a length nor an end mark, so the reader must be told the length in bytes: 4
        // for "ab".
        Assert.Equal([1, 0, 0, 0, 0, 0, 0x80, 0x3F, 0x61, 0, 0x62, 0], writer.GetAllBytes());
        var now = DateTime.Now;
        writer.Write(now);
        writer.Write(new Vector3Int(1, 2, 3));

        using var reader = new MemoryReader(writer.GetAllBytes());
        Assert.Equal((1, 1f, "ab", now, new Vector3Int(1, 2, 3)),
            (reader.ReadInt(), reader.ReadFloat(), reader.ReadString(4), reader.ReadDateTime(), reader.ReadVector3Int()));
        // Everything has been read by now, so one more byte is past the end.
        Assert.Throws<EndOfStreamException>(() => reader.ReadByte());
    }

    [Fact]
    public void ObjectsConvertToBytesAndBack()
    {
        Check(5);
        Check(5L);
        Check((byte)5);
        Check(0.1);
        Check(12.50m);
        Check(DayOfWeek.Friday);
        Check(DateTime.Now);
        Check(new Vector3(1, 2.5f, -3));
        Check(new Vector3(float.NaN, float.PositiveInfinity, float.NegativeInfinity));
        Check(new[] { float.NaN, float.PositiveInfinity, 1 });
        // With object as the type asked for, only the bytes can tell that this is a float.
        Check<object>(float.NegativeInfinity);
        Check((1, "a"));
        Check(new HashSet<string> { "a", "b" });
        Check(new Queue<int>([1, 2]));
        Check(new Dictionary<string, List<int>> { ["a"] = [1, 2] });
        Check<object>(new[] { 1L });
        Assert.Equal([5], IOUtils.BytesToObject<Record>(IOUtils.ObjectToBytes(new Record { Ages = [5] }))!.Ages);
        Assert.Null(IOUtils.BytesToObject<string>(IOUtils.ObjectToBytes(null)));

        // The stored type must fit the requested one. An int isn't converted to a float, although
        // C# would do so implicitly.
        Assert.Throws<InvalidCastException>(() => IOUtils.BytesToObject<float>(IOUtils.ObjectToBytes(5)));
        Assert.Throws<InvalidCastException>(() => IOUtils.BytesToObject<Record>(IOUtils.ObjectToBytes(DateTime.Now)));

        static void Check<T>(T value) => Assert.Equal(value, IOUtils.BytesToObject<T>(IOUtils.ObjectToBytes(value)));
    }

    /// <summary>
    /// Spaces around a field are dropped, those in quotes stay, and a doubled quote stands for one.
    /// An empty field between commas is null, but a comma at the end adds no field.
    /// </summary>
    [Theory]
    [InlineData("a,,b", "a|<null>|b")]
    [InlineData("x, \"1, \"\"2\"\"\" ,", "x|1, \"2\"")]
    [InlineData("\"", "\"")]
    [InlineData("", "")]
    public void LinesAreSplitAtCommas(string line, string fields) =>
        Assert.Equal(fields, string.Join("|", CSV.ParseLine(line).Select(field => field ?? "<null>")));

    [Fact]
    public void ValuesAreQuotedWhereNeededAndSurplusOnesAreDropped()
    {
        // Null becomes an empty field, and " y " loses its spaces. Quotes are added for a quote or
        // a line break inside the value.
        Assert.Equal("x,,\"a\"\"b\",y,\"1\n2\"", CSV.CreateLine("x", null, "a\"b", " y ", "1\n2"));
        Assert.Equal("a|b", string.Join("|", CSV.ParseLine("a,b,c", 2)));
        // Missing fields are filled up to the expected number without an error, so the only error
        // comes from the surplus field above.
        Assert.Equal(2, CSV.ParseLine("a", 2).Length);
        Assert.Equal("More fields than expected in CSV line.", Assert.Single(_stage.Errors));
    }

    private sealed class Record
    {
        public List<int> Ages = [];
    }
}
