/*
 * Builds rooms through Builder and checks what then exists: names, positions, ray hits, lengths of
 * paths and messages about wrong content. Tests either generate a whole level from an asset or
 * call the editing methods one by one, and then look at the records in Level and at the objects
 * below the builder's placement parents. Records refer to the objects built for them, so those
 * have to be built before colliders or scales are compared. The last test writes YAML instead and
 * lets Assets.Check find the mistake.
 */
using CornerOffice.Engine.Tests;

namespace CornerOffice.Tests.LevelBuilder;

public sealed class RoomBuildingTests : BuilderTest
{
    /// <summary>
    /// Adds up the distances between neighbouring corners of the path. NaN stands for no path: it
    /// equals itself in Assert.Equal and sorts below all numbers, so Assert.InRange fails on it as
    /// well.
    /// </summary>
    private float WayLength(Vector3 from, Vector3 to)
    {
        List<Vector3> corners = [];
        return Builder.LevelNavMeshSurface.FindPath(from, to, corners) ? corners.Zip(corners.Skip(1), Vector3.Distance).Sum() : float.NaN;
    }

    /// <summary>
    /// Creates a new asset on each call, so a test can add walls to one room without changing the
    /// next.
    /// </summary>
    private static LevelBuilderLevelAsset EmptyRoom()
    {
        var room = DataAsset.Create<LevelBuilderLevelAsset>();
        room.Level.BuildableAreaObjects.Add(new(At(-16, -10), At(16, 10), areaId: 1));
        return room;
    }

    [Fact]
    public void ARoomIsBuiltAlikeEachTimeAndItsAssetStaysAsItWas()
    {
        var before = TextOf(Sample.Level);
        Builder.GenerateLevelFromAssetAtRuntime(Sample);
        Transform[] parents = [Builder.WallPlacementParent, Builder.FloorPlacementParent, Builder.BoundaryWallPlacementParent];
        // ToArray is needed here. Without it the query would run only in the later comparison,
        // after the rebuild, and would compare the second room with itself.
        var first = parents.SelectMany(ObjectsUnder).ToArray();
        // Removes the doorways from the builder's level only. If that level shared its records
        // with the asset, the second build would lack them and the comparison would fail.
        Builder.ClearDoorwayObjects();
        Builder.GenerateLevelFromAssetAtRuntime(Sample);
        Assert.Equal(first, parents.SelectMany(ObjectsUnder));
        Assert.Equal(before, TextOf(Sample.Level));
        Assert.All(Sample.Level.PropObjects, prop => Assert.Null(prop.InstantiatedPropObject));

        Stage.Frame();
        // Two builds have run by now, so objects left over from the first would make these counts
        // too high.
        Assert.Equal((Level.PropObjects.Count, Level.UnitObjects.Count),
            (Builder.PropPlacementParent.ChildCount, Builder.UnitPlacementParent.ChildCount));
        Assert.Equal(Level.FloorObjects[0].FloorMaterialName,
            Builder.FloorPlacementParent.GetComponentInChildren<Renderer>()!.SharedMaterial.Name);
    }

    [Fact]
    public void PathsLeadThroughDoorwaysAndForgetTheRoomBefore()
    {
        var walled = EmptyRoom();
        var wall = new LevelBuilderXZInteriorWallObject(At(0, -10), At(0, 10));
        walled.Level.WallObjects.Add(wall);
        var (from, to) = (At(-3, -8), At(3, -8));
        Builder.GenerateLevelFromAssetAtRuntime(walled);
        Assert.Equal(float.NaN, WayLength(from, to));

        // The doorway goes into the record in Level, not into `wall`, which belongs to the asset.
        // Segments count from the wall's first point: it starts at At(0, -10), so segment 15
        // begins at At(0, 5). The paths change only with the surface, which is built again after
        // this edit.
        Builder.AddDoorInWall(Level.WallObjects[0], 15, instantiateObjects: true);
        // The two ends mirror each other across the wall, so the shortest way is at least twice
        // the distance to the nearer edge of the doorway. The upper limit takes the farther edge
        // and leaves some slack for the corners.
        Builder.LevelNavMeshSurface.Build();
        // The doorway reaches from At(0, 5) to At(0, 8).
        Assert.InRange(WayLength(from, to), 2 * Vector3.Distance(from, At(0, 5)), 2.3f * Vector3.Distance(from, At(0, 8)));

        Builder.GenerateLevelFromAssetAtRuntime(EmptyRoom());
        // The limit is the straight line plus 1, which a detour around the old wall would exceed.
        Assert.InRange(WayLength(from, to), 0, Vector3.Distance(from, to) + 1);
    }

