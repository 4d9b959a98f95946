using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>The render targets that one pass draws and another one reads, for one size and quality.</summary>
internal sealed class Targets : IDisposable
{
    private const int SmallestBloom = 16;
    private const int DepthsUnit = 2;

    private readonly List<GlTarget> _bloom = [];

    public Targets(GL gl, int width, int height, Quality quality)
    {
        Width = width;
        Height = height;
        Quality = quality;
        var isInWindow = quality.IsPlain && (width, height) == (Screen.Width, Screen.Height);
        Picture = isInWindow
            ? GlTarget.OfWindow(gl, width, height)
            : new(gl, width, height, InternalFormat.Rgba8, depth: !quality.IsPlain);
        var (w, h) = (Math.Max((int)(width * quality.Sharpness), 1), Math.Max((int)(height * quality.Sharpness), 1));
        Scene = new(gl, w, h, InternalFormat.Rgba16f, depth: true, quality.Samples);
        Resolved = new(gl, w, h, quality.IsPlain ? GlTarget.LikeWindow : InternalFormat.Rgba16f);
        Softened = quality.IsPlain ? new(gl, w, h, GlTarget.LikeWindow) : Resolved;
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

    /// <summary>
    /// The scene as it is drawn, before its light is turned into the colours of the screen. It has depths and, at the better qualities,
    /// several samples for each pixel.
    /// </summary>
    public GlTarget Scene { get; }

    /// <summary>
    /// The scene with smooth edges, before its light is turned into the colours of the screen. At the plain quality, it is instead the
    /// scene in its final colours, with edges that are still jagged.
    /// </summary>
    public GlTarget Resolved { get; }

    /// <summary>
    /// At the plain quality, the colours of <see cref="Resolved"/> with smooth edges. At better qualities, the same target as
    /// <see cref="Resolved"/>.
    /// </summary>
    public GlTarget Softened { get; }

    /// <summary>
    /// The finished picture, with the depths of the scene. At the plain quality it has no depths, and is the window itself if the sizes
    /// match.
    /// </summary>
    public GlTarget Picture { get; }

    public GlTarget Occlusion { get; }
    public GlTarget Shadow { get; }

    /// <summary>The glow around bright things, in pictures that are each half the size of the one before.</summary>
    public IReadOnlyList<GlTarget> Bloom => _bloom;

    /// <summary>
    /// Gives a shader the depths of the scene. At the plain quality, some effects are drawn onto <see cref="Picture"/>, which has no
    /// depths of its own.
    /// </summary>
    public void UseDepths(GlProgram program)
    {
        program.Set("depths", DepthsUnit);
        program.Set("pictureSize", new Vector2(Width, Height));
        Scene.UseDepth(DepthsUnit);
    }

    public void Dispose()
    {
        Scene.Dispose();
        Resolved.Dispose();
        if (Softened != Resolved) Softened.Dispose();
        Picture.Dispose();
        Occlusion.Dispose();
        Shadow.Dispose();
        foreach (var target in _bloom) target.Dispose();
    }
}
