namespace CornerOffice.Presentation;

/// <summary>
/// Gives its renderer a box with round edges. The edges have the same radius whatever scale the content gives to the object.
/// </summary>
public sealed class BevelCube : Behaviour
{
    private const int MaxSubdivisions = 20;

    private static readonly int[] _faceTriangles = [3, 1, 0, 3, 2, 1];

    /// <summary>Twice the radius of the edges. 0 makes a plain cube.</summary>
    [Authored] private float _bevel = 0.25f;

    /// <summary>Half the number of segments in the quarter circle that rounds an edge.</summary>
    [Authored] private int _subdivisions = 3;

    protected override void OnLoad()
    {
        _bevel = MathF.Max(_bevel, 0);
        _subdivisions = Math.Clamp(_subdivisions, 1, MaxSubdivisions);
        RequireComponent<MeshRenderer>().Mesh = _bevel > 0 ? GenerateBeveledCubeMesh() : GenerateCubeMesh();
    }

    public Mesh GenerateBeveledCubeMesh()
    {
        var builder = new BevelCubeBuilder();
        builder.Create(_subdivisions, Vector3.One / 2, _bevel / 2);
        builder.PostProcessVertices(Transform.LocalScale);
        return builder.ToMesh();
    }

    public static Mesh GenerateCubeMesh()
    {
        Vector3[] corners =
        [
            new(-1, -1, 1), new(1, -1, 1), new(1, -1, -1), new(-1, -1, -1),
            new(-1, 1, -1), new(-1, 1, 1), new(-1, -1, 1), new(-1, -1, -1),
            new(-1, 1, 1), new(1, 1, 1), new(1, -1, 1), new(-1, -1, 1),
            new(1, 1, -1), new(-1, 1, -1), new(-1, -1, -1), new(1, -1, -1),
            new(1, 1, 1), new(1, 1, -1), new(1, -1, -1), new(1, -1, 1),
            new(-1, 1, -1), new(1, 1, -1), new(1, 1, 1), new(-1, 1, 1),
        ];
        Vector3[] normals = [Vector3.Down, Vector3.Left, Vector3.Forward, Vector3.Back, Vector3.Right, Vector3.Up];
        return new()
        {
            Vertices = [.. corners.Select(corner => corner / 2)],
            Normals = [.. normals.SelectMany(normal => Enumerable.Repeat(normal, 4))],
            Triangles = [.. Enumerable.Range(0, normals.Length).SelectMany(face => _faceTriangles.Select(corner => 4 * face + corner))],
        };
    }
}