    /// <summary>
    /// Sends 288 rays from one point, in 72 directions at four pitches. At a pitch of -80 a ray of
    /// length 10 moves only about 1.7 sideways, so the walls alone wouldn't be enough to stop them
    /// all.
    /// </summary>
    [Fact]
    public void ARoomIsClosedUnlessItsBoundariesAreHidden()
    {
        Builder.CreateNewBuildableAreaFromPoints(At(4, 3), At(-4, -3));
        Builder.CreateBoundaryWallObjectsForBuildableAreas();
        for (var degrees = 0; degrees < 360; degrees += 5)
            foreach (var pitch in (float[])[-80, -45, 0, 45])
                Assert.True(Physics.Raycast(Vector3.Up, Quaternion.Euler(pitch, degrees, 0) * Vector3.Forward, 10), $"{pitch}, {degrees}");

        Builder.HideBoundaries();
        Assert.False(Physics.Raycast(Vector3.Up, Vector3.Right, 10));
        // While the boundaries are hidden, the ground also reaches outside the room.
        Assert.True(Physics.Raycast(new(30, 1, 0), Vector3.Down, 1.1f));
        Builder.RestoreBoundaries();
        Assert.True(Physics.Raycast(Vector3.Up, Vector3.Right, 10));
    }

    /// <summary>
    /// There are two more spawners than prefabs, so the turn has to wrap around. With three prefabs
    /// and a start at index 2, the order would be 2, 0, 1, 2, 0.
    /// </summary>
    [Fact]
    public void SpawnersTakeTheRandomPropsInTurn()
    {
        var names = Builder.AssetRegistry.GetRandomisedPrefabSet(Level.PrefabSetToUse)!.FlattenedPrefabs.ConvertAll(prefab => prefab.Name);
        for (var i = 0; i < names.Count + 2; i++) Builder.AddPropSpawnerObject(new(2 * i, 5, 0), Vector3.One, Quaternion.Identity);
        Builder.SpawnPropsRandomlyForAllPropSpawners();
        var built = NamesUnder(Builder.RandomPropPlacementParent);
        // The first prefab may be any of them, so it is read from the first built name. This works
        // only while prefab names contain no underscore.
        var start = names.IndexOf(built[0].Split('_')[^1]);
        Assert.Equal(Enumerable.Range(0, names.Count + 2).Select(i => $"PropSpawner_{i + 1}_Prop_{names[(start + i) % names.Count]}"),
            built);
        // The second spawner has its centre at (2, 5, 0), but its prop stands at height 0.
        Assert.Equal(new Vector3(2, 0, 0), Builder.RandomPropPlacementParent.GetChild(1).Position);
    }

