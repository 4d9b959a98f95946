using System.Text;
using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>The fonts of the player's system. They serve for letters that the game's own font lacks, as in players' names.</summary>
internal static class SystemFonts
{
    /// <summary>By name and weight: one font serves for many letters.</summary>
    [PerRun] private static readonly Dictionary<(string, int), FontFace> _open = [];

    [PerRun] private static readonly Dictionary<(Rune, bool), FontFace?> _found = [];

    /// <summary>
    /// Finds a font that has a letter. Without one, as on a <see cref="Stage"/>, there are no such fonts: it plays the same way on every
    /// system.
    /// </summary>
    [PerRun] public static Func<Rune, SKFontStyle, SKTypeface?>? Source;

    /// <summary>Returns a font that has the letter, the same one each time. Null if there is none.</summary>
    public static FontFace? Find(Rune letter, bool bold)
    {
        if (Source is null) return null;
        if (_found.TryGetValue((letter, bold), out var known)) return known;

        // Where no font has the letter, the system may answer the one that fits best otherwise.
        var face = Source(letter, bold ? SKFontStyle.Bold : SKFontStyle.Normal) is { } typeface ? Open(typeface) : null;
        return _found[(letter, bold)] = face?.Has(letter) == true ? face : null;
    }

    /// <summary>For the real game.</summary>
    public static SKTypeface? AskSystem(Rune letter, SKFontStyle style) =>
        OperatingSystem.IsLinux() ? LinuxFonts.Find(letter, style) : SKFontManager.Default.MatchCharacter(null, style, null, letter.Value);

    private static FontFace Open(SKTypeface typeface)
    {
        var key = (typeface.FamilyName, typeface.FontWeight);
        if (!_open.TryGetValue(key, out var face)) _open[key] = face = new(typeface);
        return face;
    }
}
