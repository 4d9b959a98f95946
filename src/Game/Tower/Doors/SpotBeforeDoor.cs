namespace CornerOffice.Tower;

/// <summary>
/// A spot in the lane that stays right before a door behind the lane, as the players see it: the camera looks at the door
/// from one side or the other, and follows only one of them.
/// </summary>
public sealed class SpotBeforeDoor : Behaviour
{
    [Authored] private Transform _door = null!;

    protected override void OnFrame()
    {
        if (CameraManager.HasInstance) Transform.SetX(CameraManager.Instance.FindXInLine(_door.Position, depth: 0));
    }
}
