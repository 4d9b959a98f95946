namespace CornerOffice.Tower;

/// <summary>
/// A spot whose parent is a room with swing doors. At the entrance, it closes the doors and locks the camera to the room. At the exit,
/// the heroes gather to undo both. If all heroes have left the room some other way, the doors open by themselves.
/// </summary>
public sealed class FloorEnterTrigger : GatheringSpot
{
    public bool isEnterTrigger = true;

    /// <summary>The movement state of the hero who opens the exit.</summary>
    [Authored] private CharacterMovementState? _movementState;

    /// <summary>Whether <c>_movementState</c> interrupts whatever the hero is doing.</summary>
    [Authored] private bool _forceInterrupt = true;

    private DoorController[] _doors = [];
    private float _roomX;

    public override bool IsOffered => isEnterTrigger || IsRoomShut;

    private bool IsRoomShut => Array.Exists(_doors, static door => door.IsShut);

    protected override void OnBegin()
    {
        _roomX = Transform.Parent!.Position.X;
        _doors = Transform.Parent.GetComponentsInChildren<DoorController>();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!isEnterTrigger && IsRoomShut && HasEverybodyLeft()) SetShut(false);
    }

    public override float CollectRange() => 3;
    public override bool ImmediatelyCollect() => isEnterTrigger;

    public override void Collect(CharacterMovement character)
    {
        if (!isEnterTrigger && _movementState != null) character.PlayMovementState(_movementState, _forceInterrupt);
        SetShut(isEnterTrigger);
        GameObject.SetActive(false);
    }

    private void SetShut(bool isShut)
    {
        if (CameraFloorMovement.HasInstance) CameraFloorMovement.Instance.SetLockX(_roomX, isShut);
        foreach (var door in _doors)
        {
            if (isShut) door.CloseDoor();
            else door.OpenDoor();
        }
    }

    private bool HasEverybodyLeft()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.HasLivingHero && IsBetweenDoors(player.VontelHero!.Movement.Position.X)) return false;
        return PlayerManager.AnyPlayersAlive();
    }

    private bool IsBetweenDoors(float x)
    {
        var isRightOfOne = false;
        var isLeftOfOne = false;
        foreach (var door in _doors)
        {
            isRightOfOne |= x > door.Transform.Position.X;
            isLeftOfOne |= x < door.Transform.Position.X;
        }
        return isRightOfOne && isLeftOfOne;
    }
}
