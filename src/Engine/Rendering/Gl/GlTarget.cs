using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>A render target: a picture on the graphics card that can be drawn into and read from.</summary>
internal sealed unsafe class GlTarget : IDisposable
{
    /// <summary>
    /// The format that software rendering copies to the window fastest. It doesn't fix the number of bits, so the driver can store the
    /// bytes in the same order as the window.
    /// </summary>
    public const InternalFormat LikeWindow = InternalFormat.Rgba;

    private readonly GL _gl;
    private readonly uint _frame;
    private readonly uint _color;
    private readonly uint _depth;
    private readonly bool _isSmoothed;

    /// <summary>
    /// Creates a picture. With more than one sample it has smooth edges, but it must be copied to another picture before it can be read.
    /// </summary>
    public GlTarget(GL gl, int width, int height, InternalFormat? color, bool depth = false, int samples = 1)
    {
        _gl = gl;
        Width = width;
        Height = height;
        _isSmoothed = samples > 1;
        _frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        if (color is { } format) _color = Make(format, FramebufferAttachment.ColorAttachment0, samples);
        else
        {
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
        }
        if (depth) _depth = Make(InternalFormat.DepthComponent24, FramebufferAttachment.DepthAttachment, samples);
        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"The graphics driver refuses a {width} × {height} picture: {status}");
    }

    private GlTarget(GL gl, int width, int height) => (_gl, Width, Height) = (gl, width, height);

    public int Width { get; }
    public int Height { get; }

    /// <summary>Returns the window itself as a target, so that the finished picture need not be copied there.</summary>
    public static GlTarget OfWindow(GL gl, int width, int height) => new(gl, width, height);

    public void Bind()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    public void BindForReading() => _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, _frame);

    public void UseColor(int unit) => Use(unit, _color);
    public void UseDepth(int unit) => Use(unit, _depth);

    /// <summary>
    /// Makes the depths ready for shadows: shaders get the result of a comparison with them, which is blurred at the edges.
    /// </summary>
    public void CompareDepths()
    {
        _gl.BindTexture(TextureTarget.Texture2D, _depth);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
    }

    public void CopyTo(GlTarget other, ClearBufferMask what)
    {
        BindForReading();
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, other._frame);
        _gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, other.Width, other.Height, what, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Copies the picture to the window, unless it was drawn there.</summary>
    public void Show(int width, int height)
    {
        if (_frame == 0) return;
        BindForReading();
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        _gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_frame);
        Delete(_color);
        Delete(_depth);
    }

    private uint Make(InternalFormat format, FramebufferAttachment attachment, int samples)
    {
        if (samples > 1)
        {
            var buffer = _gl.GenRenderbuffer();
            _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
            _gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
            _gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, attachment, RenderbufferTarget.Renderbuffer, buffer);
            return buffer;
        }
        var isDepth = attachment == FramebufferAttachment.DepthAttachment;
        var filter = (int)(isDepth ? TextureMinFilter.Nearest : TextureMinFilter.Linear);
        var texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        var order = isDepth ? PixelFormat.DepthComponent : PixelFormat.Bgra;
        var type = format == LikeWindow ? PixelType.UnsignedByte : PixelType.Float;
        _gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)Width, (uint)Height, 0, order, type, null);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, attachment, TextureTarget.Texture2D, texture, 0);
        return texture;
    }

    private void Use(int unit, uint texture)
    {
        _gl.ActiveTexture(TextureUnit.Texture0 + unit);
        _gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    private void Delete(uint picture)
    {
        if (_isSmoothed) _gl.DeleteRenderbuffer(picture);
        else _gl.DeleteTexture(picture);
    }
}
