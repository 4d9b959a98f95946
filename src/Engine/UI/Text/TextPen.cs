/*
 * Turns the placed glyphs of a text into textured rectangles in the batch. Draw and DrawRims walk
 * the list, look up a cell for each glyph in GlyphAtlas, and pass it to DrawCell, which adds the
 * quad. In sharp mode, cells are drawn in pixel space at scale 1; otherwise they are drawn in the
 * text's own space, scaled by 1 / atlasScale.
 */
using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// Adds the letters of a text to the batch. They are placed on whole pixels vertically and on quarters of a pixel horizontally, unless
/// the text is rotated, changes its size or is very large.
/// </summary>
internal readonly struct TextPen(UIBatch batch, DrawSpace space, Vector2 topLeft, float atlasScale)
{
    /// <summary>
    /// Snapping only works if one atlas pixel covers one screen pixel, so both scales must agree.
    /// </summary>
    private readonly bool _isSharp = space.IsUpright && MathF.Abs(atlasScale - space.PixelsPerUnit) < 0.001f;
    private readonly DrawSpace _pixels = space.Pixels;

    public float Softness { get; init; }

    public void Draw(List<PlacedGlyph> glyphs, Color color)
    {
        foreach (ref readonly var glyph in CollectionsMarshal.AsSpan(glyphs))
        {
            // Alphas are multiplied, so that marked letters fade along with the text.
            var own = glyph.Color is { } marked ? marked.WithAlpha(marked.A * color.A) : color;
            if (glyph.Picture is null) DrawLetter(glyph, own, false);
            else DrawPicture(glyph, glyph.Picture, glyph.Picture.IsPlain ? own : Color.White.WithAlpha(own.A));
        }
    }

    public void DrawRims(List<PlacedGlyph> glyphs, Color color)
    {
        foreach (ref readonly var glyph in CollectionsMarshal.AsSpan(glyphs))
            if (glyph.Picture is null) DrawLetter(glyph, color, true);
    }

    private void DrawLetter(in PlacedGlyph glyph, Color color, bool isRim)
    {
        var origin = topLeft + glyph.Position + glyph.Offset;
        var size = glyph.Size * atlasScale;
        if (!_isSharp)
        {
            DrawCell(GlyphAtlas.Find(glyph.Face, glyph.Glyph, size, 0, isRim, Softness), space, origin, 1 / atlasScale, color);
            return;
        }
        var pixel = space.ToPixels(origin);
        // Rounding comes before the split, so the fraction is 0, 0.25, 0.5 or 0.75 and a glyph
        // needs at most four cells per size: 10.3 gives 10 and 0.25, while 10.9 gives 11 and 0.
        var x = MathF.Floor(pixel.X * 4 + 0.5f) / 4;
        var whole = MathF.Floor(x);
        var cell = GlyphAtlas.Find(glyph.Face, glyph.Glyph, size, x - whole, isRim, Softness);
        DrawCell(cell, _pixels, new(whole, MathF.Round(pixel.Y)), 1, color);
    }

    private void DrawPicture(in PlacedGlyph glyph, IPicture picture, Color color)
    {
        var height = glyph.Size * TextLayout.PictureHeight;
        // Centres the picture on half the height of a capital letter.
        var middle = glyph.Position.Y + glyph.Size * FontFace.CapHeight / 2;
        var corner = topLeft + new Vector2(glyph.Position.X, middle + height / 2);
        var cell = GlyphAtlas.Find(picture, height * atlasScale);
        if (!_isSharp)
        {
            DrawCell(cell, space, corner, 1 / atlasScale, color);
            return;
        }
        var pixel = space.ToPixels(corner);
        DrawCell(cell, _pixels, new(MathF.Round(pixel.X), MathF.Round(pixel.Y)), 1, color);
    }

    private void DrawCell(in AtlasCell cell, in DrawSpace at, Vector2 origin, float scale, Color color)
    {
        if (cell.Width == 0) return;
        // Top counts downwards from the origin: with Top -10, Height 12 and scale 1, the rectangle
        // reaches from 2 below to 10 above. The negative source height below flips the cell to
        // match.
        var place =
            new Rect(origin.X + cell.Left * scale, origin.Y - (cell.Top + cell.Height) * scale, cell.Width * scale, cell.Height * scale);
        batch.AddCell(at, place, new(cell.X, cell.Y + cell.Height, cell.Width, -cell.Height), new(cell.Tint(color)));
    }
}
