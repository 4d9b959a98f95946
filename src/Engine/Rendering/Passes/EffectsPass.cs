using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws the frame's flat see-through things, in one call as long as they show the same image.</summary>
internal sealed unsafe class EffectsPass : IDisposable
{
    private readonly GL _gl;
    private readonly Programs _programs;
    private readonly Images _images;
    private readonly uint _arrays;
    private readonly uint _vertices;

    public EffectsPass(GL gl, Programs programs, Images images)
    {
        (_gl, _programs, _images) = (gl, programs, images);
        _arrays = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        gl.BindVertexArray(_arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Describe(0, 3, 0);
        Describe(1, 4, sizeof(Vector3));
        Describe(2, 4, sizeof(Vector3) + sizeof(Vector4));
    }

    /// <summary>Answers how many calls it took.</summary>
    public int Draw(Effects effects)
    {
        if (effects.Vertices.Length == 0) return 0;
        effects.SortFarToNear();
        _gl.BindVertexArray(_arrays);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(effects.Vertices.Length * sizeof(EffectVertex)), null, BufferUsageARB.StreamDraw);
        _programs.Find("effects", "effects").Set("image", 0);
        _images.Atlas.Use();

        var (calls, start, count) = (0, 0, 0);
        Texture? image = null;
        foreach (var group in effects.Groups)
        {
            if (group.Count == 0) continue;
            if (!ReferenceEquals(group.Image, image) && count > start)
            {
                calls += DrawRange(image, start, count);
                start = count;
            }
            image = group.Image;
            _gl.BufferSubData(BufferTargetARB.ArrayBuffer, count * sizeof(EffectVertex), effects.Vertices.Slice(group.Start, group.Count));
            count += group.Count;
        }
        return calls + DrawRange(image, start, count);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_arrays);
        _gl.DeleteBuffer(_vertices);
    }

    private int DrawRange(Texture? image, int start, int end)
    {
        if (end == start) return 0;
        _gl.BindTexture(TextureTarget.Texture2D, image == null ? _images.Atlas.Id : _images.Find(image));
        _gl.DrawArrays(PrimitiveType.Triangles, start, (uint)(end - start));
        return 1;
    }

    private void Describe(uint place, int parts, int offset)
    {
        _gl.EnableVertexAttribArray(place);
        _gl.VertexAttribPointer(place, parts, VertexAttribPointerType.Float, false, (uint)sizeof(EffectVertex), (void*)offset);
    }
}
