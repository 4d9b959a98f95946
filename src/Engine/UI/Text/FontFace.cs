using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace CornerOffice.Engine;

/// <summary>The letters of a font in one weight. The game's own font contains Latin and Chinese letters.</summary>
internal sealed class FontFace
{
    /// <summary>The height of a capital letter for a font size of 1.</summary>
    public const float CapHeight = 0.733f;

    public const string RegularFile = "NotoSansSC-Regular.ttf";
    public const string BoldFile = "NotoSansSC-Bold.ttf";

    private static readonly HarfBuzzSharp.Buffer _buffer = new();

    private readonly Font _shaper;
    private readonly int _unitsPerEm;

    /// <summary>Opens a font of the game. If the file is missing or broken, the font has no letters.</summary>
    internal FontFace(string file)
    {
        var typeface = File.Exists(file) ? SKTypeface.FromFile(file) : null;
        if (typeface is null) Log.Error($"No font in {file}");
        Typeface = typeface ?? SKTypeface.Default;
        // HarfBuzz gets the data of the file instead of its path, because on Windows it can't open a path with Chinese letters.
        using var blob = typeface?.OpenStream().ToHarfBuzzBlob() ?? Blob.Empty;
        (_shaper, _unitsPerEm) = CreateShaper(new Face(blob, 0));
    }

    /// <summary>Opens a font of the system. It may be large, so only the tables that are needed are loaded.</summary>
    internal FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        (_shaper, _unitsPerEm) = CreateShaper(new Face((_, table) => ReadTable(typeface, table)));
        var axes = typeface.VariationDesignPosition.Select(static axis => new Variation { Tag = axis.Axis, Value = axis.Value });
        _shaper.SetVariations([.. axes]);
    }

    public static FontFace Regular { get; } = new(AssetFolder.PathOf($"fonts/{RegularFile}"));
    public static FontFace Bold { get; } = new(AssetFolder.PathOf($"fonts/{BoldFile}"));

    public static FontFace Of(bool bold) => bold ? Bold : Regular;

    public SKTypeface Typeface { get; }

    /// <summary>Opens the fonts before the first text needs them. This takes a while, so call it on another thread.</summary>
    public static void ReadAhead() => RuntimeHelpers.RunClassConstructor(typeof(FontFace).TypeHandle);

    public bool Has(Rune character) => _shaper.TryGetGlyph((uint)character.Value, out _);

    /// <summary>
    /// Adds the glyphs for a part of a text, with kerning, and with their advances for a font size of 1. They are in the order of the
    /// characters, even where the text is read from right to left.
    /// </summary>
    public void Shape(string text, int start, int length, List<ShapedGlyph> glyphs)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(text, start, length);
        _buffer.GuessSegmentProperties();
        _shaper.Shape(_buffer);
        var infos = _buffer.GetGlyphInfoSpan();
        var positions = _buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
            glyphs.Add(new(this, (ushort)infos[i].Codepoint, (int)infos[i].Cluster, (float)positions[i].XAdvance / _unitsPerEm)
            {
                Offset = new Vector2(positions[i].XOffset, positions[i].YOffset) / _unitsPerEm,
            });
        if (_buffer.Direction == Direction.RightToLeft) glyphs.Reverse(glyphs.Count - infos.Length, infos.Length);
    }

    private static (Font shaper, int unitsPerEm) CreateShaper(Face face)
    {
        var shaper = new Font(face);
        shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        shaper.SetFunctionsOpenType();
        return (shaper, face.UnitsPerEm);
    }

    private static Blob ReadTable(SKTypeface typeface, Tag table)
    {
        var size = typeface.GetTableSize(table);
        if (size == 0) return Blob.Empty;
        var bytes = Marshal.AllocHGlobal(size);
        typeface.TryGetTableData(table, 0, size, bytes);
        return new(bytes, size, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(bytes));
    }
}

/// <summary>A glyph, the index of its first character, and the distance to the next glyph.</summary>
internal readonly record struct ShapedGlyph(FontFace Face, ushort Glyph, int Character, float Advance)
{
    /// <summary>How far the glyph is drawn from its position, for a font size of 1. An accent is moved back over its letter.</summary>
    public Vector2 Offset { get; init; }

    /// <summary>
    /// The direction in which the character is read, as a level of <see cref="ReadingOrder"/>: 0 is read from the left, 1 from the right,
    /// and 2 is a number within text of level 1.
    /// </summary>
    public byte Level { get; init; }
}
