using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Which of a frame's solids are drawn.</summary>
internal enum SolidsPart
{
    Shadows,
    Opaque,
    SeeThrough,
}

/// <summary>Draws everything that is made of triangles in space: one call for all that look alike.</summary>
internal sealed class SolidsPass(GL gl, Programs programs, Images images) : IDisposable
{
    private const int FramesUntilForgotten = 600;

    private readonly Dictionary<Mesh, GlMesh> _meshes = [];
    private readonly List<Mesh> _forgotten = [];
    private readonly uint _instances = gl.GenBuffer();
    private int _frame;

    /// <summary>Brings all instances of the frame to the graphics card, batch after batch.</summary>
    public unsafe void Upload(FrameData data)
    {
        ForgetOldMeshes();
        var count = 0;
        foreach (var batch in data.Batches)
        {
            batch.Start = count;
            count += batch.Count;
        }
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(count * sizeof(Instance)), null, BufferUsageARB.StreamDraw);
        foreach (var batch in data.Batches)
            if (batch.Count > 0) gl.BufferSubData(BufferTargetARB.ArrayBuffer, batch.Start * sizeof(Instance), batch.Instances);
    }

    /// <summary>Answers how many calls it took.</summary>
    public int Draw(FrameData data, SolidsPart part)
    {
        var calls = 0;
        foreach (var batch in data.Batches)
        {
            if (batch.Count == 0 || !Belongs(batch.Key, part)) continue;
            if (part == SolidsPart.Shadows) programs.Find("shadow", "shadow");
            else Prepare(batch.Key);
            MeshFor(batch.Key.Mesh).Draw(batch.Key.Mesh, _instances, batch.Start, batch.Count);
            calls++;
        }
        return calls;
    }

    public void Dispose()
    {
        foreach (var mesh in _meshes.Values) mesh.Dispose();
        gl.DeleteBuffer(_instances);
    }

    private static bool Belongs(in BatchKey key, SolidsPart part) => part switch
    {
        SolidsPart.Shadows => key.CastsShadows,
        SolidsPart.Opaque => !key.IsSeeThrough,
        _ => key.IsSeeThrough,
    };

    private void Prepare(in BatchKey key)
    {
        var program = programs.Find("solid", key.Shader);
        program.Set("shadowMap", 0);
        program.Set("image", 1);
        program.Set("hasImage", 0);
        if (key.Own is not { } material) return;

        foreach (var (name, value) in material.values) program.Set(name, value);
        if (material.texture == null) return;
        var (offset, scale) = (material.TextureOffset, material.TextureScale);
        program.Set("hasImage", 1);
        program.Set("imagePlace", new Vector4(offset.X, offset.Y, scale.X, scale.Y));
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindTexture(TextureTarget.Texture2D, images.Find(material.texture));
    }

    private GlMesh MeshFor(Mesh mesh)
    {
        if (!_meshes.TryGetValue(mesh, out var copy)) _meshes.Add(mesh, copy = new(gl));
        copy.LastUsed = _frame;
        return copy;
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
