/*
 * Checks the meshes of cubes with bevelled and with flat edges by their geometry: where the
 * vertices lie, how many there are and which way the triangles turn. A last test makes sure that
 * copies of a prop share one mesh.
 */
namespace CornerOffice.Tests.Props;

public sealed class BevelCubeTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void AStretchedBevelCubeKeepsTheRadiusOfItsEdges(int segments)
    {
        const float radius = 0.125f;
        var scale = new Vector3(4, 1, 2);
        var builder = new BevelCubeBuilder();
        builder.Create(segments, Vector3.One / 2, radius);
        builder.PostProcessVertices(scale);
        var mesh = builder.ToMesh();

        // A rounded box is made of the points at the distance of the radius from a smaller box.
        // For the scale (4, 1, 2), that box is (3.75, 0.75, 1.75).
        var inner = new Bounds(Vector3.Zero, scale - Vector3.One * (2 * radius));
        Assert.All(mesh.Vertices.Select(vertex => Vector3.Scale(vertex, scale)),
            vertex => Assert.Equal(radius, Vector3.Distance(vertex, inner.ClosestPoint(vertex)), 0.001f));
        // The vertices are the outer points of a grid. This is the number of its points along an edge.
        var edge = 2 * segments + 2;
        // All points of the grid minus those inside it. One segment gives 4 points along an edge,
        // so 64 - 8 = 56.
        Assert.Equal(edge * edge * edge - (edge - 2) * (edge - 2) * (edge - 2), mesh.Vertices.Length);
        AssertFacesOutward(mesh);
    }

    [Fact]
    public void ThePlainCubeHasFlatFaces()
    {
        var mesh = BevelCube.GenerateCubeMesh();

        // Each of the six faces has four vertices of its own, so its normals stay flat, and two
        // triangles.
        Assert.Equal((24, 36), (mesh.Vertices.Length, mesh.Triangles.Length));
        AssertFacesOutward(mesh);
    }

    [Fact]
    public void CopiesOfABevelCubeShareTheMeshOfTheirTemplate()
    {
        var stage = new Stage();
        var template = Assets.Find<BevelCube>("safe")!.RequireComponent<MeshRenderer>().Mesh;
        var copy = PropKit.Place("safe", Vector3.Zero).RequireComponentInChildren<BevelCube>().RequireComponent<MeshRenderer>().Mesh;
        stage.End();

        Assert.NotNull(template);
        Assert.Same(template, copy);
    }

    private static void AssertFacesOutward(Mesh mesh) => Assert.All(mesh.Triangles.Chunk(3), corners =>
    {
        var (a, b, c) = (mesh.Vertices[corners[0]], mesh.Vertices[corners[1]], mesh.Vertices[corners[2]]);
        // The order of the corners must agree with the stored normal. A triangle without area
        // gives 0 and fails too.
        Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), mesh.Normals[corners[0]]) > 0);
    });
}
