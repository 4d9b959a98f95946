namespace CornerOffice.Presentation;

/// <summary>
/// Widens the view of the camera on its object in a window that is narrower than 16:9, so that the same width is shown as in a wide
/// window. Canvases do the same.
/// </summary>
public sealed class KeepViewWidth : Behaviour
{
    private const float DesignedAspect = 16f / 9;

    private Camera _camera = null!;
    private float _halfHeight;

    protected override void OnCreate()
    {
        _camera = RequireComponent<Camera>();
        _halfHeight = MathF.Tan(float.DegreesToRadians(_camera.FieldOfView / 2));
    }

    protected override void OnFrame() =>
        _camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(_halfHeight * MathF.Max(1, DesignedAspect / _camera.Aspect)));
}
