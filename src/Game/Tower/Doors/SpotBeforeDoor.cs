namespace CornerOffice.Tower;

/// <summary>
/// Moves a spot in the lane so that players always see it right in front of a door behind the lane. The camera looks at the door at an
/// angle, so the spot has to move with the camera.
/// </summary>
public sealed class SpotBeforeDoor : Behaviour
{
    [Authored] private Transform _door = null!;

    protected override void OnFrame()
    {
        if (CameraManager.HasInstance) Transform.SetX(CameraManager.Instance.FindXInLine(_door.Position, depth: 0));
    }
}
