namespace CornerOffice.Engine;

/// <summary>
/// Finds the order in which characters are drawn. Arabic and Hebrew are read from right to left, and numbers within them from left to
/// right. Each character has a level: 0 is read from the left, 1 from the right, and 2 is a number within text of level 1.
/// </summary>
internal static class ReadingOrder
{
    private const byte FromLeft = 0, FromRight = 1, NumberWithin = 2;

    /// <summary>Returns the level of each character.</summary>
    public static byte[] FindLevels(ReadOnlySpan<char> text)
    {
        var levels = new byte[text.Length];
        var isFromRight = false;
        var last = -1;
        for (var i = 0; i < text.Length; i++)
        {
            var isDigit = char.IsDigit(text[i]);
            if (!isDigit && !char.IsLetter(text[i]) && !IsFromRight(text[i])) continue;
            if (!isDigit) isFromRight = IsFromRight(text[i]);
            if (isFromRight) levels[i] = isDigit ? NumberWithin : FromRight;
            if (last >= 0) levels.AsSpan((last + 1)..i).Fill(FindLevelBetween(levels[last], levels[i], text[(last + 1)..i]));
            last = i;
        }
        return levels;
    }

    /// <summary>Sorts the glyphs of a line from left to right. The line contains their indices in the text's glyphs.</summary>
    public static void Arrange(Span<int> line, ReadOnlySpan<PlacedGlyph> glyphs)
    {
        for (var level = NumberWithin; level > FromLeft; level--)
            for (var start = 0; start < line.Length; start++)
            {
                var end = start;
                while (end < line.Length && glyphs[line[end]].Level >= level) end++;
                line[start..end].Reverse();
                start = end;
            }
    }

    /// <summary>Returns the level of spaces and signs, which depends on the letters on both sides of them.</summary>
    private static byte FindLevelBetween(byte before, byte after, ReadOnlySpan<char> signs)
    {
        if (before == FromLeft || after == FromLeft) return FromLeft;
        var isWithinNumber = before == NumberWithin && after == NumberWithin && signs is [not ' '];
        return isWithinNumber ? NumberWithin : FromRight;
    }

    private static bool IsFromRight(char letter) =>
        letter is (>= '\u0590' and <= '\u08ff') or (>= '\ufb1d' and <= '\ufdff') or (>= '\ufe70' and <= '\ufefe');
}
