namespace CornerOffice.Tower;

/// <summary>A spot on a scripted floor. The first hero who comes near it opens an elevator, which leads to another elevator.</summary>
public sealed class ElevatorOpenTrigger : WalkInCollectible
{
    [Authored] private Elevator _elevator = null!;
    [Authored] private Elevator _otherElevator = null!;

    public override float CollectRange() => 2;

    public override void Collect(CharacterMovement character)
    {
        _elevator.SetFloorUpElevator(_otherElevator);
        _elevator.OpenElevatorUp();
        GameObject.SetActive(false);
    }
}
