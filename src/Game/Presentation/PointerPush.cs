namespace CornerOffice.Presentation;

/// <summary>Lets the player poke things: what is clicked on jumps away from the place that was hit.</summary>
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

        var away = hit.Rigidbody.WorldCenterOfMass - hit.Point;
        var push = new Vector3(away.X, 0, 0).Normalized + Vector3.Up * 0.5f;
        hit.Rigidbody.AddForceAtPosition(push * speed, hit.Point, ForceMode.VelocityChange);
    }
}
