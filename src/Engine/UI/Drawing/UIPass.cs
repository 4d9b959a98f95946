using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>
/// Draws the canvases over the finished picture, so that post-processing doesn't change their colours. Usually, this takes only one draw
/// call.
/// </summary>
internal sealed unsafe class UIPass : IDisposable
{
    private readonly GL _gl;
    private readonly Programs _programs;
    private readonly Images _images;
    private readonly UIBatch _batch = new();
    private readonly UIPainter _painter;
    private readonly uint _arrays;
    private readonly uint _vertices;
    private readonly uint _corners;
    private int _quads;

    public UIPass(GL gl, Programs programs, Images images)
    {
        _gl = gl;
        _programs = programs;
        _images = images;
        _painter = new(_batch);
        _arrays = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        _corners = gl.GenBuffer();
        gl.BindVertexArray(_arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _corners);
        Describe(0, 4, VertexAttribPointerType.Float, nameof(UIVertex.Position));
        Describe(1, 4, VertexAttribPointerType.Float, nameof(UIVertex.Texel));
        Describe(2, 4, VertexAttribPointerType.Float, nameof(UIVertex.HalfSize));
        Describe(3, 3, VertexAttribPointerType.Float, nameof(UIVertex.Fill));
        Describe(4, 4, VertexAttribPointerType.UnsignedShort, nameof(UIVertex.Color));
        Describe(5, 4, VertexAttribPointerType.UnsignedShort, nameof(UIVertex.Border));
    }

    /// <summary>Draws all canvases. Returns the number of draw calls.</summary>
    public int Draw(Targets targets)
    {
        _painter.Paint(targets.Width, targets.Height);
        var vertices = _batch.Vertices;
        var calls = _batch.Calls;
        if (vertices.Length == 0) return 0;

        _gl.BindVertexArray(_arrays);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StreamDraw);
        if (_quads < vertices.Length / 4) MakeCorners(vertices.Length / 4);
        _images.Atlas.Use(0);

        _gl.Disable(EnableCap.CullFace);
        _gl.DepthMask(false);
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        for (var i = 0; i < calls.Length; i++)
        {
            Prepare(calls[i], targets);
            Draw(calls[i], i + 1 < calls.Length ? calls[i + 1].First : vertices.Length);
        }
        _gl.Disable(EnableCap.Blend);
        _gl.Disable(EnableCap.DepthTest);
        _gl.DepthMask(true);
        return calls.Length;
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_arrays);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_corners);
    }

    private void Prepare(in UIDrawCall call, Targets targets)
    {
        // At the plain quality, the finished picture has no depths, so the shader looks them up in the scene.
        var looksUpDepths = call.InScene && targets.Quality.IsPlain;
        if (call.InScene && !looksUpDepths) _gl.Enable(EnableCap.DepthTest);
        else _gl.Disable(EnableCap.DepthTest);
        if (call.IsBare)
        {
            _programs.Find("ui", "bare");
            return;
        }

        var parts = ShaderParts.None;
        if (call.Texture is not null) parts |= ShaderParts.Image;
        if (call.IsMasked) parts |= ShaderParts.Masks;
        if (looksUpDepths) parts |= ShaderParts.Sharp;
        var program = _programs.Find("ui", "ui", parts);
        program.Set("atlas", 0);
        program.Set("image", 1);
        if (call.IsMasked) program.Set("masks", MemoryMarshal.Cast<UIMask, Vector4>(_batch.Masks));
        if (looksUpDepths) targets.UseDepths(program);
        if (call.Texture is null) return;

        _gl.ActiveTexture(TextureUnit.Texture1);
        _gl.BindTexture(TextureTarget.Texture2D, _images.Find(call.Texture));
    }

    private void Draw(in UIDrawCall call, int end)
    {
        _gl.DrawElements(PrimitiveType.Triangles, (uint)((end - call.First) / 4 * 6), DrawElementsType.UnsignedInt,
            (void*)(call.First / 4 * 6 * sizeof(uint)));
    }

    /// <summary>Fills the index buffer, with two triangles for each four corners.</summary>
    private void MakeCorners(int quads)
    {
        _quads = Math.Max(quads, _quads * 2);
        var corners = new uint[_quads * 6];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = (uint)(i / 6 * 4) + (i % 6) switch { 1 => 1u, 2 or 4 => 2u, 5 => 3u, _ => 0u };
        _gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
    }

    private void Describe(uint location, int components, VertexAttribPointerType type, string field)
    {
        _gl.EnableVertexAttribArray(location);
        _gl.VertexAttribPointer(location, components, type, type != VertexAttribPointerType.Float, (uint)sizeof(UIVertex),
            Marshal.OffsetOf<UIVertex>(field));
    }
}
