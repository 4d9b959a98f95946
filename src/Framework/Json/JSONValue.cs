using System.Globalization;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>A value of a JSON document. A null in the document is a null reference.</summary>
public abstract class JSONValue
{
    public abstract string GetJSONString(bool withWhitespace);

    /// <summary>Returns the content: a text, a number, a boolean, the fields or the elements.</summary>
    public abstract object GetRawObject();
}

public sealed class JSONStringValue(string value) : JSONValue
{
    private readonly string _value = value;

    public string StringValue => _value;

    public override string GetJSONString(bool withWhitespace) => Quote(_value);
    public override object GetRawObject() => _value;

    /// <summary>Returns a text in quotes. Only quotes and backslashes within it are escaped.</summary>
    internal static string Quote(string text) => "\"" + text.Replace("\\", "\\\\").Replace("\"", "\\\"") + "\"";
}

public sealed class JSONIntValue(int value) : JSONValue
{
    private readonly int _value = value;

    public int IntValue => _value;

    public override string GetJSONString(bool withWhitespace) => _value.ToString(CultureInfo.InvariantCulture);
    public override object GetRawObject() => _value;
}

public sealed class JSONBooleanValue(bool value) : JSONValue
{
    private readonly bool _value = value;

    public bool BooleanValue => _value;

    public override string GetJSONString(bool withWhitespace) => _value ? "true" : "false";
    public override object GetRawObject() => _value;
}

public sealed class JSONArrayValue(JSONValue?[] elements) : JSONValue
{
    private readonly JSONValue?[] _elements = elements;

    public int Length => _elements.Length;
    public JSONValue?[] Elements => _elements;

    public override string GetJSONString(bool withWhitespace)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var lineBreak = withWhitespace ? "\n" : "";
        return "[" + string.Join(",", _elements.Select(element => lineBreak + (element?.GetJSONString(withWhitespace) ?? "null"))) + "]";
    }

    public override object GetRawObject() => _elements;
}
