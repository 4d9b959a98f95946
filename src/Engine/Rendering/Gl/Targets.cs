using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>The pictures that the passes hand on, for one size and quality.</summary>
internal sealed class Targets : IDisposable
{
    private const int SmallestBloom = 16;

    private readonly List<GlTarget> _bloom = [];

    public Targets(GL gl, int width, int height, Quality quality)
    {
        (Width, Height, Quality) = (width, height, quality);
        Picture = new(gl, width, height, InternalFormat.Rgba8, depth: true);
        var (w, h) = (Math.Max((int)(width * quality.Sharpness), 1), Math.Max((int)(height * quality.Sharpness), 1));
        Scene = new(gl, w, h, InternalFormat.Rgba16f, depth: true, quality.Samples);
        Resolved = new(gl, w, h, InternalFormat.Rgba16f);
        Occlusion = new(gl, Math.Max(w / 2, 1), Math.Max(h / 2, 1), InternalFormat.R8);
        Shadow = new(gl, quality.ShadowSize, quality.ShadowSize, null, depth: true);
        Shadow.CompareDepths();
        do
        {
            (w, h) = (Math.Max(w / 2, 1), Math.Max(h / 2, 1));
            _bloom.Add(new(gl, w, h, InternalFormat.R11fG11fB10f));
        }
        while (Math.Min(w, h) >= SmallestBloom * 2);
    }

    public int Width { get; }
    public int Height { get; }
    public Quality Quality { get; }

    /// <summary>The scene as light, with smooth edges.</summary>
    public GlTarget Scene { get; }

    /// <summary>The same, to be read from.</summary>
    public GlTarget Resolved { get; }

    /// <summary>The finished picture; its depths are the scene's.</summary>
    public GlTarget Picture { get; }

    public GlTarget Occlusion { get; }
    public GlTarget Shadow { get; }

    /// <summary>What shines beyond its edges, smaller and smaller.</summary>
    public IReadOnlyList<GlTarget> Bloom => _bloom;

    public void Dispose()
    {
        Scene.Dispose();
        Resolved.Dispose();
        Picture.Dispose();
        Occlusion.Dispose();
        Shadow.Dispose();
        foreach (var target in _bloom) target.Dispose();
    }
}
