namespace CornerOffice.Tower;

/// <summary>The spot in front of an open elevator from which the heroes ride up together.</summary>
public sealed class ElevatorEnterTrigger : GatheringSpot
{
    /// <summary>
    /// The distance within which a hero is at the spot. It includes heroes who lean on the door frame, because players see them in the
    /// doorway.
    /// </summary>
    private const float Range = 1.5f;

    private const float DoorDelaySeconds = 1;
    private const float RideDelaySeconds = 1.2f;

    private Elevator _elevator = null!;

    protected override void OnCreate() => _elevator = RequireComponentInParent<Elevator>();

    public override float CollectRange() => WithRoomForOthers(Range);

    public override void Collect(CharacterMovement character)
    {
        if (_elevator.IsCarryingRiders) return;
        _elevator.CloseDoors(DoorDelaySeconds);
        _elevator.ResetMaterials();
        _elevator.StepIn(Gathered);
        _elevator.TriggerElevatorTranstion(_elevator.Fetch(FindAbsent(), Gathered), RideDelaySeconds);
        Gathered.Clear();
        GameObject.SetActive(false);
    }
}
