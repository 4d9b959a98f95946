/*
 * Checks boxes, capsules, cylinders, spheres, curves and grids by comparing containment, distances
 * and closest points with values worked out by hand. Boxes are tested in a tilted position, and
 * the round shapes along the y axis, where distances are easy to read. Only the collider test
 * needs a Stage, because it creates a game object. Results that suffer from rounding go through
 * Near or a comparer with the same tolerance of 0.001.
 */
using System.Diagnostics;

namespace CornerOffice.Framework.Tests;

public sealed class ShapeTests
{
    /// <summary>
    /// Tilted around all three axes, so that mixing up local and world directions changes the
    /// results.
    /// </summary>
    private static readonly Quaternion _askew = Quaternion.Euler(20, 30, 40);

    [Fact]
    public void BoxesContainTheirPointsAndConvertToAMatrixAndBack()
    {
        var box = new Box3(new(1, 2, 3), _askew, new(2, 4, 6));
        var again = new Box3(box.AsMatrix);
        Assert.True(Near(again.Dimensions, box.Dimensions) && again.Rotation == _askew && again.Center == box.Center);
        // The box is 4 high, so its top face is 2 from the centre.
        Assert.True(box.ContainsPoint(box.Center + box.UpDirection * 1.999f) && !box.ContainsPoint(box.Center + box.UpDirection * 2.001f));
        Assert.True(Near(box.ClosestPoint(box.Center + box.RightDirection * 5), box.RightFacePosition));
        // Local coordinates run from -1 to 1 between opposite faces, whatever the size of the box.
        Assert.True(Near(box.GetCorners()[6], box.TransformPoint(new(1, 1, -1))));
        Assert.Equal(48, box.Volume);

        // A new box is all zeros. Before it is written, it becomes a cube of one unit.
        var unset = default(Box3);
        unset.OnBeforeSerialize();
        Assert.Equal((1, Quaternion.Identity), (unset.Volume, unset.Rotation));
    }

    [Theory]
    [InlineData(2, 3, 4)]
    [InlineData(2, 0, 2)]
    [InlineData(0, 2, 2)]
    [InlineData(2, 2, 0)]
    [InlineData(0, 2, 0)]
    [InlineData(0, 0, 0)]
    public void ABoxEndsAtItsFacesEvenIfItIsFlat(float x, float y, float z)
    {
        var box = new Box3(new(10, 2, 3), _askew, new(x, y, z));
        // The surface belongs to the box, so a corner must count as inside even after the rounding
        // errors of the rotation.
        Assert.All(box.GetCorners(), corner => Assert.True(box.ContainsPoint(corner)));
        foreach (var way in new[] { Vector3.Right, Vector3.Up, Vector3.Forward })
        {
            // This is the centre of a face. Along a flat axis it is the centre of the box itself,
            // and the point 0.001 beyond must still be outside.
            var edge = box.TransformPoint(way);
            var beyond = edge + _askew * way * 0.001f;
            Assert.False(box.ContainsPoint(beyond));
            Assert.True(Near(edge, box.ClosestPoint(beyond)));
        }
    }

    [Fact]
    public void RoundShapesMeasureDistances()
    {
        var capsule = new Capsule3(new(0, 0, 0), new(0, 4, 0), 1);
        // The two end points are the centres of the round caps, so the capsule reaches one radius
        // farther, to y = 5.
        Assert.True(Near(capsule.OuterEndPoint, new(0, 5, 0)) && capsule.ContainsPoint(new(1, 2, 0)));
        Assert.Equal([1, 0, 2], new Vector3[] { new(2, 2, 0), new(0, 4.5f, 0), new(0, -3, 0) }.Select(capsule.DistanceTo), (a, b) =>
            MathF.Abs(a - b) < 0.001f);

        var cylinder = new Cylinder3(new(0, 0, 0), new(0, 4, 0), 1);
        // Points on the surface of a cylinder count as outside, unlike those of a capsule.
        Assert.False(cylinder.Contains(new(1, 2, 0)) || cylinder.Contains(new(0, 4, 0)));
        // The last point is 1 beyond the side and 1 above the top, so its nearest point is on the
        // rim, sqrt(2) away.
        Assert.Equal([1, 1, MathF.Sqrt(2)], new Vector3[] { new(2, 2, 0), new(0, 5, 0), new(2, 5, 0) }.Select(cylinder.DistanceTo),
            (a, b) => MathF.Abs(a - b) < 0.001f);
        // A point above and beside the cylinder goes to the rim. One directly above the top only
        // moves down.
        Assert.True(Near(cylinder.ClosestPoint(new(3, 9, 0)), new(1, 4, 0))
            && Near(cylinder.ClosestPoint(new(0.5f, 9, 0)), new(0.5f, 4, 0)));

        // A negative radius counts as a positive one.
        var sphere = new Sphere3(Vector3.One, -2);
        Assert.True(sphere.ContainsPoint(new(3, 1, 1)) && Near(sphere.ClosestPoint(new(9, 1, 1)), new(3, 1, 1)));
    }

