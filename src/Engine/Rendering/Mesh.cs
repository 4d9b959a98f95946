namespace CornerOffice.Engine;

/// <summary>A surface of triangles that is made in code. Seen from outside, the corners of each triangle run clockwise.</summary>
public sealed class Mesh : EngineObject
{
    private Vector3[] _vertices = [];
    private Vector3[] _normals = [];
    private int[] _triangles = [];

    public Vector3[] Vertices { get => _vertices; set => Change(ref _vertices, value); }

    /// <summary>The normals, one for each vertex.</summary>
    public Vector3[] Normals { get => _normals; set => Change(ref _normals, value); }

    /// <summary>The indices of the vertices, three for each triangle.</summary>
    public int[] Triangles { get => _triangles; set => Change(ref _triangles, value); }

    public Bounds Bounds { get; private set; }

    /// <summary>The number of changes so far. The renderer updates its copy of the mesh when this number has changed.</summary>
    internal int Version { get; private set; }

    public void RecalculateBounds()
    {
        if (_vertices.Length == 0) return;
        var bounds = new Bounds(_vertices[0], Vector3.Zero);
        foreach (var vertex in _vertices) bounds.Encapsulate(vertex);
        Bounds = bounds;
    }

    internal override void DestroyNow() => IsDestroyed = true;

    private void Change<T>(ref T[] array, T[] value)
    {
        array = value;
        Version++;
        if (ReferenceEquals(array, _vertices)) RecalculateBounds();
    }
}
