using System.Runtime.CompilerServices;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace CornerOffice.Engine;

/// <summary>One weight of the house's font, which holds Latin and Chinese.</summary>
internal sealed class FontFace
{
    /// <summary>From the baseline to the top of a capital letter, for a size of 1.</summary>
    public const float CapHeight = 0.733f;

    public const string RegularFile = "NotoSansSC-Regular.ttf";
    public const string BoldFile = "NotoSansSC-Bold.ttf";

    private static readonly HarfBuzzSharp.Buffer _buffer = new();

    private readonly Font _shaper;
    private readonly int _unitsPerEm;

    /// <summary>Without a good file every letter is a box.</summary>
    internal FontFace(string file)
    {
        var typeface = File.Exists(file) ? SKTypeface.FromFile(file) : null;
        if (typeface is null) Log.Error($"No font in {file}");
        Typeface = typeface ?? SKTypeface.Default;
        // Not by its name: on Windows, a path with Chinese letters leads nowhere.
        using var blob = typeface?.OpenStream().ToHarfBuzzBlob() ?? Blob.Empty;
        var face = new Face(blob, 0);
        _unitsPerEm = face.UnitsPerEm;
        _shaper = new Font(face);
        _shaper.SetScale(_unitsPerEm, _unitsPerEm);
        _shaper.SetFunctionsOpenType();
    }

    public static FontFace Regular { get; } = new(AssetFolder.PathOf($"fonts/{RegularFile}"));
    public static FontFace Bold { get; } = new(AssetFolder.PathOf($"fonts/{BoldFile}"));

    public SKTypeface Typeface { get; }

    /// <summary>Opens the fonts, on another thread, before the first text needs them.</summary>
    public static void ReadAhead() => RuntimeHelpers.RunClassConstructor(typeof(FontFace).TypeHandle);

    public bool Has(Rune character) => _shaper.TryGetGlyph((uint)character.Value, out _);

    /// <summary>Adds the glyphs of a stretch of text, kerned, with their advances for a size of 1.</summary>
    public void Shape(string text, int start, int length, List<ShapedGlyph> glyphs)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(text, start, length);
        _buffer.GuessSegmentProperties();
        _shaper.Shape(_buffer);
        var infos = _buffer.GetGlyphInfoSpan();
        var positions = _buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
            glyphs.Add(new((ushort)infos[i].Codepoint, (int)infos[i].Cluster, (float)positions[i].XAdvance / _unitsPerEm));
    }
}

/// <summary>A glyph, the character it begins with, and how far it leads on.</summary>
internal readonly record struct ShapedGlyph(ushort Glyph, int Character, float Advance);
