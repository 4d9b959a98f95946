namespace CornerOffice.Tower;

/// <content>Finds floors by height or number. Disabled floors are found, too.</content>
public sealed partial class LevelGenerator
{
    /// <summary>The last floor of the tower, or null until it has been built.</summary>
    public FloorHolder? TopFloor => _floors.Count > 0 && _floors.Count == _floorInfo.Count ? _floors[^1].OrNull() : null;

    /// <summary>
    /// Returns the floor to which a storey belongs. For a storey below the tower, returns the lowest floor. For a storey above the floors
    /// that have been built, returns null.
    /// </summary>
    public FloorHolder? GetFloor(int floorNumber)
    {
        foreach (var floor in _floors)
            if (floor != null && floor.EndsAbove(floorNumber)) return floor;
        return null;
    }

    /// <summary>Returns the floor at a height, or null. The exact border between two floors belongs to neither.</summary>
    public FloorHolder? GetFloor(float y)
    {
        foreach (var floor in _floors)
            if (floor != null && y > floor.Bottom && y < floor.Bottom + floor.height) return floor;
        return null;
    }

    /// <summary>
    /// Returns the floor to which more enemies must come when a character at the given height calls them. If the heroes have already left
    /// that character's floor by elevator, returns the floor where they arrived. Null if there is no floor at that height.
    /// </summary>
    public FloorHolder? GetFloorOrHighestElevatorFloor(float y)
    {
        if (GetFloor(y) is not { } floor)
        {
            Log.Error(" floorCandidate null");
            return null;
        }
        if (Elevator.HighestElevator?.FloorHolder is not { } reached || floor.FloorNumber >= reached.FloorNumber) return floor;
        Log.Error($"  Elevator.HighestFloor is higher the floor the enemies are spawned on... new floor? {reached.Name}");
        return reached;
    }

    public FloorHolder GetFloorByIndex(int floorIndex) => _floors[floorIndex];

    /// <summary>
    /// Returns the floor whose elevator a hero must take next. It is never a floor that the heroes have left by elevator.
    /// </summary>
    public FloorHolder? GetNextExitFloor(Unit hero) => GetHighestFloorBeforeElevator(Math.Max(hero.Floor, Elevator.HighestFloor));

    /// <summary>
    /// Returns the floor whose elevator a hero on a storey must take next. If there is none, returns the last floor that was built.
    /// </summary>
    public FloorHolder? GetHighestFloorBeforeElevator(int heroFloor)
    {
        foreach (var floor in _floors)
            if (floor != null && floor.HasElevatorUp && floor.EndsAbove(heroFloor)) return floor;
        return _floors.Count > 0 ? _floors[^1].OrNull() : null;
    }
}
