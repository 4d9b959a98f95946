using System.Text;
using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>Finds fonts of the player's system for letters that the game's own font lacks, for instance in players' names.</summary>
internal static class SystemFonts
{
    /// <summary>The fonts that are open, by name and weight.</summary>
    [PerRun] private static readonly Dictionary<(string, int), FontFace> _open = [];

    [PerRun] private static readonly Dictionary<(Rune, bool), FontFace?> _found = [];

    /// <summary>
    /// Returns a font for a letter. Null on a <see cref="Stage"/>, which uses no fonts of the system, so that tests look the same
    /// everywhere.
    /// </summary>
    [PerRun] public static Func<Rune, SKFontStyle, SKTypeface?>? Source;

    /// <summary>Returns a font that has the letter. It is the same font each time. Null if no font has the letter.</summary>
    public static FontFace? Find(Rune letter, bool bold)
    {
        if (Source is null) return null;
        if (_found.TryGetValue((letter, bold), out var known)) return known;

        // The system may return a font that lacks the letter, so this checks the font.
        var style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        var face = Source(letter, style) is { } typeface ? Open(typeface) : null;
        return _found[(letter, bold)] = face?.Has(letter) == true ? face : null;
    }

    /// <summary>The <see cref="Source"/> of the real game: asks the system for a font.</summary>
    public static SKTypeface? AskSystem(Rune letter, SKFontStyle style) =>
        OperatingSystem.IsLinux() ? LinuxFonts.Find(letter, style) : SKFontManager.Default.MatchCharacter(null, style, null, letter.Value);

    private static FontFace Open(SKTypeface typeface)
    {
        var key = (typeface.FamilyName, typeface.FontWeight);
        if (!_open.TryGetValue(key, out var face)) _open[key] = face = new(typeface);
        return face;
    }
}
