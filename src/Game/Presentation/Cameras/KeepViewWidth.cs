namespace CornerOffice.Presentation;

/// <summary>
/// Enlarges the camera's field of view in a window that is narrower than 16:9, so that the scene isn't cut off at the sides.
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
