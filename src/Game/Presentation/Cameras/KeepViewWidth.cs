namespace CornerOffice.Presentation;

/// <summary>In a window narrower than 16:9, opens the camera beside it until it sees as wide as a canvas does.</summary>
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
