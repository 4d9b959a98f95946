using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws the effects of a frame, such as sparks, ribbons and letters.</summary>
internal sealed unsafe class EffectsPass : IDisposable
{
    /// <summary>The texture unit for images. Unit 0 has the shadow map, which transparent solids in front of the effects need.</summary>
    private const int ImageUnit = 1;

    private readonly GL _gl;
    private readonly Programs _programs;
    private readonly Images _images;
    private readonly uint _arrays;
    private readonly uint _vertices;

    public EffectsPass(GL gl, Programs programs, Images images)
    {
        _gl = gl;
        _programs = programs;
        _images = images;
        _arrays = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        gl.BindVertexArray(_arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Describe(0, 3, 0);
        Describe(1, 4, sizeof(Vector3));
        Describe(2, 4, sizeof(Vector3) + sizeof(Vector4));
    }

    /// <summary>
    /// Whether effects are drawn onto the finished picture instead of the scene. At the plain quality, this keeps letters and other near
    /// effects sharp.
    /// </summary>
    public bool AreSharp { get; set; }

    /// <summary>Sorts the frame's effects from far to near and copies them to the graphics card.</summary>
    public void Upload(Effects effects)
    {
        effects.SortFarToNear();
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(effects.Vertices.Length * sizeof(EffectVertex)), null,
            BufferUsageARB.StreamDraw);
        var start = 0;
        foreach (ref var group in effects.Groups)
        {
            if (group.Count > 0)
                _gl.BufferSubData(BufferTargetARB.ArrayBuffer, start * sizeof(EffectVertex),
                    effects.Vertices.Slice(group.Start, group.Count));
            group.Start = start;
            start += group.Count;
        }
    }

    /// <summary>Draws groups that follow each other and show the same image.</summary>
    public void Draw(ReadOnlySpan<Effects.Group> groups)
    {
        var start = groups[0].Start;
        var end = groups[^1].Start + groups[^1].Count;
        if (start == end) return;
        _programs.Find("effects", "effects", AreSharp ? ShaderParts.Sharp : ShaderParts.None).Set("image", ImageUnit);
        _images.Atlas.Use(ImageUnit);
        if (groups[0].Image is { } image) _gl.BindTexture(TextureTarget.Texture2D, _images.Find(image));
        _gl.Disable(EnableCap.CullFace);
        _gl.BindVertexArray(_arrays);
        _gl.DrawArrays(PrimitiveType.Triangles, start, (uint)(end - start));
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_arrays);
        _gl.DeleteBuffer(_vertices);
    }

    private void Describe(uint location, int components, int offset)
    {
        _gl.EnableVertexAttribArray(location);
        _gl.VertexAttribPointer(location, components, VertexAttribPointerType.Float, false, (uint)sizeof(EffectVertex), (void*)offset);
    }
}
