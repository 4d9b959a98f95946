using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>Finds fonts of the system on Linux. On other systems the graphics library does that by itself.</summary>
internal static class LinuxFonts
{
    private const string Library = "libfontconfig.so.1";
    private const int RegularWeight = 80, BoldWeight = 200;
    private const int ForPattern = 0;

    /// <summary>
    /// Returns the font that suits a letter best, though it may lack that letter. Returns null if fontconfig is not installed or finds no
    /// font.
    /// </summary>
    public static SKTypeface? Find(Rune letter, SKFontStyle style)
    {
        if (!NativeLibrary.TryLoad(Library, out _)) return null;
        var letters = FcCharSetCreate();
        FcCharSetAddChar(letters, letter.Value);
        var wish = FcPatternCreate();
        FcPatternAddCharSet(wish, "charset", letters);
        FcPatternAddString(wish, "family", "sans-serif");
        FcPatternAddInteger(wish, "weight", style.Weight > (int)SKFontStyleWeight.Medium ? BoldWeight : RegularWeight);
        FcConfigSubstitute(IntPtr.Zero, wish, ForPattern);
        FcDefaultSubstitute(wish);
        var font = FcFontMatch(IntPtr.Zero, wish, out _);
        var typeface = font == IntPtr.Zero ? null : Open(font);
        if (font != IntPtr.Zero) FcPatternDestroy(font);
        FcPatternDestroy(wish);
        FcCharSetDestroy(letters);
        return typeface;
    }

    private static SKTypeface? Open(IntPtr font)
    {
        FcPatternGetInteger(font, "index", 0, out var index);
        return FcPatternGetString(font, "file", 0, out var file) == 0 ? SKTypeface.FromFile(Marshal.PtrToStringUTF8(file), index) : null;
    }

    [DllImport(Library)] private static extern IntPtr FcCharSetCreate();
    [DllImport(Library)] private static extern int FcCharSetAddChar(IntPtr letters, int letter);
    [DllImport(Library)] private static extern void FcCharSetDestroy(IntPtr letters);
    [DllImport(Library)] private static extern IntPtr FcPatternCreate();
    [DllImport(Library)] private static extern int FcPatternAddCharSet(IntPtr pattern, string key, IntPtr letters);
    [DllImport(Library)] private static extern int FcPatternAddString(IntPtr pattern, string key, string value);
    [DllImport(Library)] private static extern int FcPatternAddInteger(IntPtr pattern, string key, int value);
    [DllImport(Library)] private static extern int FcPatternGetString(IntPtr pattern, string key, int place, out IntPtr value);
    [DllImport(Library)] private static extern int FcPatternGetInteger(IntPtr pattern, string key, int place, out int value);
    [DllImport(Library)] private static extern void FcPatternDestroy(IntPtr pattern);
    [DllImport(Library)] private static extern int FcConfigSubstitute(IntPtr configuration, IntPtr pattern, int kind);
    [DllImport(Library)] private static extern void FcDefaultSubstitute(IntPtr pattern);
    [DllImport(Library)] private static extern IntPtr FcFontMatch(IntPtr configuration, IntPtr pattern, out int result);
}