    [Fact]
    public void FillersCloseTheGapsInABoundaryWall()
    {
        var area = Builder.CreateNewBuildableAreaFromPoints(new(9, 0, 4), new(0, 0, 0));
        // The rectangle starts at the corner with the greatest x and z, so its size is negative.
        Assert.Equal(new Rect(9, 4, -9, -4), area.AreaRect2D);
        var far = area.Walls[1];
        var window = Builder.ExteriorSet!.GetPrefabForUID("Window")!;
        string Row() => string.Join(", ",
            far.WallObjects.Select(piece => $"{piece.ObjectID} {piece.ObjectUID} {piece.StartPosition.X}-{piece.EndPosition.X}"));

        // The window at 6 to 9 is added first but ends up with ID 4, because pieces are numbered
        // by their place along the wall and not by when they were added. Fillers take what is left
        // of 0 to 9: 0 to 1 and 4 to 6.
        Builder.AddBoundaryWallObject(new(6, 0, 4), new(9, 0, 4), window, far);
        Builder.AddBoundaryWallObject(new(1, 0, 4), new(4, 0, 4), window, far);
        Assert.Equal("1 Filler 0-1, 2 Window 1-4, 3 Filler 4-6, 4 Window 6-9", Row());
        Assert.Equal(["BuildableArea_1_Wall_4_WallObject_1_Filler_NonCameraFacing", "BuildableArea_1_Wall_4_CornerFill_NonCameraFacing"],
            NamesUnder(area.Walls[3].InstantiatedWallParent));

        // Deleting the window at 1 to 4 must leave one filler from 0 to 6, not three in a row.
        // That filler is stretched to the whole length, hence the scale of 6. The third name is
        // the corner fill.
        Builder.DeleteBoundaryWallObject(far.WallObjects[1]);
        Assert.Equal("1 Filler 0-6, 2 Window 6-9", Row());
        Assert.Equal(6, far.WallObjects[0].InstantiatedObject!.Transform.LocalScale.X);
        Assert.Equal(3, NamesUnder(far.InstantiatedWallParent).Length);
    }

    [Fact]
    public void RecordsFindTheirCollidersAndTheirPointNearestToAPlace()
    {
        var area = Builder.CreateNewBuildableAreaFromPoints(At(-8, -8), At(8, 8));
        Builder.CreateBoundaryWallObjectsForBuildableAreas();
        var floor = Builder.CreateNewFloorFromPoints(At(-2, -2), At(2, 2));
        Builder.DrawNewWallObject(At(-5, 0), At(5, 0));
        var wall = Level.WallObjects[0];
        Builder.AddDoorInWall(wall, startSegment: 4, instantiateObjects: true);
        var side = area.Walls[2].WallObjects[0];

        GameObject[] built = [wall.InstantiatedWallPieces[0], wall.DoorwayObjects[0].InstantiatedDoorway!, side.InstantiatedObject!];
        // Each record may recognise only the colliders of its own object, so exactly one of the
        // three answers is true in each round.
        foreach (var (i, thing) in built.Index())
        {
            var colliders = thing.GetComponentsInChildren<Collider>();
            Assert.Equal((i == 0, i == 1, i == 2), (wall.AnyOfTheseCollidersAreInWallChildren(colliders),
                wall.DoorwayObjects[0].AnyOfTheseCollidersAreInDoorChildren(colliders),
                side.AnyOfTheseCollidersAreInWallChildren(colliders)));
        }

        var far = At(20, 0);
        Assert.Equal(At(8, 0).X, area.ClosestPointOnArea(far).X, 0.01f);
        Assert.Equal(At(2, 0).X, floor.ClosestPointOnFloor(far).X, 0.01f);
        Assert.Equal(At(5, 0).X, wall.ClosestPointOnWall(far).X, 0.3f);
        // The copy has no objects in the scene, so it returns its middle.
        Assert.Equal(wall.CenterPoint, SerializationHelpers.CloneSerializableObject(wall).ClosestPointOnWall(far));
        // A stretch on the side's own line counts, while the same stretch moved inwards by one
        // doesn't.
        Assert.Equal((true, false), (side.ExtentsAreWithinLine(At(8, 1), At(8, 2)), side.ExtentsAreWithinLine(At(7, 1), At(7, 2))));
    }

