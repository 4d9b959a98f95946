using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

public enum LevelFault
{
    None,
    Damaged,
    UnknownKind,
    TooLarge,
}

/// <summary>
/// Checks whether a level can be saved and built. A level from a player's file is checked before anything is built from it and before the
/// current level is removed. The level on the drawing board is checked after each edit.
/// </summary>
public sealed class LevelInspection
{
    /// <summary>How far from the origin anything can be, in world units.</summary>
    public const float Reach = 200;
    public const int MaxUnits = 60;

    /// <summary>
    /// The limit for props, which take much longer to draw than other pieces. This many <c>workplace</c> props take as long to draw as
    /// the fullest floor of the tower.
    /// </summary>
    public const int MaxProps = 600;

    /// <summary>
    /// The limit for records, wall segments and edges of cells together. A file could put all of them in one place, where each touches
    /// all others, which would slow the game down.
    /// </summary>
    public const int MaxPieces = 2000;

    /// <summary>The limit for cells, which is a little more than the grid of the drawing board can hold.</summary>
    private const int MaxCells = 12_000;
    private const float LargestScale = 100;

    /// <summary>The number of bytes that must stay free in the file, so that the level can get a longer name later.</summary>
    private const int BytesForName = 1000;

    private readonly HashSet<object> _met = new(ReferenceEqualityComparer.Instance);
    private int _pieces;
    private long _cells;

    private bool IsTooLarge => _pieces > MaxPieces || _cells > MaxCells;

    public static LevelFault Inspect(LevelBuilderLevelObject level)
    {
        if (!Enum.IsDefined(level.LevelBuilderType) || !Enum.IsDefined(level.PrefabSetToUse)) return LevelFault.UnknownKind;
        var inspection = new LevelInspection();
        var isSound = inspection.IsSound(level);
        var isCrowded = level.UnitObjects?.Count > MaxUnits || CountProps(level) > MaxProps;
        if (inspection.IsTooLarge || isCrowded) return LevelFault.TooLarge;
        if (!isSound) return LevelFault.Damaged;
        var fits = LevelJsonWriter.Write(level).Length + BytesForName <= LevelBuilderSaveController.c_BufferSize;
        return fits ? LevelFault.None : LevelFault.TooLarge;
    }

    /// <summary>
    /// Returns the number of props. An enlarged prop counts as all the props that would cover the same area, because it takes as long to
    /// draw.
    /// </summary>
    public static float CountProps(LevelBuilderLevelObject level) =>
        level.PropObjects?.Sum(static prop => prop?.PropScale is { } scale ? MathF.Max(1, LargestFace(scale)) : 1) ?? 0;

    private bool IsSound(LevelBuilderLevelObject level) =>
        All(level.PropObjects, prop => IsPlace(prop.PropPosition) && IsScale(prop.PropScale) && IsRotation(prop.PropRotation))
        && All(level.UnitObjects, unit => IsPlace(unit.UnitPosition) && IsRotation(unit.UnitRotation))
        && All(level.PropSpawnerObjects, box => IsPlace(box.SpawnerCenter) && IsPlace(box.SpawnerSize) && IsRotation(box.SpawnerRotation))
        && All(level.FloorObjects, floor => IsRectangle(floor.FloorRectVerts))
        && All(level.BuildableAreaObjects, area => IsRectangle(area.AreaRectVerts) && All(area.Walls, wall => IsSound(wall, area)))
        && All(level.WallObjects, IsSound)
        && level.WallObjects.Distinct().Count() == level.WallObjects.Count
        && level.BuildableAreaObjects.Distinct().Count() == level.BuildableAreaObjects.Count
        && LieApart(level.FloorObjects.ConvertAll(floor => floor.FloorRect2D))
        && LieApart(level.BuildableAreaObjects.ConvertAll(area => area.AreaRect2D))
        && InspectGrid(level.XYGrid) && TryCountEdges(level.XYGrid);

