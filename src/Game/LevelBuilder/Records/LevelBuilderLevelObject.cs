/*
 * Holds the content of one level and answers the questions that come up before it is edited: which
 * area or wall is nearest to a point, and which number a new record can take. Exchange hands the
 * stored fields over by name and reference. OnDeserialize has to run after a level was read that
 * way, because reading could overwrite what it repairs.
 */
using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// A level that was made with the level builder. It is a tree of plain records, which store their templates by name, and refer to the
/// scene objects that were created for them. After it was read from a player's file, any list can be null until
/// <see cref="LevelInspection"/> has checked it.
/// </summary>
public sealed class LevelBuilderLevelObject(ELevelBuilderMode builderType) : ILevelRecord
{
    public string LevelGUID = GetFreshGUID();
    public string? DisplayName;
    public ELevelBuilderMode LevelBuilderType = builderType;
    /// <summary>
    /// Depends on the constructor argument alone, so changing LevelBuilderType later leaves the set
    /// as it is. None gets the set for levels seen from above, which agrees with OnDeserialize
    /// turning None into XZ.
    /// </summary>
    public ELevelBuilderPrefabSet PrefabSetToUse =
        builderType == ELevelBuilderMode.XY ? ELevelBuilderPrefabSet.XYDefault : ELevelBuilderPrefabSet.RoroduzadDefault;
    public List<LevelBuilderPropObject> PropObjects = [];
    public List<LevelBuilderUnitObject> UnitObjects = [];
    public List<LevelBuilderPropSpawnerObject> PropSpawnerObjects = [];
    public LevelBuilderXYGrid XYGrid = new();
    public List<LevelBuilderXZBuildableArea> BuildableAreaObjects = [];
    public List<LevelBuilderXZInteriorWallObject> WallObjects = [];
    public List<LevelBuilderXZFloorObject> FloorObjects = [];

    /// <summary>
    /// Walks from the areas through their walls to the pieces anew on each enumeration, so pieces
    /// are added to a wall of an area, not here.
    /// </summary>
    public IEnumerable<LevelBuilderXZBoundaryWallObject> BoundaryWallObjects =>
        BuildableAreaObjects.SelectMany(area => area.Walls).SelectMany(wall => wall.WallObjects);

    public static string GetFreshGUID() => Guid.NewGuid().ToString();

    public string? GetFileName() => DisplayName;

    /// <summary>
    /// Replaces only a missing mode and a missing grid; lists that are null stay null.
    /// </summary>
    public void OnDeserialize()
    {
        if (LevelBuilderType == ELevelBuilderMode.None) LevelBuilderType = ELevelBuilderMode.XZ;
        XYGrid ??= new();
    }

    /// <summary>
    /// Each kind of record is numbered on its own. Props 1, 2 and 4 give 3, and an empty list gives
    /// 1. Nothing is reserved: until the record is added, a second call returns the same number.
    /// </summary>
    public int GetFirstAvailablePropID() => PropObjects.FirstFreeId(prop => prop.PropID);
    public int GetFirstAvailableUnitID() => UnitObjects.FirstFreeId(unit => unit.UnitID);
    public int GetFirstAvailablePropSpawnerID() => PropSpawnerObjects.FirstFreeId(spawner => spawner.PropSpawnerId);
    public int GetFirstWallAreaID() => BuildableAreaObjects.FirstFreeId(area => area.AreaID);
    public int GetFirstAvailableWallID() => WallObjects.FirstFreeId(wall => wall.WallId);
    public int GetFirstAvailableFloorID() => FloorObjects.FirstFreeId(floor => floor.FloorID);

    /// <summary>
    /// Doorways are numbered per wall, so a doorway is identified only together with its wall.
    /// </summary>
    public int GetFirstAvailableDoorID(LevelBuilderXZInteriorWallObject forWall) =>
        forWall.DoorwayObjects.FirstFreeId(door => door.DoorwayID);

    /// <summary>
    /// Returns null only if there are no areas. The nearest area needn't contain the point, so
    /// callers that need this must check it, as RoomStep does.
    /// </summary>
    public LevelBuilderXZBuildableArea? GetClosestBuildableAreaToPoint(Vector3 point) =>
        BuildableAreaObjects.MinBy(area => Vector3.Distance(point, area.AreaBounds.ClosestPoint(point)));

    /// <summary>
    /// Searches only the nearest area's walls.
    /// </summary>
    public LevelBuilderXZBoundaryWallContainer? GetClosestBoundaryWall(Vector3 point) =>
        GetClosestBuildableAreaToPoint(point)?.GetClosestWallForPoint(point);

    /// <summary>Returns the interior wall that is nearest to a point, or null if none is within reach.</summary>
    public LevelBuilderXZInteriorWallObject? GetWallNear(Vector3 point, float reach) =>
        WallObjects.Where(wall => wall.DistanceTo(point) <= reach).MinBy(wall => wall.DistanceTo(point));

    /// <summary>
    /// Compares only the GUID, so a copy that keeps it equals its source even after edits. Changing
    /// the GUID also changes the hash code, which loses the level in a hash set or dictionary.
    /// </summary>
    public bool Equals(LevelBuilderLevelObject? other) => other is not null && other.LevelGUID == LevelGUID;
    public override bool Equals(object? other) => Equals(other as LevelBuilderLevelObject);
    public override int GetHashCode() => HashCode.Combine(LevelGUID);

    /// <summary>
    /// The field names serve as the stored names, so renaming a field also changes the name under
    /// which its value is exchanged.
    /// </summary>
    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(LevelBuilderType), ref LevelBuilderType);
        values.Exchange(nameof(LevelGUID), ref LevelGUID);
        values.Exchange(nameof(DisplayName), ref DisplayName);
        values.Exchange(nameof(PrefabSetToUse), ref PrefabSetToUse);
        values.Exchange(nameof(PropObjects), ref PropObjects);
        values.Exchange(nameof(UnitObjects), ref UnitObjects);
        values.Exchange(nameof(PropSpawnerObjects), ref PropSpawnerObjects);
        values.Exchange(nameof(XYGrid), ref XYGrid);
        values.Exchange(nameof(BuildableAreaObjects), ref BuildableAreaObjects);
        values.Exchange(nameof(WallObjects), ref WallObjects);
        values.Exchange(nameof(FloorObjects), ref FloorObjects);
    }
}
