namespace CornerOffice.Framework;

/// <summary>Reads and creates lines of values that are separated by commas.</summary>
public static class CSV
{
    /// <summary>Returns the values of a line. Empty values are null, but an empty value at the end of the line is left out.</summary>
    public static List<string?> ParseLine(string line)
    {
        var fields = new List<string?>();
        var start = 0;
        var inQuotes = false;
        for (var i = 0; i < line.Length; i++)
        {
            if (line[i] == '"') inQuotes = !inQuotes;
            if (line[i] != ',' || inQuotes) continue;
            fields.Add(ParseField(line[start..i]));
            start = i + 1;
        }
        if (start < line.Length) fields.Add(ParseField(line[start..]));
        return fields;
    }

    /// <summary>Returns a fixed number of values. Those that the line lacks are null.</summary>
    public static string?[] ParseLine(string line, int numColumns)
    {
        var fields = ParseLine(line);
        if (fields.Count > numColumns) Log.Error("More fields than expected in CSV line.");
        fields.Resize(numColumns, null);
        return [.. fields];
    }

    /// <summary>
    /// Returns a value without the quotes around it, or null for an empty field. Two quotes in a row inside the value become one.
    /// </summary>
    public static string? ParseField(string field)
    {
        field = field.Trim();
        if (field == "") return null;
        if (field.Length > 1 && field[0] == '"') field = field[1..^1];
        return field.Replace("\"\"", "\"");
    }

    public static string CreateLine(params object?[] fields) => string.Join(",", fields.Select(CreateField));

    private static string CreateField(object? field)
    {
        var text = FormattableString.Invariant($"{field}");
        return text.AsSpan().ContainsAny(",\"\r\n") ? $"\"{text.Replace("\"", "\"\"")}\"" : text.Trim();
    }
}
