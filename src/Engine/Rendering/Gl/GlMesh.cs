using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>A mesh on the graphics card. One call can draw many instances of it.</summary>
internal sealed unsafe class GlMesh : IDisposable
{
    private const uint FirstInstanceLocation = 2;

    private readonly GL _gl;
    private readonly uint _arrays;
    private readonly uint _vertices;
    private readonly uint _triangles;
    private readonly uint _instances;
    private readonly bool _canBeginWithin;
    private uint _corners;
    private int _version = -1;

    /// <summary>
    /// Creates a mesh whose instances share a buffer with those of other meshes. <paramref name="canBeginWithin"/> is whether the driver
    /// can start to draw in the middle of that buffer.
    /// </summary>
    public GlMesh(GL gl, uint instances, bool canBeginWithin)
    {
        _gl = gl;
        _instances = instances;
        _canBeginWithin = canBeginWithin;
        _arrays = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        _triangles = gl.GenBuffer();
        gl.BindVertexArray(_arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        for (uint location = 0; location < 2; location++)
        {
            gl.EnableVertexAttribArray(location);
            gl.VertexAttribPointer(location, 3, VertexAttribPointerType.Float, false, 24, (void*)(location * 12));
        }
        for (uint part = 0; part < Instance.Parts; part++)
        {
            gl.EnableVertexAttribArray(FirstInstanceLocation + part);
            gl.VertexAttribDivisor(FirstInstanceLocation + part, 1);
        }
        PointAt(0);
    }

    /// <summary>The number of the last frame that used the mesh.</summary>
    public int LastUsed { get; set; }

    /// <summary>Draws the mesh once for each instance in a range of the instance buffer.</summary>
    public void Draw(Mesh mesh, int start, int count)
    {
        _gl.BindVertexArray(_arrays);
        if (_version != mesh.Version) Upload(mesh);
        if (_canBeginWithin)
        {
            _gl.DrawElementsInstancedBaseInstance(PrimitiveType.Triangles, _corners, DrawElementsType.UnsignedInt, null, (uint)count,
                (uint)start);
            return;
        }
        PointAt(start);
        _gl.DrawElementsInstanced(PrimitiveType.Triangles, _corners, DrawElementsType.UnsignedInt, null, (uint)count);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_arrays);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_triangles);
    }

    /// <summary>
    /// Makes the instances begin at an index of the shared buffer. If <see cref="_canBeginWithin"/> is true, this is called only once,
    /// because software rendering compiles each shader again when a vertex attribute's pointer changes.
    /// </summary>
    private void PointAt(int start)
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        for (var part = 0; part < Instance.Parts; part++)
            _gl.VertexAttribPointer(FirstInstanceLocation + (uint)part, 4, VertexAttribPointerType.Float, false, (uint)sizeof(Instance),
                (void*)(start * sizeof(Instance) + part * sizeof(Vector4)));
    }

    private void Upload(Mesh mesh)
    {
        _version = mesh.Version;
        _corners = (uint)mesh.Triangles.Length;
        var data = new Vector3[mesh.Vertices.Length * 2];
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            data[i * 2] = mesh.Vertices[i];
            data[i * 2 + 1] = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.Up;
        }
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData<Vector3>(BufferTargetARB.ArrayBuffer, data, BufferUsageARB.StaticDraw);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _triangles);
        _gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, mesh.Triangles, BufferUsageARB.StaticDraw);
    }
}
