namespace CornerOffice.Tower;

/// <summary>
/// Keeps a spot in the lane right in front of a door behind the lane, as the players see it. The camera looks at the door from one side
/// or the other, so the spot has to move with the camera.
/// </summary>
public sealed class SpotBeforeDoor : Behaviour
{
    [Authored] private Transform _door = null!;

    protected override void OnFrame()
    {
        if (CameraManager.HasInstance) Transform.SetX(CameraManager.Instance.FindXInLine(_door.Position, depth: 0));
    }
}
