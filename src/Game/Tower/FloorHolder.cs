namespace CornerOffice.Tower;

/// <summary>A storey of the tower, or several that belong together.</summary>
public class FloorHolder : Behaviour
{
    public const float StoreyHeight = 4;

    [Authored] private int _floorNumber;
    [Authored] private float _height = StoreyHeight;
    [Authored] private FloorInfo? _floorInfo;
    [Authored] private Elevator? _lowestElevator;
    [Authored] private Elevator? _highestElevator;

    /// <summary>Its lowest storey.</summary>
    public int FloorNumber => _floorNumber;

    /// <summary>The recipe after which it was built.</summary>
    public FloorInfo? FloorInfo => _floorInfo;

    public Elevator? LowestElevator => _lowestElevator;
    public Elevator? HighestElevator => _highestElevator;

    public bool HasStorey(int floorNumber) => floorNumber >= _floorNumber && floorNumber < _floorNumber + _height / StoreyHeight;
    public bool IsAround(float y) => y >= Transform.Position.Y && y < Transform.Position.Y + _height;
}
