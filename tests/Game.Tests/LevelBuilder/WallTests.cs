using static CornerOffice.LevelBuilder.LevelBuilderXZInteriorWallObject;

namespace CornerOffice.Tests.LevelBuilder;

/// <summary>
/// Tests of interior walls. The expected walls are written with one character for each segment. S is the first segment of a wall and E the
/// last one, if no other wall touches that end. If an end of a wall touches the middle of another wall, its segment is s or e instead. If
/// two walls start at the same point, the first wall has [ there, and a third wall that ends there has e. If two walls end at the same
/// point, the first wall has ] there. _ is a doorway. The segment before a doorway is e and the one after it is s, unless that segment is
/// an end of the wall. - is any other segment.
/// </summary>
public sealed class WallTests : BuilderTest
{
    private const string Letters = "-SE[]se_";

    private string Walls
    {
        get
        {
            Stage.Frame();
            foreach (var wall in Level.WallObjects)
                Assert.Equal(wall.CurrentPieceStates.Select((state, i) => wall.WallSegmentDescriptor(i, state)),
                    NamesUnder(wall.InstantiatedWallParent));
            return string.Join(' ',
                Level.WallObjects.Select(wall => string.Concat(wall.CurrentPieceStates.Select(state => Letters[(int)state]))));
        }
    }

    /// <summary>
    /// "0 0 4 0" draws a wall from x 0, z 0 to x 4, z 0, in squares. "door 0 3" adds a doorway to the first wall, from its fourth segment
    /// on. A doorway that doesn't fit into the wall is ignored.
    /// </summary>
    [Theory]
    [InlineData("0 0 4 0", "S--E")]
    [InlineData("0 0 1 0", "E")]
    [InlineData("0 0 2.4 0", "SE")]
    [InlineData("0 0 0 0, 0 0 2 0", " SE")]
    [InlineData("0 0 3 0, 3 0 3 3", "S-- --E")]
    [InlineData("3 0 6 0, 0 0 3 0", "--E S--")]
    [InlineData("0 0 3 0, 0 0 0 3", "[-E --E")]
    [InlineData("3 0 0 0, 0 3 0 0", "S-] S--")]
    [InlineData("0 0 4 0, 2 3 2 0", "S--E S-e")]
    [InlineData("0 0 4 0, 2 0 2 3", "S--E s-E")]
    [InlineData("0 0 4 0, 2 -2 2 2", "S--E S--E")]
    [InlineData("0 0 3 0, 0 0 0 3, -3 0 0 0", "[-E --E S-e")]
    [InlineData("0 0 3 0, 3 0 3 3, 3 3 0 3, 0 3 0 0", "--- --- --- ---")]
    [InlineData("0 0 9 0, door 0 3", "S-e___s-E")]
    [InlineData("0 0 3 0, door 0 0", "___")]
    [InlineData("0 0 2 0, door 0 0", "SE")]
    [InlineData("0 0 5 0, door 0 3, door 0 -1", "S---E")]
    [InlineData("0 0 10 0, door 0 1, door 0 6", "S___se___E")]
    [InlineData("0 0 3 0, 3 0 3 5, door 1 0", "S-- ___sE")]
    public void WallEndsAndDoorwaysAreRightAnywhereOnTheGrid(string steps, string expected)
    {
        foreach (var origin in (Vector2[])[new(0, 0), new(-2, -3), new(-4, 1), new(37, -41)])
        {
            Builder.CreateNewLevel(ELevelBuilderMode.XZ);
            foreach (var step in steps.Split(", "))
            {
                var n = step.Replace("door ", "").Split(' ').Select(float.Parse).ToArray();
                if (n.Length == 2) Builder.AddDoorInWall(Level.WallObjects[(int)n[0]], (int)n[1], instantiateObjects: true);
                else Builder.DrawNewWallObject(At(origin.X + n[0], origin.Y + n[1]), At(origin.X + n[2], origin.Y + n[3]));
            }
            Assert.Equal(expected, Walls);
        }
    }

    [Fact]
    public void WallsOfAnyLengthJoinAtACorner()
    {
        for (var length = 2; length < 40; length++)
        {
            Builder.CreateNewLevel(ELevelBuilderMode.XZ);
            Builder.DrawNewWallObject(At(1 - length, 0), At(1, 0));
            Builder.DrawNewWallObject(At(1, 0), At(1, 2));
            Assert.Equal(ESegmentState.Normal, Level.WallObjects[0].CurrentPieceStates[^1]);
        }
    }

    [Fact]
    public void MovingOrDeletingWallsUpdatesTheWallEnds()
    {
        Builder.DrawNewWallObject(At(0, 0), At(12, 0));
        Builder.DrawNewWallObject(At(0, 0), At(0, 2));
        var wall = Level.WallObjects[0];
        Builder.AddDoorInWall(wall, 2, instantiateObjects: true);
        Builder.AddDoorInWall(wall, 7, instantiateObjects: true);
        Assert.Equal("[e___se___sE -E", Walls);

        wall.WallEndPos = At(8, 0);
        Builder.UpdateWallAfterEndsMoved(wall);
        Assert.Equal("[e___s-E -E", Walls);
        Assert.Equal(["Wall_1_Doorway_1"], NamesUnder(wall.InstantiatedDoorParent));

        Builder.ClearDoorwayObjects();
        Assert.Equal("[------E -E", Walls);
        Assert.Empty(NamesUnder(wall.InstantiatedDoorParent));

        Builder.DeleteWallObject(wall);
        Builder.DrawNewWallObject(At(5, 5), At(7, 5));
        Assert.Equal("SE SE", Walls);
        // The new wall has the ID of the deleted one. Each wall has one parent for its pieces and one for its doorways.
        Assert.Equal([2, 1], Level.WallObjects.Select(left => left.WallId));
        Assert.Equal(4, Builder.WallPlacementParent.ChildCount);
    }

    [Theory]
    [InlineData(0.5f, 0, false)]
    [InlineData(6.5f, 6, false)]
    [InlineData(7.5f, 7, true)]
    [InlineData(30, 7, true)]
    public void ADoorwayIsOfferedInsideTheWallAndAwayFromOthers(float x, int segment, bool isValid)
    {
        Builder.DrawNewWallObject(At(0, 0), At(10, 0));
        Builder.AddDoorInWall(Level.WallObjects[0], 2, instantiateObjects: true);
        Assert.True(Level.WallObjects[0].GetClosestDoorPosition(At(x, 1), out var middle, out var start, out var valid));
        Assert.Equal((segment, isValid), (start, valid));
        Assert.True(AreSamePoint(At(segment + 1.5f, 0), middle));
    }

    [Fact]
    public void ARectangleCanSkipTheSidesThatTouchAWall()
    {
        Builder.DrawNewWallObject(new(0, 0, 0), new(0, 0, 4));
        Builder.CreateNewWallsFromRectPoints(new(0, 0, 4, 4), skipIntersectingwalls: true);
        Assert.Equal([new Vector3(0, 0, 2), new(4, 0, 2)], Level.WallObjects.Select(wall => wall.CenterPoint));
    }
}
