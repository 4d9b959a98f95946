namespace CornerOffice.Engine;

/// <summary>
/// Collects the triangles of a mesh. The winding order of each triangle is chosen so that its front is where its normals point.
/// </summary>
internal sealed class MeshBuilder
{
    private readonly List<Vector3> _vertices = [];
    private readonly List<Vector3> _normals = [];
    private readonly List<int> _triangles = [];
    private readonly Dictionary<(Vector3, Vector3), int> _known = [];

    public void Triangle((Vector3 at, Vector3 normal) a, (Vector3 at, Vector3 normal) b, (Vector3 at, Vector3 normal) c)
    {
        // Corners of a rounded edge are in the same position until the shader moves them along their normals. This does the same, to find
        // the triangle's front.
        var (pa, pb, pc) = (a.at + a.normal * 0.1f, b.at + b.normal * 0.1f, c.at + c.normal * 0.1f);
        var outside = Vector3.Cross(pb - pa, pc - pa);
        if (outside.SqrMagnitude < 1e-9f) return;
        if (Vector3.Dot(outside, a.normal + b.normal + c.normal) < 0) (b, c) = (c, b);
        _triangles.Add(IndexOf(a));
        _triangles.Add(IndexOf(b));
        _triangles.Add(IndexOf(c));
    }

    /// <summary>Adds a flat face with four corners.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal)
    {
        Triangle((a, normal), (b, normal), (c, normal));
        Triangle((a, normal), (c, normal), (d, normal));
    }

    /// <summary>Adds the rounded edge between two faces, from one of its ends to the other.</summary>
    public void RoundEdge(Vector3 from, Vector3 to, Vector3 normalA, Vector3 normalB, int steps)
    {
        for (var i = 0; i < steps; i++)
        {
            var a = (normalA * (steps - i) + normalB * i).Normalized;
            var b = (normalA * (steps - i - 1) + normalB * (i + 1)).Normalized;
            Triangle((from, a), (to, a), (to, b));
            Triangle((from, a), (to, b), (from, b));
        }
    }

    /// <summary>Adds the rounded corner between three faces of a box that reaches from -1 to 1 on each axis.</summary>
    public void RoundCorner(Vector3 normalA, Vector3 normalB, Vector3 normalC, int steps)
    {
        for (var i = 0; i < steps; i++)
            for (var j = 0; j < steps - i; j++)
            {
                Triangle(Point(i, j), Point(i + 1, j), Point(i, j + 1));
                if (j < steps - i - 1) Triangle(Point(i + 1, j), Point(i + 1, j + 1), Point(i, j + 1));
            }

        (Vector3, Vector3) Point(int i, int j) =>
            (normalA + normalB + normalC, (normalA * i + normalB * j + normalC * (steps - i - j)).Normalized);
    }

    public Mesh Build(string name) => new()
    {
        Name = name,
        Vertices = [.. _vertices],
        Normals = [.. _normals],
        Triangles = [.. _triangles],
    };

    private int IndexOf((Vector3 at, Vector3 normal) vertex)
    {
        if (_known.TryGetValue(vertex, out var index)) return index;
        _vertices.Add(vertex.at);
        _normals.Add(vertex.normal);
        return _known[vertex] = _vertices.Count - 1;
    }
}
