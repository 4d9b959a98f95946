using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws solids and meshes. Those that look alike share one call.</summary>
internal sealed class SolidsPass(GL gl, Programs programs, Images images) : IDisposable
{
    /// <summary>The shader whose solids get a dark outline.</summary>
    private const string OutlinedShader = "figure";

    private const int FramesUntilForgotten = 600;

    private readonly Dictionary<Mesh, GlMesh> _meshes = [];
    private readonly List<Mesh> _forgotten = [];
    private readonly uint _instances = gl.GenBuffer();

    /// <summary>Whether the driver can start to draw in the middle of the instance buffer.</summary>
    private readonly bool _canBeginWithin = gl.IsExtensionPresent("GL_ARB_base_instance");
    private int _frame;

    /// <summary>The number of triangles drawn since the frame began, including those for shadows.</summary>
    public int Triangles { get; set; }

    /// <summary>Copies all instances of the frame to the graphics card, batch after batch.</summary>
    public unsafe void Upload(FrameData data)
    {
        ForgetOldMeshes();
        var count = 0;
        foreach (var batch in data.Batches)
        {
            batch.Start = count;
            count += batch.Count;
        }
        data.SeeThrough.SortFarToNear();
        data.SeeThrough.Start = count;
        count += data.SeeThrough.All.Length;

        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(count * sizeof(Instance)), null, BufferUsageARB.StreamDraw);
        foreach (var batch in data.Batches)
            if (batch.Count > 0) gl.BufferSubData(BufferTargetARB.ArrayBuffer, batch.Start * sizeof(Instance), batch.Instances);
        for (var i = 0; i < data.SeeThrough.All.Length; i++)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, (data.SeeThrough.Start + i) * sizeof(Instance),
                new ReadOnlySpan<Instance>(in data.SeeThrough.All[i].Instance));
    }

    /// <summary>Draws everything that casts shadows into the shadow map. Returns the number of draw calls.</summary>
    public int DrawShadows(FrameData data)
    {
        programs.Find("shadow", "shadow");
        var calls = 0;
        foreach (var batch in data.Batches)
        {
            if (batch.Count == 0 || !batch.Key.CastsShadows) continue;
            Draw(Solids.ForShadow(batch.Key.Mesh), batch.Start, batch.Count);
            calls++;
        }
        return calls;
    }

    /// <summary>Draws all solids that are not transparent. Returns the number of draw calls.</summary>
    public int Draw(FrameData data)
    {
        var calls = 0;
        foreach (var batch in data.Batches)
        {
            if (batch.Count == 0 || batch.Key.Order == DrawOrder.Never) continue;
            Prepare(batch.Key);
            Draw(batch.Key.Mesh, batch.Start, batch.Count);
            calls++;
            if (batch.Key.Shader != OutlinedShader) continue;
            programs.Find("outline", "outline");
            Draw(batch.Key.Mesh, batch.Start, batch.Count);
            calls++;
        }
        return calls;
    }

    /// <summary>
    /// Draws a range of transparent solids in one call. They must all have the same mesh, material and pattern as the first.
    /// </summary>
    public void Draw(SeeThroughSolids glass, int first, int end)
    {
        Prepare(glass.All[first].Key);
        gl.Enable(EnableCap.CullFace);
        Draw(glass.All[first].Key.Mesh, glass.Start + first, end - first);
    }

    public void Dispose()
    {
        foreach (var mesh in _meshes.Values) mesh.Dispose();
        gl.DeleteBuffer(_instances);
    }

    private void Prepare(in BatchKey key)
    {
        var parts = key.Own is { } own && own.texture != null ? ShaderParts.Image : ShaderParts.None;
        var program = programs.Find("solid", key.Shader, parts, key.Pattern);
        program.Set("shadowMap", 0);
        program.Set("image", 1);
        if (key.Own is not { } material) return;

        foreach (var (name, value) in material.values) program.Set(name, value);
        if (material.texture == null) return;
        var (offset, scale) = (material.TextureOffset, material.TextureScale);
        program.Set("imagePlace", new Vector4(offset.X, offset.Y, scale.X, scale.Y));
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindTexture(TextureTarget.Texture2D, images.Find(material.texture));
    }

    private void Draw(Mesh mesh, int start, int count)
    {
        if (!_meshes.TryGetValue(mesh, out var copy)) _meshes.Add(mesh, copy = new(gl, _instances, _canBeginWithin));
        copy.LastUsed = _frame;
        Triangles += mesh.Triangles.Length / 3 * count;
        copy.Draw(mesh, start, count);
    }

    private void ForgetOldMeshes()
    {
        _frame++;
        if (_frame % FramesUntilForgotten != 0) return;
        foreach (var (mesh, copy) in _meshes)
            if (copy.LastUsed < _frame - FramesUntilForgotten) _forgotten.Add(mesh);
        foreach (var mesh in _forgotten)
        {
            _meshes[mesh].Dispose();
            _meshes.Remove(mesh);
        }
        _forgotten.Clear();
    }
}