    private bool IsSound(LevelBuilderXZBoundaryWallContainer wall, LevelBuilderXZBuildableArea area) =>
        wall.ParentAreaId == area.AreaID && IsLine(wall.BuildLine) && All(wall.WallObjects, piece => IsLine(piece.BuildLine));

    private bool IsSound(LevelBuilderXZInteriorWallObject wall) =>
        IsLine(new(wall.WallStartPos, wall.WallEndPos))
        && All(wall.CurrentPieceStates, _ => true) && wall.CurrentPieceStates.Count == wall.NumberOfSegments
        && IsPlace(wall.ActualWallEndPoint)
        && All(wall.DoorwayObjects, doorway => doorway.ParentWallID == wall.WallId && IsLine(doorway.BuildLine)
            && doorway.SegmentIndicesInParentWall is { Count: c_BrickWallDoorWidthInWallUnits } segments
            && segments.TrueForAll(segment => segment >= 0 && segment < wall.NumberOfSegments));

    private bool InspectGrid(LevelBuilderXYGrid? grid)
    {
        if (grid is not { XBounds: not null, YBounds: not null, GridOffset: not null, Cells.YRows: { } columns }) return false;
        _cells = columns.Sum(column => column?.RowValues?.LongLength ?? 0);
        var rect = grid.CoordRect;
        return IsPlace(rect.Min * c_DefaultGridUnit) && IsPlace(rect.Max * c_DefaultGridUnit)
            && grid.GridOffset.Equals(rect.Min) && grid.GridOffset.Equals(grid.GridOffset.Vector2Int)
            && All(columns, column => column.RowValues?.Length == rect.Height && AddMention(column.RowValues))
            && columns.Length == rect.Width;
    }

    private bool TryCountEdges(LevelBuilderXYGrid grid)
    {
        grid.AutoCalculateEdges();
        _pieces += grid.CellEdges.Count;
        return !IsTooLarge;
    }

    private bool All<T>(IReadOnlyCollection<T>? items, Func<T, bool> isSound)
    {
        if (items is null || !AddMention(items)) return false;
        _pieces += items.Count;
        return !IsTooLarge && items.All(item => item is not null && AddMention(item) && isSound(item));
    }

    /// <summary>
    /// Returns false if a record or list has been found before. With "$ref", a file can put the same record in many places, and an edit
    /// would change all of them.
    /// </summary>
    private bool AddMention(object value) => value is ValueType || _met.Add(value);

    private static bool IsRectangle(SerializableVector3[]? corners) => corners?.Length == 4 && corners.All(IsPlace);

    /// <summary>
    /// Returns false if any rectangles overlap. Players can't draw overlapping ones, but a file could contain a thousand floors on top of
    /// each other, and all of them would be drawn.
    /// </summary>
    private static bool LieApart(List<Rect> rects)
    {
        for (var i = 0; i < rects.Count; i++)
            for (var j = 0; j < i; j++)
                if (GroundShapes.Overlap(rects[i], rects[j])) return false;
        return true;
    }

    // All these comparisons are false for NaN.
    private static bool IsPlace(Vector3 point) => point.Magnitude <= Reach;
    private static bool IsPlace(SerializableVector3? point) => point is not null && IsPlace(point.Vector3);
    private static bool IsLine(Line3 line) => IsPlace(line.Start) && IsPlace(line.End);
    private static bool IsScale(SerializableVector3? scale) => scale is not null && scale.Vector3.Magnitude is > 0 and <= LargestScale;

    private static float LargestFace(SerializableVector3 size) =>
        MathF.Max(MathF.Abs(size.X * size.Y), MathF.Max(MathF.Abs(size.Y * size.Z), MathF.Abs(size.Z * size.X)));

    private static bool IsRotation(SerializableQuaternion? rotation) =>
        rotation is not null && Quaternion.Dot(rotation.Quaternion, rotation.Quaternion) is > 0.9f and < 1.1f;
}
