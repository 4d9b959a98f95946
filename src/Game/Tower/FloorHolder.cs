namespace CornerOffice.Tower;

/// <summary>A storey of the tower, or several that belong together.</summary>
public class FloorHolder : Behaviour
{
    /// <summary>Its lowest storey.</summary>
    public int FloorNumber => throw new NotImplementedException();

    /// <summary>The recipe after which it was built.</summary>
    [Authored] private FloorInfo? _floorInfo;
    [Authored] private Elevator? _lowestElevator;
    [Authored] private Elevator? _highestElevator;

    public FloorInfo? FloorInfo => _floorInfo;
    public Elevator? LowestElevator => _lowestElevator;
    public Elevator? HighestElevator => _highestElevator;
}
