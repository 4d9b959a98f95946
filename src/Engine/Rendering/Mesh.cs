namespace CornerOffice.Engine;

/// <summary>A surface of triangles, built in code. Seen from outside, their corners run clockwise.</summary>
public sealed class Mesh : EngineObject
{
    private Vector3[] _vertices = [];
    private Vector3[] _normals = [];
    private int[] _triangles = [];

    public Vector3[] Vertices { get => _vertices; set => Change(ref _vertices, value); }

    /// <summary>One for each vertex.</summary>
    public Vector3[] Normals { get => _normals; set => Change(ref _normals, value); }

    /// <summary>Three vertices for each triangle.</summary>
    public int[] Triangles { get => _triangles; set => Change(ref _triangles, value); }

    public Bounds Bounds { get; private set; }

    /// <summary>Counts the changes, so that the graphics card's copy can follow.</summary>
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
