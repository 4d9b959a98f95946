namespace CornerOffice.Tower;

/// <summary>Opens the way up when a floor is done.</summary>
public sealed class ElevatorController : SingletonBehaviour<ElevatorController>
{
    /// <summary>The storey on which the first hero is, or the highest elevator that was reached; -1 before the level runs.</summary>
    public int LastFloorNumber { get; private set; } = -1;
}
