namespace CornerOffice.Presentation;

/// <summary>
/// A white sphere that grows until it is near the camera. Then the floor of the room turns white, and its walls and props disappear.
/// </summary>
public sealed class CameraWhiteOutBlast : Behaviour
{
    private const float SwallowDistance = 11;
    private const float ColorSpeed = 6;

    /// <summary>The growth per second, as a fraction of the current size. <see cref="_scaleM"/> is added to it.</summary>
    [Authored] private float _growthSpeed = 5;
    [Authored] private float _scaleM = 3;
    [Authored] private float _whiteDelay = 0.2f;

    private Renderer _renderer = null!;
    private Color _targetWhite;
    private Color _currentColor = Color.White;

    protected override void OnCreate()
    {
        _renderer = RequireComponent<Renderer>();
        _targetWhite = _renderer.SharedMaterial.emission;
        Shine();
    }

    protected override void OnFrame()
    {
        Transform.LocalScale *= 1 + (_scaleM + _growthSpeed) * Time.Delta;
        if (_whiteDelay > 0) _whiteDelay -= Time.Delta;
        else
        {
            _currentColor = Color.Lerp(_currentColor, _targetWhite, ColorSpeed * Time.Delta);
            Shine();
        }
        if (Camera.Main is { } camera && HasReached(camera)) Swallow();
    }

    private void Shine() => _renderer.Material.emission = _currentColor.WithAlpha(0);

    private bool HasReached(Camera camera) =>
        Vector3.Distance(camera.Transform.Position, Transform.Position) - Transform.LocalScale.X / 2 < SwallowDistance;

    private void Swallow()
    {
        if (CameraWhiteOut.HasInstance) CameraWhiteOut.Instance.WhiteOut(true);
        if (LevelBuilderController.HasInstance) LevelBuilderController.Instance.HideBoundaries();
        Destroy(GameObject);
    }
}
