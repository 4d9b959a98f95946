using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>The textures on the graphics card.</summary>
internal sealed class Images(GL gl) : IDisposable
{
    private const int FramesUntilForgotten = 600;

    private readonly Dictionary<Texture, Copy> _copies = [];
    private readonly List<Texture> _forgotten = [];
    private int _frame;

    /// <summary>The texture with all letters and sprites.</summary>
    public AtlasTexture Atlas { get; } = new(gl);

    private sealed class Copy
    {
        public uint Name;
        public int Version = -1;
        public int LastUsed;
    }

    /// <summary>Returns OpenGL's number for a texture, or 0 for null.</summary>
    public uint Find(Texture? texture)
    {
        if (texture == null) return 0;
        if (!_copies.TryGetValue(texture, out var copy)) _copies.Add(texture, copy = new() { Name = gl.GenTexture() });
        if (copy.Version != texture.Version) Upload(texture, copy);
        copy.LastUsed = _frame;
        return copy.Name;
    }

    /// <summary>Frees the textures that were not used for a while.</summary>
    public void BeginFrame()
    {
        GlyphAtlas.BeginFrame();
        _frame++;
        if (_frame % FramesUntilForgotten != 0) return;
        foreach (var (texture, copy) in _copies)
            if (copy.LastUsed < _frame - FramesUntilForgotten) _forgotten.Add(texture);
        foreach (var texture in _forgotten)
        {
            gl.DeleteTexture(_copies[texture].Name);
            _copies.Remove(texture);
        }
        _forgotten.Clear();
    }

    public void Dispose()
    {
        Atlas.Dispose();
        foreach (var copy in _copies.Values) gl.DeleteTexture(copy.Name);
    }

    private void Upload(Texture texture, Copy copy)
    {
        copy.Version = texture.Version;
        gl.BindTexture(TextureTarget.Texture2D, copy.Name);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0,
            PixelFormat.Rgba, PixelType.Float, texture.Premultiplied());

        // Without mipmaps, thin lines break up in the distance.
        gl.GenerateMipmap(TextureTarget.Texture2D);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapNearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
    }
}
