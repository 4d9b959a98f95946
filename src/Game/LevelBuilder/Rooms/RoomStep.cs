using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// A step by which the level builder builds a room that comes with the game, such as <c>wall: { from: [-6, 10], to: [-6, 2] }</c>.
/// Positions are x and z, in squares of the builder's grid.
/// </summary>
public sealed class RoomStep
{
    public enum Operation
    {
        none,

        /// <summary>The ground with its four boundary walls. Uses <c>from</c>, <c>to</c> and <c>material</c>.</summary>
        area,

        /// <summary>A floor on top of the ground. Uses <c>from</c>, <c>to</c> and <c>material</c>.</summary>
        floor,

        /// <summary>An interior wall. Uses <c>from</c> and <c>to</c>.</summary>
        wall,

        /// <summary>Four interior walls around a rectangle. Uses <c>from</c> and <c>to</c>.</summary>
        walls,

        /// <summary>A doorway in an interior wall. The doorway is three squares wide. Uses <c>at</c>, which is its middle.</summary>
        doorway,

        /// <summary>A piece of a boundary wall, such as a window. Uses <c>name</c>, and <c>at</c>, which is its middle.</summary>
        piece,

        /// <summary>A prop. Uses <c>template</c>, <c>at</c>, <c>turn</c>, <c>height</c> and <c>scale</c>.</summary>
        prop,

        /// <summary>A character. Uses <c>template</c>, <c>at</c>, <c>turn</c> and <c>height</c>.</summary>
        unit,

        /// <summary>A place for one random prop. Uses <c>at</c> and <c>turn</c>.</summary>
        spawner,
    }

    private const float WallReach = c_BrickWallGridUnit / 2;

    [Kind] public Operation operation;

    /// <summary>The first corner of a rectangle, or the start of a wall.</summary>
    public Vector2 from;

    /// <summary>The opposite corner of a rectangle, or the end of a wall.</summary>
    public Vector2 to;

    /// <summary>The positions. The step is done at each of them.</summary>
    public List<Vector2> at = [];

    /// <summary>The rotation around the vertical axis, in degrees. 0 leaves the template as it is.</summary>
    public float turn;

    /// <summary>The height above the ground, in world units.</summary>
    public float height;
    public Vector3 scale = Vector3.One;
    public GameObject? template;
    public Material? material;
    public string name = "";

    private Vector3 Start => ToWorld(from);
    private Vector3 End => ToWorld(to);
    private Rect Rect => GetRectFromTwoPoints(End, Start, isOnXZPlane: true);
    private Quaternion Rotation => Quaternion.Euler(0, turn, 0);

    public static Vector3 ToWorld(Vector2 squares) => ToXZVector3(squares * c_BrickWallGridUnit);

    /// <summary>Does the step. Returns what is wrong with it, or null if it has worked.</summary>
    internal string? Do(LevelBuilderLevelObject level, LevelBuilderPrefabRegistryAsset registry)
    {
        if (material != null && registry.GetInteriorWallSet(level.PrefabSetToUse)?.PossibleFloorMaterials.Contains(material) != true)
            return $"{material.Name} is no floor material of {registry.Name}";
        if (operation is Operation.area or Operation.floor or Operation.walls && Rect.Width * Rect.Height == 0)
            return "`from` and `to` span no rectangle";

        return operation switch
        {
            Operation.none => "it names no operation",
            Operation.area => DrawArea(level),
            Operation.floor => DrawFloor(level),
            Operation.wall => DrawWalls(level, [new(Start, End)]),
            Operation.walls => DrawWalls(level, [.. LevelEdits.WallsAround(Rect.Upright())]),
            _ => PlaceAll(level, registry),
        };
    }

    private string? DrawArea(LevelBuilderLevelObject level)
    {
        if (level.BuildableAreaObjects.Exists(other => other.IntersectsOtherRect(Rect))) return "it overlaps another area";
        var area = level.AddArea(Start, End);
        area.AreaFloorMaterialName = material.OrNull()?.Name;
        foreach (var wall in area.Walls) wall.FillGaps(overwriteNonFiller: false);
        return null;
    }

    private string? DrawFloor(LevelBuilderLevelObject level)
    {
        if (level.FloorObjects.Exists(other => other.IntersectsOtherRect(Rect))) return "it overlaps another floor";
        level.AddFloor(Start, End).FloorMaterialName = material.OrNull()?.Name;
        return null;
    }

    private static string? DrawWalls(LevelBuilderLevelObject level, List<LevelBuilderXZInteriorWallObject> walls)
    {
        if (walls.Exists(wall => wall.NumberOfSegments == 0)) return "a wall is shorter than a square";
        foreach (var wall in walls)
        {
            level.AddWall(wall);
            WallEndings.Resolve(level.WallObjects);
        }
        return null;
    }

    private string? PlaceAll(LevelBuilderLevelObject level, LevelBuilderPrefabRegistryAsset registry)
    {
        if (at.Count == 0) return "it needs `at`";
        foreach (var place in at)
            if (Place(level, registry, ToWorld(place)) is { } fault) return $"at {place} {fault}";
        return null;
    }

    private string? Place(LevelBuilderLevelObject level, LevelBuilderPrefabRegistryAsset registry, Vector3 point)
    {
        var set = level.PrefabSetToUse;
        if (operation == Operation.doorway) return PlaceDoorway(level, point);
        if (operation == Operation.piece) return PlacePiece(level, point, registry.GetExteriorSet(set)?.GetPrefabForUID(name));
        if (level.GetClosestBuildableAreaToPoint(point)?.AreaBounds.Contains(point) != true) return "there is no area";
        if (operation == Operation.spawner)
        {
            if (registry.GetRandomisedPrefabSet(set)?.GetRandomPrefab(0) == null) return $"{registry.Name} has no random props";
            level.AddPropSpawner(point, Vector3.One, Rotation);
            return null;
        }

        var known = operation == Operation.prop ? registry.GetPropPrefabSet(set) : registry.GetUnitSet(set);
        if (template == null || known?.GetPrefabInCategories(template.Name) == null)
            return $"its `template` is no {operation} of {registry.Name}";
        if (operation == Operation.prop) level.AddProp(point.WithY(height), scale, Rotation, template);
        else level.AddUnit(point.WithY(height), Rotation, template);
        return null;
    }

    private static string? PlaceDoorway(LevelBuilderLevelObject level, Vector3 middle)
    {
        if (level.GetWallNear(middle, WallReach) is not { } wall) return "there is no wall";
        if (!wall.GetDoorPositionAround(middle, out _, out var segment, out var isValid)) return "the wall is too short";
        if (!isValid) return "another doorway is too near";
        level.AddDoorway(wall, segment);
        WallEndings.Resolve(level.WallObjects);
        return null;
    }

    private string? PlacePiece(LevelBuilderLevelObject level, Vector3 middle, LevelBuilderXZBoundaryWallObjectPrefab? piece)
    {
        if (piece is null) return $"no piece of boundary wall is called `{name}`";
        if (level.GetClosestBoundaryWall(middle) is not { } wall || wall.BuildLine.DistanceTo(middle) > WallReach)
            return "there is no boundary wall";
        var stretch = wall.StretchAround(middle, piece.ObjectWidth);
        if (!wall.HasRoomFor(stretch)) return "there is no room for it";
        wall.AddPiece(stretch.Start, stretch.End, piece);
        return null;
    }
}