    [Fact]
    public void MirroredCollidersKeepTheirSize()
    {
        using var stage = new Stage();
        var mirrored = new GameObject { Transform = { LocalScale = new(-3, 1, 1) } };
        var sphere = mirrored.AddComponent<SphereCollider>();
        sphere.Radius = 2;
        var capsule = mirrored.AddComponent<CapsuleCollider>();
        (capsule.Direction, capsule.Height, capsule.Radius) = (0, 4, 1);
        // Sizes use the absolute scale: the sphere has 2 * 3 = 6. The capsule lies along x, so its
        // height is 4 * 3 = 12, and its length without the two caps is 12 - 2 * 1 = 10. Its radius
        // depends on y and z and stays 1.
        Assert.Equal((6, 10, 1), (new Sphere3(sphere).Radius, new Capsule3(capsule).Length, new Capsule3(capsule).Radius));
    }

    [Fact]
    public void BezierCurvesAreDividedIntoEqualSegments()
    {
        var curve = new BezierCurve(Vector3.Zero, new(10, 0, 0), Vector3.Forward, 2, 3);
        // Each control point is 3 along the line from its end and 2 aside, on opposite sides,
        // which gives an S shape.
        Assert.True(curve.StartControlPoint == new Vector3(3, -2, 0) && curve.EndControlPoint == new Vector3(7, 2, 0));
        Assert.Equal(curve.EstimateLength(200, false), curve.EstimateLength(10, true), 0.01f);
        var pieces = curve.DivideCurveIntoEqualSegments(5);
        Assert.True(Near(pieces[^1].End, curve.EndPoint));
        Assert.All(pieces, piece => Assert.Equal(pieces[0].Length, piece.Length, 0.1f));
        // All points of this curve are the same, so it has no length. The time is then 0, not the
        // result of a division by zero.
        Assert.Equal(0, new BezierCurve(default, default, default, default).GetTimeAtDistance(1));
    }

    [Fact]
    public void HexagonsHaveNeighboursRingsAndPositions()
    {
        Assert.Equal(HexCoordinate.East, HexCoordinate.FromCartesian(new(1, 0)));
        Assert.Equal(HexCoordinate.SouthEast, HexCoordinate.East.RotatedAround(HexCoordinate.Zero, 1));
        // Seven sixths of a turn anticlockwise are the same as one sixth.
        Assert.Equal(HexCoordinate.NorthEast, HexCoordinate.East.RotatedAround(HexCoordinate.Zero, -7));
        // The three coordinates add up to 0.
        Assert.Equal("(1, -1, 0)", HexCoordinate.East.ToString());
        // Different sizes in x and y stretch the hexagons, so the conversion has to handle each
        // axis by itself.
        var size = new Vector2(2.5f, 1.3f);
        foreach (var cell in HexCoordinate.Zero.GetCoordinatesInRadius(20))
        {
            Assert.Equal(cell, HexCoordinate.FromCartesian(cell.GetCartesian(size), size));
            Assert.All(cell.GetNeighbours(), neighbour => Assert.Equal(1, cell.DistanceTo(neighbour)));
        }

        var grid = new HexGrid<string>(3, 2, new(5, 5), size);
        // The search radius reaches well beyond the grid, so IsOnGrid alone decides which cells
        // remain.
        var valid = HexCoordinate.FromCartesian(new(5, 5), size).GetCoordinatesInRadius(9).Where(grid.IsOnGrid).ToArray();
        Assert.Equal(7, valid.Length);
        foreach (var cell in valid) grid.SetCell(cell, cell.ToString());
        Assert.Equal((7, 3), (grid.Count(), grid.Width));
        // The cells in a radius include the centre, the neighbours do not. Both leave out cells
        // beyond the edge.
        Assert.Equal(grid.GetCellsInRadius(valid[0], 1).Count, grid.GetNeighbours(valid[0]).Count + 1);

        var sparse = new GridCollection<char>();
        // The second value at (5, 1) replaces the first. Negative positions are allowed.
        foreach (var (x, y, value) in new[] { (5, 1, 'a'), (-2, 7, 'b'), (5, 1, 'c') }) sparse.SetValue(x, y, value);
        // The tuple is evaluated from left to right, so the value is read before it is removed.
        // The second removal finds nothing and returns false.
        Assert.Equal(('c', false, true, false),
            (sparse.GetValue(5, 1), sparse.HasValue(5, 2), sparse.RemoveValue(5, 1), sparse.RemoveValue(5, 1)));
    }

    [Fact]
    public void ASparseGridWithManyCellsIsStillFast()
    {
        var (grid, clock) = (new GridCollection<int>(), Stopwatch.StartNew());
        for (var i = 0; i < 150_000; i++)
        {
            // The cells form two long arms, one along each axis, that share only (0, 0).
            grid.SetValue(i, 0, i);
            grid.SetValue(0, i, i);
        }
        // The loop stops before 0, because removing the shared cell would affect both arms.
        for (var i = 149_999; i > 0; i--) Assert.True(grid.GetValue(i, 0) == i && grid.RemoveValue(0, i));
        // The limit is generous for a fast lookup, but a search through all cells on each access
        // would exceed it.
        Assert.InRange(clock.Elapsed.TotalSeconds, 0, 5);
    }

    private static bool Near(Vector3 a, Vector3 b) => (a - b).Magnitude < 0.001f;
}
