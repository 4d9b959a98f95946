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

    /// <summary>A prop costs far more than other pieces: so many workplaces are as much to draw as the tower's fullest floor.</summary>
    public const int MostProps = 600;

    /// <summary>Records, wall segments and edges of cells. A file may heap them in one place, where each touches every other.</summary>
    public const int MostPieces = 2000;

    /// <summary>A little more than the drawing board's grid holds.</summary>
    private const int MostCells = 12_000;
    private const float LargestScale = 100;

    /// <summary>What a longer name may add to the file.</summary>
    private const int BytesForName = 1000;

    private readonly HashSet<object> _met = new(ReferenceEqualityComparer.Instance);
    private int _pieces;
    private long _cells;

    private bool IsTooLarge => _pieces > MostPieces || _cells > MostCells;

    public static LevelFault Inspect(LevelBuilderLevelObject level)
    {
        if (!Enum.IsDefined(level.LevelBuilderType) || !Enum.IsDefined(level.PrefabSetToUse)) return LevelFault.UnknownKind;
        var inspection = new LevelInspection();
        var isSound = inspection.IsSound(level);
        var isCrowded = level.UnitObjects?.Count > MostUnits || CountProps(level) > MostProps;
        if (inspection.IsTooLarge || isCrowded) return LevelFault.TooLarge;
        if (!isSound) return LevelFault.Damaged;
        var fits = LevelJsonWriter.Write(level).Length + BytesForName <= LevelBuilderSaveController.c_BufferSize;
        return fits ? LevelFault.None : LevelFault.TooLarge;
    }

    /// <summary>An enlarged prop counts as all that would cover as much of the picture: that is what drawing it costs.</summary>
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

    /// <summary>By "$ref" a file can put one record or list in many places; an edit of one would then change them all.</summary>
    private bool AddMention(object value) => value is ValueType || _met.Add(value);

    private static bool IsRectangle(SerializableVector3[]? corners) => corners?.Length == 4 && corners.All(IsPlace);

    /// <summary>As they do when drawn. A thousand carpets on each other would be drawn a thousand times.</summary>
    private static bool LieApart(List<Rect> rects)
    {
        for (var i = 0; i < rects.Count; i++)
            for (var j = 0; j < i; j++)
                if (GroundShapes.Overlap(rects[i], rects[j])) return false;
        return true;
    }

    // Each comparison is false for a value that is no number.
    private static bool IsPlace(Vector3 point) => point.Magnitude <= Reach;
    private static bool IsPlace(SerializableVector3? point) => point is not null && IsPlace(point.Vector3);
    private static bool IsLine(Line3 line) => IsPlace(line.Start) && IsPlace(line.End);
    private static bool IsScale(SerializableVector3? scale) => scale is not null && scale.Vector3.Magnitude is > 0 and <= LargestScale;

    private static float LargestFace(SerializableVector3 size) =>
        MathF.Max(MathF.Abs(size.X * size.Y), MathF.Max(MathF.Abs(size.Y * size.Z), MathF.Abs(size.Z * size.X)));

    private static bool IsRotation(SerializableQuaternion? rotation) =>
        rotation is not null && Quaternion.Dot(rotation.Quaternion, rotation.Quaternion) is > 0.9f and < 1.1f;
}
