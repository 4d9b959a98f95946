namespace CornerOffice.Tower;

/// <summary>Builds the tower above the heroes and takes it away below them.</summary>
public class LevelGenerator : SingletonBehaviour<LevelGenerator>
{
    /// <summary>The recipes of the tower's floors, from the lowest to the top.</summary>
    [Authored] private List<FloorInfo> _floorInfos = [];

    /// <summary>Those that stand.</summary>
    [Authored] private List<FloorHolder> _floors = [];

    public IReadOnlyList<FloorInfo> FloorInfos => _floorInfos;
    public float TowerHeight { get; private set; }

    /// <summary>The floor that has this storey, if it stands.</summary>
    public FloorHolder? GetFloor(int floorNumber)
    {
        foreach (var floor in _floors)
            if (floor.HasStorey(floorNumber)) return floor;
        return null;
    }

    /// <summary>The floor around this height, if it stands.</summary>
    public FloorHolder? GetFloor(float y)
    {
        foreach (var floor in _floors)
            if (floor.IsAround(y)) return floor;
        return null;
    }

    /// <summary>Its place among the floors that stand, or -1.</summary>
    public int IndexOf(FloorHolder? floor) => floor == null ? -1 : _floors.IndexOf(floor);
}
