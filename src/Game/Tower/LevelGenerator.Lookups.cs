namespace CornerOffice.Tower;

/// <content>Which floor is where. Floors that were switched off still answer.</content>
public sealed partial class LevelGenerator
{
    /// <summary>The first floor whose top lies above a storey: the lowest for one under the tower, none for one over it.</summary>
    public FloorHolder? GetFloor(int floorNumber)
    {
        foreach (var floor in _floors)
            if (floor != null && floor.EndsAbove(floorNumber)) return floor;
        return null;
    }

    /// <summary>The floor around a height. The very border between two belongs to neither.</summary>
    public FloorHolder? GetFloor(float y)
    {
        foreach (var floor in _floors)
            if (floor != null && y > floor.Bottom && y < floor.Bottom + floor.height) return floor;
        return null;
    }

    /// <summary>Where enemies are summoned to: never a floor that the heroes have left by elevator.</summary>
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

    /// <summary>As <see cref="GetHighestFloorBeforeElevator"/>, but never a floor that the heroes have left by elevator.</summary>
    public FloorHolder? GetNextExitFloor(Unit hero) => GetHighestFloorBeforeElevator(Math.Max(hero.Floor, Elevator.HighestFloor));

    /// <summary>The floor whose elevator a hero on this storey must take next; the last that was built where there is none.</summary>
    public FloorHolder? GetHighestFloorBeforeElevator(int heroFloor)
    {
        foreach (var floor in _floors)
            if (floor != null && floor.HasElevatorUp && floor.EndsAbove(heroFloor)) return floor;
        return _floors.Count > 0 ? _floors[^1].OrNull() : null;
    }
}
