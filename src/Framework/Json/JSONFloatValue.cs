using System.Globalization;

namespace CornerOffice.Framework;

/// <summary>A number that is always written with a decimal point, so that it is not read back as an integer.</summary>
public sealed class JSONFloatValue(float value) : JSONValue
{
    private const string Largest = "340282300000000000000000000000000000000.0";

    private static readonly string _someDecimals = "." + new string('#', 29);
    private static readonly string _allDecimals = "." + new string('#', 60);

    private readonly float _value = value;

    public float FloatValue => _value;

    public override string GetJSONString(bool withWhitespace) => Format(_value);
    public override object GetRawObject() => _value;

    public static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns the number without an exponent. It is read back as the same number, except for NaN and infinity, which are replaced.
    /// </summary>
    public static string Format(float value)
    {
        if (float.IsNaN(value)) return Replace("NaN", "0.0");
        if (float.IsInfinity(value)) return value > 0 ? Replace("infinity", Largest) : Replace("negative infinity", "-" + Largest);

        var size = MathF.Abs(value);
        var whole = MathF.Floor(size);
        var sign = value < 0 ? "-" : "";
        var text = sign + ((double)whole).ToString("F0", CultureInfo.InvariantCulture);
        var fraction = size - whole;
        if (fraction == 0) return text + ".0";

        // The short form has seven digits, which is not always enough.
        var shortForm = text + fraction.ToString(_someDecimals, CultureInfo.InvariantCulture);
        return Parse(shortForm) == value ? shortForm : text + ((double)fraction).ToString(_allDecimals, CultureInfo.InvariantCulture);
    }

    private static string Replace(string what, string by)
    {
        Log.Error($"Cannot convert {what} float to JSON");
        return by;
    }
}
