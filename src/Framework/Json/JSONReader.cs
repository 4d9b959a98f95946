/*
 * Turns JSON text into fields and values by recursive descent over one shared position, _at. Each
 * read method starts at that position and leaves it just behind what it consumed, so the methods
 * can call each other in the order of the grammar. Brackets are handled by ReadItems, which calls
 * back into ReadField or ReadValue for its contents. The outermost call goes through ReadAll,
 * which rejects text left over at the end. The position is not reset, so a reader serves for one
 * text and one pass.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>Parses a JSON text, character by character.</summary>
internal sealed class JSONReader(string text)
{
    private int _at;

    public JSONField[] ReadDocument()
    {
        Expect('{');
        return ReadAll(ReadFields);
    }

    /// <summary>
    /// Returns what <paramref name="read"/> reads. Throws a <see cref="FormatException"/> if anything but white space follows it in the
    /// text.
    /// </summary>
    public T ReadAll<T>(Func<T> read)
    {
        var thing = read();
        SkipSpace();
        return _at == text.Length ? thing : throw Mistake("the end");
    }

    public JSONField ReadField()
    {
        var name = ReadString();
        Expect(':');
        return new(name, ReadValue());
    }

    public JSONValue? ReadValue()
    {
        SkipSpace();
        // Peek throws at the end of the text, so a missing value is reported as a format error.
        switch (Peek())
        {
            case '"': return new JSONStringValue(ReadString());
            case '{':
                _at++;
                return new JSONObject(ReadFields());
            case '[':
                _at++;
                return new JSONArrayValue(ReadItems(']', ReadValue));
        }
        // The decimal point alone picks the number type: 2.0 becomes a float and 2 an integer. An
        // integer outside the range of int throws an OverflowException, not a FormatException.
        return ReadWord() switch
        {
            "null" => null,
            "true" => new JSONBooleanValue(true),
            "false" => new JSONBooleanValue(false),
            var number when number.Contains('.') => new JSONFloatValue(JSONFloatValue.Parse(number)),
            var number => new JSONIntValue(int.Parse(number, CultureInfo.InvariantCulture)),
        };
    }

    private JSONField[] ReadFields() => ReadItems('}', ReadField);

    /// <summary>Reads items up to the closing bracket. Extra commas are ignored.</summary>
    private T[] ReadItems<T>(char end, Func<T> readItem)
    {
        // Nested brackets recurse through this method. A stack overflow could not be caught, so
        // very deep nesting is turned into an ordinary exception first.
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack()) throw Mistake("fewer open brackets");
        var items = new List<T>();
        while (true)
        {
            while (SkipSpace() == ',') _at++;
            if (Peek() == end) break;
            items.Add(readItem());
            // Two items need a comma between them, so ["a" "b"] fails here. If the text ends
            // instead, Peek throws.
            if (SkipSpace() != ',' && Peek() != end) throw Mistake($"',' or '{end}'");
        }
        _at++;
        return [.. items];
    }

    private string ReadString()
    {
        Expect('"');
        var content = new StringBuilder();
        // ReadEscaped stops on the last character of the escape, and the loop's own increment then
        // steps past it.
        for (; Peek() != '"'; _at++) content.Append(Peek() == '\\' ? ReadEscaped() : Peek());
        _at++;
        return content.ToString();
    }

    private char ReadEscaped()
    {
        _at++;
        switch (Peek())
        {
            case 'n': return '\n';
            case 't': return '\t';
            case 'r': return '\r';
            case 'b': return '\b';
            case 'f': return '\f';
            case 'u':
                if (_at + 4 >= text.Length) throw Mistake("four digits");
                _at += 4;
                // With the u at position 5, the digits are at 6 to 9; _at is now 9, so the slice
                // starts at 6.
                return (char)ushort.Parse(text.AsSpan(_at - 3, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
            case var plain: return plain;
        }
    }

    private string ReadWord()
    {
        // Stops before the comma or bracket, which ReadItems still has to see. Trimming removes
        // white space in front of it, as in "5 }".
        var start = _at;
        while (_at < text.Length && text[_at] is not (',' or '}' or ']')) _at++;
        return text[start.._at].Trim();
    }

    private void Expect(char c)
    {
        if (SkipSpace() != c) throw Mistake($"'{c}'");
        _at++;
    }

    private char Peek() => _at < text.Length ? text[_at] : throw Mistake("more");

    /// <summary>Skips spaces and returns the next character, or null at the end.</summary>
    private char? SkipSpace()
    {
        while (_at < text.Length && char.IsWhiteSpace(text[_at])) _at++;
        return _at < text.Length ? text[_at] : null;
    }

    private FormatException Mistake(string expected) => new($"JSON text should have {expected} at position {_at}");
}