    /// <summary>
    /// An XY grid snaps to the middle of a cell: 0.25 lies between 0 and 1 and becomes 0.5. An XZ
    /// grid snaps to its lines and sets the height to 0, so 8.3 becomes 8. Without a kind of level
    /// the point stays where it is. The wall modes move it to the nearest side of the area, which
    /// is why z = 20 becomes 16.
    /// </summary>
    [Theory]
    [InlineData(ELevelBuilderMode.XY, ELevelBuilderSnappingMode.Grid, 0.25f, -0.25f, 3, "(0.5, -0.5, 0)")]
    [InlineData(ELevelBuilderMode.XZ, ELevelBuilderSnappingMode.Grid, 8.3f, 2, 0.3f, "(8, 0, 0)")]
    [InlineData(ELevelBuilderMode.None, ELevelBuilderSnappingMode.Grid, 0.2f, 2, 3, "(0.2, 2, 3)")]
    [InlineData(ELevelBuilderMode.XZ, ELevelBuilderSnappingMode.ExteriorWall, 7, 1, 0.3f, "(7, 0, 0)")]
    [InlineData(ELevelBuilderMode.XZ, ELevelBuilderSnappingMode.ExteriorWallGrid, 7.9f, 1, 20, "(8, 0, 16)")]
    [InlineData(ELevelBuilderMode.XZ, ELevelBuilderSnappingMode.Collider, 3, 2, 5, "(3, 0, 5)")]
    public void TheLevelAndTheSnappingModeDecideWhereAPointSnaps(
        ELevelBuilderMode kind, ELevelBuilderSnappingMode snapping, float x, float y, float z, string expected)
    {
        Builder.CreateNewLevel(kind);
        Builder.CreateNewBuildableAreaFromPoints(Vector3.Zero, new(16, 0, 16));
        var (snappedX, snappedY, snappedZ) = Builder.GetSnappedPosition(new(x, y, z), snapping, new(new(x, y, z), Vector3.Down));
        Assert.Equal(expected, FormattableString.Invariant($"({Round(snappedX)}, {Round(snappedY)}, {Round(snappedZ)})"));

        // Adding 0 turns a negative zero into a plain one, which would otherwise be printed as -0.
        static float Round(float value) => MathF.Round(value, 3) + 0;
    }

    /// <summary>
    /// The area and the wall before it are valid, so the third step causes the only mistake. The
    /// wall runs along 5, so (3, 3) misses it; the new area shares the square from 8 to 9 with the
    /// first. The stool exists as a template, but Kit doesn't list it as a prop.
    /// </summary>
    [Theory]
    [InlineData("doorway: { at: [3, 3] }", "step 3 (doorway): at (3, 3) there is no wall")]
    [InlineData("doorway: { at: [[1.5, 5], [5.5, 5]] }", "another doorway is too near")]
    [InlineData("piece: { name: Window, at: [[3, 9], [5, 9]] }", "no room for it")]
    [InlineData("piece: { name: Skylight, at: [3, 9] }", "is called `Skylight`")]
    [InlineData("prop: { template: stool, at: [3, 3] }", "is no prop of Kit")]
    [InlineData("unit: { template: stool, at: [30, 3] }", "there is no area")]
    [InlineData("floor: { from: [1, 1], to: [1, 4] }", "span no rectangle")]
    [InlineData("area: { from: [8, 8], to: [12, 12] }", "overlaps another area")]
    public void AWrongBuildingStepIsReportedWhenContentIsChecked(string step, string mistake)
    {
        // With two dollar signs, only double braces insert a value, so the single braces remain
        // part of the YAML.
        using var content = new TestContent(("templates/stool.yaml", "/Seat:"), ("data/room.yaml", $$"""
            LevelBuilderPrefabRegistryAsset:
              Kit: { ExteriorWallBuildSets: [{ ExteriorObjectPrefabs: [{ UID: Window, ObjectWidth: 2 }] }] }
            LevelBuilderLevelAsset:
              Room:
                registry: Kit
                steps:
                  - area: { from: [0, 0], to: [9, 9] }
                  - wall: { from: [0, 5], to: [9, 5] }
                  - {{step}}
            """));
        Assert.Contains(mistake, Assert.Single(Assets.Check()));
        Stage.TakeErrors();
    }
}
