namespace CornerOffice.Presentation;

/// <summary>Pushes what the player clicks on, away from the camera beside it.</summary>
public sealed class PointerPush : Behaviour
{
    /// <summary>The speed that a thing gets, whatever it weighs.</summary>
    public float speed = 3;

    private Camera _camera = null!;

    protected override void OnCreate() => _camera = RequireComponent<Camera>();

    protected override void OnFrame()
    {
        if (!Input.WasPressed(MouseControl.LeftButton)) return;
        var ray = _camera.ScreenPointToRay(Input.Pointer);
        if (!Physics.Raycast(ray.Origin, ray.Direction, out var hit) || hit.Rigidbody == null) return;
        hit.Rigidbody.AddForceAtPosition(ray.Direction * speed, hit.Point, ForceMode.VelocityChange);
    }
}
