namespace CornerOffice.Tower;

/// <summary>On a scripted floor: the first hero who comes near opens an elevator, which leads to another.</summary>
public sealed class ElevatorOpenTrigger : Behaviour, ICollectible
{
    [Authored] private Elevator _elevator = null!;
    [Authored] private Elevator _otherElevator = null!;

    public float CollectRange() => 2;
    public Vector3 GetPosition() => Transform.Position;
    public bool ImmediatelyCollect() => true;
    public bool ReadyForCollection() => true;

    public void Collect(CharacterMovement character)
    {
        _elevator.SetFloorUpElevator(_otherElevator);
        _elevator.OpenElevatorUp();
        GameObject.SetActive(false);
    }

    public void AddToListOfCollectingCharacters(CharacterMovement character) => throw NobodyWaits();
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => throw NobodyWaits();

    private static NotSupportedException NobodyWaits() => new("Nobody waits at a trigger that is taken on contact");
}
