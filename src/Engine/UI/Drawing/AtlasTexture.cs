/*
 * Mirrors the pixels of GlyphAtlas in an OpenGL texture. The constructor only creates the texture,
 * and the first Use reserves its memory, because _height starts at 0. Later calls upload just the
 * changed rectangle, or everything after the atlas has grown. TakeChanges also empties the atlas's
 * record of changes, so a second AtlasTexture would miss what this one has taken.
 */
using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>The copy of the glyph atlas on the graphics card.</summary>
internal sealed unsafe class AtlasTexture : IDisposable
{
    private readonly GL _gl;
    private int _height;

    public AtlasTexture(GL gl)
    {
        _gl = gl;
        Id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Id);
        // OpenGL's default filter for shrinking needs mipmaps, which this texture doesn't have.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
    }

    public uint Id { get; }

    /// <summary>Binds the texture to a unit, and updates it with everything that was added to the atlas.</summary>
    public void Use(int unit)
    {
        _gl.ActiveTexture(TextureUnit.Texture0 + unit);
        _gl.BindTexture(TextureTarget.Texture2D, Id);
        // This must precede TakeChanges: Reserve discards the texture's content and marks the
        // whole atlas for upload.
        if (_height != GlyphAtlas.Height) Reserve();
        var changed = GlyphAtlas.TakeChanges();
        if (changed.IsEmpty) return;

        using var pixels = GlyphAtlas.Pixels;
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        // The source rows are as wide as the atlas. For an area 30 pixels wide, OpenGL must skip
        // 2018 pixels to reach the next row.
        _gl.PixelStore(PixelStoreParameter.UnpackRowLength, GlyphAtlas.Width);
        _gl.TexSubImage2D(TextureTarget.Texture2D, 0, changed.Left, changed.Top, (uint)changed.Width, (uint)changed.Height,
            PixelFormat.Rgba, PixelType.UnsignedByte, (void*)pixels.GetPixels(changed.Left, changed.Top));
        // The setting belongs to the context, so it would otherwise distort later uploads of other
        // textures.
        _gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    public void Dispose() => _gl.DeleteTexture(Id);

    private void Reserve()
    {
        _height = GlyphAtlas.Height;
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, GlyphAtlas.Width, (uint)_height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, null);
        GlyphAtlas.MarkAllChanged();
    }
}
