namespace CornerOffice.Presentation;

/// <summary>Holds the cameras of a scene, and knows which part of the world is on screen.</summary>
public sealed class CameraManager : SingletonBehaviour<CameraManager>
{
    [Authored] private bool _resetTransformOnAwake = true;
    [Authored] private Camera? _effectsCamera;
    [Authored] private Camera _mainCamera = null!;

    /// <summary>The object that rotates to turn the view, in levels that are seen from above.</summary>
    [Authored] private Transform? _cameraAngleTransform;

    private Rect _view = Rect.MinMaxRect(-100, -100, 100, 200);

    public Camera MainCamera => _mainCamera;
    public Camera? EffectsCamera => _effectsCamera;
    public Transform? CameraAngleTransform => _cameraAngleTransform;

    /// <summary>The y position of the lower edge of the view at z 0.</summary>
    public float MinY => _view.YMin;

    /// <summary>The y position of the upper edge of the view at z 0.</summary>
    public float MaxY => _view.YMax;

    public float HalfHeight => _view.Height / 2;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (_resetTransformOnAwake)
            (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    protected override void OnLateFrame()
    {
        var distance = -_mainCamera.Transform.Position.Z;
        var (min, max) = (_mainCamera.ViewportToWorldPoint(new(0, 0, distance)), _mainCamera.ViewportToWorldPoint(new(1, 1, distance)));
        _view = Rect.MinMaxRect(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>
    /// Returns whether a position is in view, or outside by less than the buffers. With a negative buffer, the position must be that far
    /// inside. In levels that are seen from above, this is always true.
    /// </summary>
    public bool IsOnScreen(Vector3 worldPosition, float xBuffer, float yBuffer) => LevelManager.MovingOnXZ ||
        (worldPosition.X + xBuffer > _view.XMin && worldPosition.X - xBuffer < _view.XMax
        && worldPosition.Y + yBuffer > _view.YMin && worldPosition.Y - yBuffer < _view.YMax);

    /// <summary>
    /// Returns the x position at which something at another depth appears exactly in front of or behind a given position.
    /// </summary>
    public float FindXInLine(Vector3 place, float depth)
    {
        var eye = _mainCamera.Transform.Position;
        return eye.X + (place.X - eye.X) * (depth - eye.Z) / (place.Z - eye.Z);
    }

    /// <summary>Returns the direction on the floor that matches the direction of a stick, as the camera sees it.</summary>
    public Vector3 TransformXZInput(Vector3 xzInput) =>
        _cameraAngleTransform == null ? xzInput : (Quaternion.Euler(0, _cameraAngleTransform.EulerAngles.Y, 0) * xzInput).WithY(0);
}
