namespace CornerOffice.Tower;

/// <summary>The spot before an open elevator from which the heroes ride up together.</summary>
public sealed class ElevatorEnterTrigger : GatheringSpot
{
    private const float DoorDelaySeconds = 1;
    private const float RideDelaySeconds = 1.2f;
    private const float Range = 1.2f;

    /// <summary>Whoever waits here takes the room of those who come to them. They then stand anywhere up to the wall.</summary>
    private const float RangeWhileOccupied = 2.8f;

    private Elevator _elevator = null!;

    protected override void OnCreate() => _elevator = RequireComponentInParent<Elevator>();

    public override float CollectRange() => Gathered.Count > 0 ? RangeWhileOccupied : Range;

    public override void Collect(CharacterMovement character)
    {
        if (_elevator.IsCarryingRiders) return;
        _elevator.CloseDoors(DoorDelaySeconds);
        _elevator.ResetMaterials();
        foreach (var rider in Gathered) Elevator.StepIn(rider, Transform.Position.X);
        _elevator.TriggerElevatorTranstion(Gathered, RideDelaySeconds);
        Gathered.Clear();
        GameObject.SetActive(false);
    }
}
