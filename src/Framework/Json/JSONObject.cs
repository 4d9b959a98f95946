using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>A JSON object: named values in their order. If a name occurs twice, the first one counts.</summary>
public sealed class JSONObject : JSONValue
{
    private JSONField[] _fields;

    public JSONObject(params JSONField[] fields) => _fields = fields;

    public JSONObject(string jsonString) => _fields = new JSONReader(jsonString).ReadDocument();

    public int FieldCount => _fields.Length;
    public JSONField[] Fields => _fields;

    public JSONField GetField(string fieldName) =>
        TryGetField(fieldName, out var field) ? field : throw new ArgumentException($"JSON field not found: {fieldName}");

    public bool TryGetField(string fieldName, [NotNullWhen(true)] out JSONField? field) =>
        (field = Array.Find(_fields, f => f.Name == fieldName)) is not null;
    public bool HasField(string fieldName) => TryGetField(fieldName, out _);
    public void AppendField(JSONField field) => _fields = _fields.WithAddedElement(field);
    public void InsertField(JSONField field, int index) => _fields = _fields.WithInsertedElement(field, index);
    public void ReplaceField(int fieldIndex, JSONField newField) => _fields[fieldIndex] = newField;

    /// <summary>Replaces the first field with the same name. Returns false if there is none.</summary>
    public bool TryReplaceField(JSONField newField)
    {
        var index = Array.FindIndex(_fields, field => field.Name == newField.Name);
        if (index >= 0) ReplaceField(index, newField);
        return index >= 0;
    }

    /// <summary>
    /// Returns the value of the first field with the given name. If it is missing or of another type, logs that and returns the default.
    /// </summary>
    public T? GetFieldValue<T>(string fieldName)
    {
        if (!TryGetField(fieldName, out var field)) Log.Error($"JSON field was not found: {fieldName}");
        else if (Holds<T>(field, out var result)) return result;
        return default;
    }

    /// <summary>
    /// Gets the value of the first field that has the given name and a value of type <typeparamref name="T"/>. Returns false if there is
    /// none. Fields with the name but another type are logged as errors.
    /// </summary>
    public bool TryGetFieldValue<T>(string fieldName, [NotNullWhen(true)] out T? result)
    {
        foreach (var field in _fields)
            if (field.Name == fieldName && Holds(field, out result)) return true;
        result = default;
        return false;
    }

    public override string GetJSONString(bool withWhitespace)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var compact = "{" + string.Join(",", _fields.Select(field => field.GetJSONString(false))) + "}";
        return withWhitespace ? FormatJSONString(compact) : compact;
    }

    public override object GetRawObject() => _fields;

    /// <summary>Reads a name with its value.</summary>
    public static JSONField ParseField(string text)
    {
        var reader = new JSONReader(text);
        return reader.ReadAll(reader.ReadField);
    }

    /// <summary>Reads a value of any kind. Returns null for "null".</summary>
    public static JSONValue? ParseValue(string text)
    {
        var reader = new JSONReader(text);
        return reader.ReadAll(reader.ReadValue);
    }

    public static JSONArrayValue ParseArray(string text) =>
        ParseValue(text) as JSONArrayValue ?? throw new FormatException("JSON text is not an array");

    /// <summary>Returns the text without tabs, line feeds and spaces, except for those within strings.</summary>
    public static string StripFormattingFromJSONString(string text)
    {
        var stripped = new StringBuilder(text.Length);
        foreach (var (c, isText) in Characters(text))
            if (isText || c is not ('\t' or '\n' or ' ')) stripped.Append(c);
        return stripped.ToString();
    }

    /// <summary>
    /// Returns the given JSON text with line breaks and tabs added. The text must not have any white space outside its strings yet.
    /// </summary>
    public static string FormatJSONString(string text)
    {
        var formatted = new StringBuilder(text.Length * 2);
        var depth = 0;
        var afterColon = false;
        foreach (var (c, isText) in Characters(text))
        {
            if (isText) formatted.Append(c);
            else if (c is '{' or '[')
            {
                if (afterColon) BreakLine();
                formatted.Append(c);
                depth++;
                BreakLine();
            }
            else if (c is '}' or ']')
            {
                depth--;
                BreakLine();
                formatted.Append(c);
            }
            else if (c == ':') formatted.Append(" : ");
            else formatted.Append(c);
            if (!isText && c == ',') BreakLine();
            afterColon = !isText && c == ':';
        }
        return formatted.ToString();

        void BreakLine() => formatted.Append('\n').Append('\t', depth);
    }

    /// <summary>Returns each character, and whether it belongs to a string. The quotes count as a part of the string.</summary>
    private static IEnumerable<(char c, bool isText)> Characters(string text)
    {
        var inString = false;
        var isEscaped = false;
        foreach (var c in text)
        {
            var isQuote = c == '"' && !isEscaped;
            yield return (c, inString || isQuote);
            if (isQuote) inString = !inString;
            isEscaped = inString && c == '\\' && !isEscaped;
        }
    }

    private static bool Holds<T>(JSONField field, [NotNullWhen(true)] out T? result)
    {
        if (field.JSONValue?.GetRawObject() is T value)
        {
            result = value;
            return true;
        }
        Log.Error($"JSON field is not {typeof(T).Name}: {field.Name}");
        result = default;
        return false;
    }
}
