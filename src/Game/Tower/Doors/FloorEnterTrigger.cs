namespace CornerOffice.Tower;

/// <summary>
/// A spot in a room with swing doors, which is its parent. At the entry the doors shut and the camera holds on the room; at
/// the exit the heroes gather to free both.
/// </summary>
public sealed class FloorEnterTrigger : GatheringSpot
{
    public bool isEnterTrigger = true;

    /// <summary>What the hero who opens the exit does.</summary>
    [Authored] private CharacterMovementState? _movementState;
    [Authored] private bool _forceInterrupt = true;

    private DoorController[] _doors = [];
    private float _roomX;

    protected override void OnBegin()
    {
        _roomX = Transform.Parent!.Position.X;
        _doors = Transform.Parent.GetComponentsInChildren<DoorController>();
    }

    public override float CollectRange() => 3;
    public override bool ImmediatelyCollect() => isEnterTrigger;

    public override void Collect(CharacterMovement character)
    {
        if (!isEnterTrigger && _movementState != null) character.PlayMovementState(_movementState, _forceInterrupt);
        if (CameraFloorMovement.HasInstance) CameraFloorMovement.Instance.SetLockX(_roomX, isLocked: isEnterTrigger);
        foreach (var door in _doors)
        {
            if (isEnterTrigger) door.CloseDoor();
            else door.OpenDoor();
        }
        GameObject.SetActive(false);
    }
}
