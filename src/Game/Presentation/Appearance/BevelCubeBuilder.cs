namespace CornerOffice.Presentation;

/// <summary>
/// Builds a box with round edges. Everywhere, its surface is one radius away from a smaller box inside it. The parameter <c>halfSize</c>
/// is half the size of the smaller box.
/// </summary>
public sealed class BevelCubeBuilder
{
    private const int X = 0, Y = 1, Z = 2;

    private readonly List<Vector3> _vertices = [];
    private readonly List<Vector3> _normals = [];
    private readonly List<int> _triangles = [];

    /// <summary>The index of the vertex at each grid point. Faces that meet at an edge share its vertices.</summary>
    private readonly Dictionary<(int I, int J, int K), int> _vertexOfCell = [];

    private Vector3 _halfSize;
    private float _radius;
    private int _segments;

    private int LastIndex => 2 * _segments + 1;

    public void Create(int segments, Vector3 halfSize, float radius)
    {
        _segments = segments;
        _halfSize = halfSize;
        _radius = radius;
        foreach (var axis in (int[])[Z, Y, X])
        {
            AddSide(axis, depth: 0, inversed: axis != Y);
            AddSide(axis, depth: LastIndex, inversed: axis == Y);
        }
    }

    /// <summary>
    /// Adapts the box to the object's scale. After scaling, the box is as large as <paramref name="scale"/>, and its edges are still
    /// round.
    /// </summary>
    public void PostProcessVertices(Vector3 scale)
    {
        for (var i = 0; i < _vertices.Count; i++) _vertices[i] = new(Fit(_vertices[i], X), Fit(_vertices[i], Y), Fit(_vertices[i], Z));

        float Fit(Vector3 vertex, int axis) =>
            (vertex[axis] + (scale[axis] / 2 - _halfSize[axis] - _radius) * (vertex[axis] >= 0 ? 1 : -1)) / scale[axis];
    }

    public Mesh ToMesh() => new() { Vertices = [.. _vertices], Normals = [.. _normals], Triangles = [.. _triangles] };

    private void AddSide(int axis, int depth, bool inversed)
    {
        for (var v = 0; v < LastIndex; v++)
            for (var u = 0; u < LastIndex; u++)
            {
                AddFace(Corner(u, v), Corner(u + 1, v + 1), Corner(u, v + 1), inversed);
                AddFace(Corner(u, v), Corner(u + 1, v), Corner(u + 1, v + 1), inversed);
            }

        int Corner(int u, int v) => axis switch
        {
            X => AddVertex(depth, u, v),
            Y => AddVertex(u, depth, v),
            _ => AddVertex(u, v, depth),
        };
    }

    private void AddFace(int i, int j, int k, bool inversed) => _triangles.AddRange(inversed ? [i, k, j] : [i, j, k]);

    /// <summary>Returns the index of the vertex at a grid point, and creates the vertex if needed.</summary>
    private int AddVertex(int i, int j, int k)
    {
        if (_vertexOfCell.TryGetValue((i, j, k), out var index)) return index;
        var innerCorner = Vector3.Scale(_halfSize, new(SideOf(i), SideOf(j), SideOf(k)));
        var normal = new Vector3(StepsOut(i), StepsOut(j), StepsOut(k)).Normalized;
        _vertices.Add(innerCorner + normal * _radius);
        _normals.Add(normal);
        return _vertexOfCell[(i, j, k)] = _vertices.Count - 1;
    }

    private int SideOf(int index) => index <= _segments ? -1 : 1;
    private int StepsOut(int index) => index <= _segments ? index - _segments : index - _segments - 1;
}
