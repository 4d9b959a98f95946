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
        if (!CameraManager.HasInstance) return;
        var eye = CameraManager.Instance.MainCamera.Transform.Position;
        var door = _door.Position;
        Transform.SetX(Mathf.Lerp(eye.X, door.X, -eye.Z / (door.Z - eye.Z)));
    }
}
