using static CornerOffice.LevelBuilder.LevelBuilderController;
using static CornerOffice.LevelBuilder.LevelBuilderXZInteriorWallObject;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// Changes the records of a level, but creates no scene objects. <see cref="LevelBuilderController"/> does both. A room that is written
/// as <see cref="RoomStep"/>s needs no scene objects until it is played.
/// </summary>
internal static class LevelEdits
{
    public static LevelBuilderPropObject AddProp(
        this LevelBuilderLevelObject level, Vector3 position, Vector3 scale, Quaternion rotation, GameObject prefab) =>
        Append(level.PropObjects, new(position, scale, rotation, prefab, level.GetFirstAvailablePropID()));

    public static LevelBuilderUnitObject AddUnit(
        this LevelBuilderLevelObject level, Vector3 position, Quaternion rotation, GameObject prefab) =>
        Append(level.UnitObjects, new(position, rotation, prefab, level.GetFirstAvailableUnitID()));

    public static void AddPropSpawner(this LevelBuilderLevelObject level, Vector3 center, Vector3 size, Quaternion rotation) =>
        level.PropSpawnerObjects.Add(new(center, size, rotation, level.GetFirstAvailablePropSpawnerID()));

    public static LevelBuilderXZBuildableArea AddArea(this LevelBuilderLevelObject level, Vector3 start, Vector3 end) =>
        Append(level.BuildableAreaObjects, new(start, end, level.GetFirstWallAreaID()));

    public static LevelBuilderXZFloorObject AddFloor(this LevelBuilderLevelObject level, Vector3 start, Vector3 end) =>
        Append(level.FloorObjects, new(start, end) { FloorID = level.GetFirstAvailableFloorID() });

    public static void AddWall(this LevelBuilderLevelObject level, LevelBuilderXZInteriorWallObject wall)
    {
        wall.WallId = level.GetFirstAvailableWallID();
        level.WallObjects.Add(wall);
    }

    /// <summary>Returns four new walls around a rectangle. Each begins where the one before it ends.</summary>
    public static IEnumerable<LevelBuilderXZInteriorWallObject> WallsAround(Rect rect)
    {
        Vector2[] corners = [rect.Min, new(rect.XMin, rect.YMax), rect.Max, new(rect.XMax, rect.YMin)];
        for (var i = 0; i < corners.Length; i++) yield return new(ToXZVector3(corners[i]), ToXZVector3(corners[(i + 1) % corners.Length]));
    }

    /// <summary>Adds a doorway and returns it, or returns null if the wall is too short for it.</summary>
    public static LevelBuilderXZInteriorWallDoorway? AddDoorway(
        this LevelBuilderLevelObject level, LevelBuilderXZInteriorWallObject wall, int startSegment)
    {
        var after = startSegment + c_BrickWallDoorWidthInWallUnits;
        if (startSegment < 0 || after > wall.NumberOfSegments) return null;

        var doorway = Append(wall.DoorwayObjects, new(startSegment, wall) { DoorwayID = level.GetFirstAvailableDoorID(wall) });
        wall.SetPieceState(startSegment - 1, ESegmentState.InteriorEnd);
        foreach (var segment in doorway.SegmentIndicesInParentWall) wall.SetPieceState(segment, ESegmentState.EmptyForDoor);
        wall.SetPieceState(after, ESegmentState.InteriorStart);
        return doorway;
    }

    public static void AddPiece(
        this LevelBuilderXZBoundaryWallContainer wall, Vector3 start, Vector3 end, LevelBuilderXZBoundaryWallObjectPrefab piece)
    {
        wall.InsertWallObjectAndSort(new(start, end, wall, isFiller: false, piece));
        wall.FillGaps(overwriteNonFiller: false);
    }

    /// <summary>
    /// Fills the gaps between the pieces of a wall with plain wall. With <paramref name="overwriteNonFiller"/>, the pieces themselves are
    /// replaced, too.
    /// </summary>
    public static void FillGaps(this LevelBuilderXZBoundaryWallContainer wall, bool overwriteNonFiller)
    {
        var kept = wall.WallObjects.FindAll(piece => !overwriteNonFiller && !piece.IsFillerObject);
        wall.WallObjects.Clear();
        var covered = wall.BuildLine.Start;
        foreach (var piece in kept.Select(SerializationHelpers.CloneSerializableObject))
        {
            FillUpTo(piece!.StartPosition);
            piece.ObjectID = wall.GetFirstAvailableWallObjectID();
            wall.WallObjects.Add(piece);
            covered = piece.EndPosition;
        }
        FillUpTo(wall.BuildLine.End);

        void FillUpTo(Vector3 point)
        {
            if (covered != point) wall.WallObjects.Add(new(covered, point, wall, isFiller: true, objectPrefab: null));
        }
    }

    private static T Append<T>(List<T> records, T record)
    {
        records.Add(record);
        return record;
    }
}
