using System.Globalization;
using System.Text;

namespace CornerOffice.Engine;

/// <summary>
/// Finds the glyphs of a text. Letters that the game's own font lacks come from the fonts of the player's system. Letters that no font
/// has are shown as a box.
/// </summary>
internal static class Typesetter
{
    private const string Box = "□";

    public static void Set(string text, int start, int length, bool bold, List<ShapedGlyph> glyphs)
    {
        var first = glyphs.Count;
        FontFace.Of(bold).Shape(text, start, length, glyphs);
        for (var i = first; i < glyphs.Count; i++)
        {
            if (glyphs[i].Glyph > 0 || char.IsControl(text[glyphs[i].Character])) continue;
            glyphs.RemoveRange(first, glyphs.Count - first);
            SetInSeveralFonts(text, start, start + length, bold, glyphs);
            return;
        }
    }

    /// <summary>
    /// Finds the glyphs when one font is not enough. Neighbouring letters with the same font and the same level of
    /// <see cref="ReadingOrder"/> are shaped together, since the shape of many letters depends on their neighbours.
    /// </summary>
    private static void SetInSeveralFonts(string text, int start, int end, bool bold, List<ShapedGlyph> glyphs)
    {
        var levels = ReadingOrder.FindLevels(text.AsSpan(start..end));
        for (int at = start, next; at < end; at = next)
        {
            var (face, level, first) = (FindFace(text, at, end, bold), levels[at - start], glyphs.Count);
            next = EndOfLetter(text, at, end);
            while (face is not null && next < end && levels[next - start] == level && FindFace(text, next, end, bold) == face)
                next = EndOfLetter(text, next, end);

            if (face is not null) face.Shape(text, at, next - at, glyphs);
            else FontFace.Of(bold).Shape(Box, 0, Box.Length, glyphs);
            for (var i = first; i < glyphs.Count; i++)
                glyphs[i] = glyphs[i] with { Level = level, Character = face is null ? at : glyphs[i].Character };
        }
    }

    /// <summary>Returns the font for a letter, which may consist of several characters. Null if no font has it.</summary>
    private static FontFace? FindFace(string text, int at, int end, bool bold)
    {
        var own = FontFace.Of(bold);
        foreach (var part in text.AsSpan(at..EndOfLetter(text, at, end)).EnumerateRunes())
            if (!own.Has(part) && !IsInvisible(part)) return SystemFonts.Find(part, bold);
        return own;
    }

    private static int EndOfLetter(string text, int at, int end) => at + StringInfo.GetNextTextElementLength(text.AsSpan(at..end));

    /// <summary>Whether a character is invisible and only changes how its neighbours look.</summary>
    private static bool IsInvisible(Rune part) =>
        Rune.GetUnicodeCategory(part) is UnicodeCategory.Control or UnicodeCategory.Format || part.Value is >= 0xfe00 and <= 0xfe0f;
}
