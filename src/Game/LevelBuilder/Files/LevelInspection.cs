using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

public enum LevelFault
{
    None,
    Damaged,
    UnknownKind,
    TooLarge,
}

/// <summary>Looks over a level from a player's file before anything is built from it, and before what stands is taken down.</summary>
public sealed class LevelInspection
{
    /// <summary>How far from the origin anything may lie, in world units.</summary>
    public const float Reach = 200;
    public const int MostUnits = 60;

    /// <summary>Records, wall segments and cells together.</summary>
    private const int MostParts = 70_000;
    private const float LargestScale = 100;

    private int _parts;

    public static LevelFault Inspect(LevelBuilderLevelObject level)
    {
        if (!Enum.IsDefined(level.LevelBuilderType) || !Enum.IsDefined(level.PrefabSetToUse)) return LevelFault.UnknownKind;
        var inspection = new LevelInspection();
        var isSound = inspection.IsSound(level);
        if (inspection._parts > MostParts || level.UnitObjects?.Count > MostUnits) return LevelFault.TooLarge;
        return isSound ? LevelFault.None : LevelFault.Damaged;
    }

    private bool IsSound(LevelBuilderLevelObject level) =>
        All(level.PropObjects, prop => IsPlace(prop.PropPosition) && IsScale(prop.PropScale) && IsRotation(prop.PropRotation))
        && All(level.UnitObjects, unit => IsPlace(unit.UnitPosition) && IsRotation(unit.UnitRotation))
        && All(level.PropSpawnerObjects, box => IsPlace(box.SpawnerCenter) && IsPlace(box.SpawnerSize) && IsRotation(box.SpawnerRotation))
        && All(level.FloorObjects, floor => IsRectangle(floor.FloorRectVerts))
        && All(level.BuildableAreaObjects, area => IsRectangle(area.AreaRectVerts) && All(area.Walls, wall => IsSound(wall, area)))
        && All(level.WallObjects, IsSound)
        && level.WallObjects.Distinct().Count() == level.WallObjects.Count
        && level.BuildableAreaObjects.Distinct().Count() == level.BuildableAreaObjects.Count
        && IsSound(level.XYGrid);

    private bool IsSound(LevelBuilderXZBoundaryWallContainer wall, LevelBuilderXZBuildableArea area) =>
        wall.ParentAreaId == area.AreaID && IsLine(wall.BuildLine) && All(wall.WallObjects, piece => IsLine(piece.BuildLine));

    private bool IsSound(LevelBuilderXZInteriorWallObject wall) =>
        IsLine(new(wall.WallStartPos, wall.WallEndPos))
        && All(wall.CurrentPieceStates, _ => true) && wall.CurrentPieceStates.Count == wall.NumberOfSegments
        && IsPlace(wall.ActualWallEndPoint)
        && All(wall.DoorwayObjects, doorway => doorway.ParentWallID == wall.WallId && IsLine(doorway.BuildLine)
            && All(doorway.SegmentIndicesInParentWall, segment => segment >= 0 && segment < wall.NumberOfSegments)
            && doorway.SegmentIndicesInParentWall.Count == c_BrickWallDoorWidthInWallUnits);

    private bool IsSound(LevelBuilderXYGrid? grid)
    {
        if (grid is not { XBounds: not null, YBounds: not null, GridOffset: not null, Cells: not null }) return false;
        var rect = grid.CoordRect;
        return IsPlace(rect.Min * c_DefaultGridUnit) && IsPlace(rect.Max * c_DefaultGridUnit)
            && grid.GridOffset.Equals(rect.Min) && grid.GridOffset.Equals(grid.GridOffset.Vector2Int)
            && All(grid.Cells.YRows, column => All(column.RowValues, _ => true) && column.RowValues.Length == rect.Height)
            && grid.Cells.XLength == rect.Width;
    }

    /// <summary>It counts as it goes: by "$ref", a short file can name one long list any number of times.</summary>
    private bool All<T>(IReadOnlyCollection<T>? items, Func<T, bool> isSound) =>
        items is not null && (_parts += items.Count) <= MostParts && items.All(item => item is not null && isSound(item));

    private bool IsRectangle(SerializableVector3[]? corners) => corners?.Length == 4 && All(corners, IsPlace);

    // Each comparison is false for a value that is no number.
    private static bool IsPlace(Vector3 point) => point.Magnitude <= Reach;
    private static bool IsPlace(SerializableVector3? point) => point is not null && IsPlace(point.Vector3);
    private static bool IsLine(Line3 line) => IsPlace(line.Start) && IsPlace(line.End);
    private static bool IsScale(SerializableVector3? scale) => scale is not null && scale.Vector3.Magnitude is > 0 and <= LargestScale;

    private static bool IsRotation(SerializableQuaternion? rotation) =>
        rotation is not null && Quaternion.Dot(rotation.Quaternion, rotation.Quaternion) is > 0.9f and < 1.1f;
}
