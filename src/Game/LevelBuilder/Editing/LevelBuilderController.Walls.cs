using static CornerOffice.LevelBuilder.LevelBuilderXZInteriorWallObject;

namespace CornerOffice.LevelBuilder;

// Interior walls and their doorways.
public sealed partial class LevelBuilderController
{
    public LevelBuilderXZInteriorWallPrefabSet? InteriorSet => AssetRegistry.GetInteriorWallSet(CurrentLevel.PrefabSetToUse);

    public void DrawNewWallObject(Vector3 wallStartPoint, Vector3 wallEndPoint) => DrawNewWallObject(new(wallStartPoint, wallEndPoint));

    public void DrawNewWallObject(LevelBuilderXZInteriorWallObject wallObjectToAdd)
    {
        CurrentLevel.AddWall(wallObjectToAdd);
        InstantiateWallObjects(wallObjectToAdd);
        ResolveWallEndings();
    }

    /// <summary>
    /// Draws walls around a rectangle. With <paramref name="skipIntersectingwalls"/>, sides that cross or touch another wall are skipped,
    /// even if that wall is a side that was just drawn.
    /// </summary>
    public void CreateNewWallsFromRectPoints(Rect wallsRect, bool skipIntersectingwalls)
    {
        foreach (var side in LevelEdits.WallsAround(wallsRect))
            if (!skipIntersectingwalls || !CurrentLevel.WallObjects.Exists(side.DoesIntersectOtherWall)) DrawNewWallObject(side);
    }

    public void CreateNewWallsFromFloor(LevelBuilderXZFloorObject floorToBuildAround) =>
        CreateNewWallsFromRectPoints(floorToBuildAround.FloorRect2D, skipIntersectingwalls: false);

    public void DeleteWallObject(LevelBuilderXZInteriorWallObject wallObjectToDestroy)
    {
        Remove(CurrentLevel.WallObjects, wallObjectToDestroy);
        DestroyWallObjects(wallObjectToDestroy);
        ResolveWallEndings();
    }

    public void ClearInteriorWallObjects()
    {
        DeleteBuilt(WallPlacementParent);
        CurrentLevel.WallObjects.Clear();
    }

    /// <summary>Updates the pieces at the ends of all walls, which depend on the other walls that they meet.</summary>
    public void ResolveWallEndings()
    {
        WallEndings.Resolve(CurrentLevel.WallObjects);
        foreach (var wall in CurrentLevel.WallObjects) ReplaceChangedPieces(wall);
    }

    /// <summary>
    /// Rebuilds a wall after one of its ends has moved. Doorways stay in their segments, and are removed if they no longer fit.
    /// </summary>
    public void UpdateWallAfterEndsMoved(LevelBuilderXZInteriorWallObject wall)
    {
        var doorwayStarts = wall.DoorwayObjects.ConvertAll(doorway => doorway.FirstSegment);
        DestroyWallObjects(wall);
        wall.DoorwayObjects.Clear();
        wall.UpdateWallForNewPoles();
        foreach (var start in doorwayStarts) AddDoorInWall(wall, start, instantiateObjects: false);
        InstantiateWallObjects(wall);
        ResolveWallEndings();
    }

    /// <summary>Adds a doorway to a wall, without checking how near other doorways are. Use <c>CanAddDoorAtSegment</c> for that.</summary>
    public void AddDoorInWall(LevelBuilderXZInteriorWallObject? wallToAddTo, int startSegment, bool instantiateObjects)
    {
        if (wallToAddTo is null || CurrentLevel.AddDoorway(wallToAddTo, startSegment) is not { } doorway || !instantiateObjects) return;
        InstantiateDoorway(wallToAddTo, doorway);
        ResolveWallEndings();
    }

    public void DeleteDoorway(LevelBuilderXZInteriorWallDoorway doorToDelete, bool fillInGapAfterDelete)
    {
        if (GetDoorsParentWall(doorToDelete) is not { } wall) return;
        Remove(wall.DoorwayObjects, doorToDelete);
        DestroySafe(doorToDelete.InstantiatedDoorway);
        if (!fillInGapAfterDelete) return;

        // The pieces on both sides of the doorway were wall ends, so they change, too.
        for (var segment = doorToDelete.FirstSegment - 1; segment <= doorToDelete.SegmentIndicesInParentWall[^1] + 1; segment++)
            wall.SetPieceState(segment, ESegmentState.Normal);
        ResolveWallEndings();
    }

    public LevelBuilderXZInteriorWallObject? GetDoorsParentWall(LevelBuilderXZInteriorWallDoorway doorway) =>
        CurrentLevel.WallObjects.Find(wall => wall.WallId == doorway.ParentWallID);

    public void ClearDoorwayObjects()
    {
        foreach (var doorway in CurrentLevel.WallObjects.SelectMany(wall => wall.DoorwayObjects).ToList())
            DeleteDoorway(doorway, fillInGapAfterDelete: true);
    }

    private void InstantiateWallObjects(LevelBuilderXZInteriorWallObject wall)
    {
        wall.InstantiatedWallParent = MakeParent(WallPlacementParent, $"Wall_{wall.WallId}_Parent");
        wall.InstantiatedDoorParent = MakeParent(WallPlacementParent, $"Wall_{wall.WallId}_DoorParent");
        wall.InstantiatedWallPieces.Clear();
        for (var segment = 0; segment < wall.NumberOfSegments; segment++) wall.InstantiatedWallPieces.Add(InstantiatePiece(wall, segment));
        foreach (var doorway in wall.DoorwayObjects) InstantiateDoorway(wall, doorway);
    }

    private GameObject InstantiatePiece(LevelBuilderXZInteriorWallObject wall, int segment)
    {
        var state = wall.CurrentPieceStates[segment];
        return Place(InteriorSet?.GetInteriorWallPrefabForState(state), wall.StartPointOfSegment(segment), wall.BuildRotation,
            wall.InstantiatedWallParent, wall.WallSegmentDescriptor(segment, state));
    }

    private void InstantiateDoorway(LevelBuilderXZInteriorWallObject wall, LevelBuilderXZInteriorWallDoorway doorway)
    {
        if (InteriorSet?.DoorwayPrefab is not { } prefab) return;
        doorway.InstantiatedDoorway = Place(prefab, wall.StartPointOfSegment(doorway.FirstSegment), wall.BuildRotation,
            wall.InstantiatedDoorParent, $"Wall_{wall.WallId}_Doorway_{doorway.DoorwayID}");
    }

    /// <summary>
    /// Replaces the wall pieces whose state has changed. The name of a piece contains the state for which it was created.
    /// </summary>
    private void ReplaceChangedPieces(LevelBuilderXZInteriorWallObject wall)
    {
        var pieces = wall.InstantiatedWallPieces;
        for (var segment = 0; segment < pieces.Count; segment++)
        {
            var old = pieces[segment];
            if (old.Name == wall.WallSegmentDescriptor(segment, wall.CurrentPieceStates[segment])) continue;
            pieces[segment] = InstantiatePiece(wall, segment);
            pieces[segment].Transform.SiblingIndex = old.Transform.SiblingIndex;
            DestroySafe(old);
        }
    }

    private void DestroyWallObjects(LevelBuilderXZInteriorWallObject wall)
    {
        DestroySafe(wall.InstantiatedWallParent.OrNull()?.GameObject);
        DestroySafe(wall.InstantiatedDoorParent.OrNull()?.GameObject);
        wall.InstantiatedWallPieces.Clear();
    }
}
