using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// Writes records as indented JSON. Every record and list gets a number as "$id". When the same record or list appears again, only this
/// number is written, as "$ref".
/// </summary>
internal sealed class LevelJsonWriter(Utf8JsonWriter json) : StoredValues
{
    private static readonly JsonWriterOptions _layout =
        new() { Indented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly Dictionary<object, string> _ids = new(ReferenceEqualityComparer.Instance);

    /// <summary>Returns a record as JSON in UTF-8.</summary>
    public static ReadOnlySpan<byte> Write(ILevelRecord record)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(buffer, _layout)) new LevelJsonWriter(json).WriteValue(record);
        return buffer.WrittenSpan;
    }

    public override void Exchange<T>(string name, ref T field)
    {
        json.WritePropertyName(name);
        WriteValue(field);
    }

    /// <summary>
    /// Returns a number as text. It has 7 digits if they are exact enough to read the same float, and 9 otherwise. It never looks like an
    /// integer.
    /// </summary>
    private static string Format(float number)
    {
        var culture = CultureInfo.InvariantCulture;
        var text = number.ToString("G7", culture);
        if (!float.IsFinite(number)) return $"\"{text}\"";
        if (float.Parse(text, culture) != number) text = number.ToString("G9", culture);

        // Files contain numbers from 0.00001 to 0.0001 without an exponent.
        if (text.EndsWith("E-05", StringComparison.Ordinal)) return decimal.Parse(text, NumberStyles.Float, culture).ToString(culture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }

    private void WriteValue(object? value)
    {
        switch (value)
        {
            case null: json.WriteNullValue(); break;
            case bool flag: json.WriteBooleanValue(flag); break;
            case int or Enum: json.WriteNumberValue(Convert.ToInt32(value, CultureInfo.InvariantCulture)); break;
            case float number: json.WriteRawValue(Format(number)); break;
            case string text: json.WriteStringValue(text); break;
            default: WriteNumbered(value); break;
        }
    }

    private void WriteNumbered(object value)
    {
        json.WriteStartObject();
        if (_ids.TryGetValue(value, out var id)) json.WriteString("$ref", id);
        else
        {
            _ids[value] = id = (_ids.Count + 1).ToString(CultureInfo.InvariantCulture);
            json.WriteString("$id", id);
            if (value is ILevelRecord record) record.Exchange(this);
            else WriteItems((IList)value);
        }
        json.WriteEndObject();
    }

    private void WriteItems(IList items)
    {
        json.WriteStartArray("$values");
        foreach (var item in items) WriteValue(item);
        json.WriteEndArray();
    }
}
