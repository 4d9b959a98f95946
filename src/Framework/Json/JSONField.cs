/*
 * Pairs a name with a JSON value for the field array of a JSONObject; the constructors for plain
 * values wrap them in the matching JSONValue class, and both parts can be replaced in place.
 */
namespace CornerOffice.Framework;

/// <summary>A value of a JSON object, with its name.</summary>
public sealed class JSONField(string name, JSONValue? value = null)
{
    private string _name = name;
    private JSONValue? _value = value;

    public JSONField(string name, string value) : this(name, new JSONStringValue(value)) { }

    public JSONField(string name, int value) : this(name, new JSONIntValue(value)) { }

    public JSONField(string name, float value) : this(name, new JSONFloatValue(value)) { }

    public JSONField(string name, bool value) : this(name, new JSONBooleanValue(value)) { }

    public JSONField(string name, JSONValue?[] value) : this(name, new JSONArrayValue(value)) { }

    public string Name => _name;
    public JSONValue? JSONValue => _value;

    public void SetName(string name) => _name = name;
    public void SetValue(JSONValue? value) => _value = value;

    /// <summary>
    /// A missing value is written as the word null, so the field keeps its name in the text instead
    /// of disappearing.
    /// </summary>
    public string GetJSONString(bool withWhitespace) => $"{JSONStringValue.Quote(_name)}:{_value?.GetJSONString(withWhitespace) ?? "null"}";
}
