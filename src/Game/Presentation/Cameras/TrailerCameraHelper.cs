/*
 * Turns held keys into small changes of the field of view and a released key into the next follow
 * mode, but only in debug mode and in levels that don't move on the XZ plane. The mode reaches
 * CameraFloorMovement as two switches.
 */
namespace CornerOffice.Presentation;

public enum ETrailerCamMode
{
    Normal,
    FollowExactY,
    FollowExactYAndX,
}

/// <summary>
/// Keys for developers who film the game: 8 and 9 change the field of view, and 7 changes how the camera follows the heroes.
/// </summary>
public sealed class TrailerCameraHelper : Behaviour
{
    private const float MinFov = 0;
    private const float MaxFov = 120;

    public static readonly ETrailerCamMode[] AllTrailerCamModes = Enum.GetValues<ETrailerCamMode>();

    /// <summary>
    /// ChangeFov adds to this value and not to the camera's own, so the first press sets the view
    /// to about 25.
    /// </summary>
    [Authored] private float _camFov = 25;
    [Authored] private float _fovMoveSpeed = 10;

    private ETrailerCamMode _currentTrailerCamMode;

    protected override void OnFrame()
    {
        if (!Runtime.IsDebug || !LevelManager.HasInstance || LevelManager.MovingOnXZ) return;
        if (Input.IsHeld(Key.Number9)) ChangeFov(Time.Delta * _fovMoveSpeed);
        if (Input.IsHeld(Key.Number8)) ChangeFov(-Time.Delta * _fovMoveSpeed);
        if (Input.WasReleased(Key.Number7)) CycleMode();
    }

    public void ChangeFov(float byAmount)
    {
        _camFov = Mathf.Clamp(_camFov + byAmount, MinFov, MaxFov);
        if (Camera.Main is { } camera) camera.FieldOfView = _camFov;
    }

    public void CycleMode() => SetTrailerCamMode(AllTrailerCamModes.GetWrapped((int)_currentTrailerCamMode + 1));

    public void SetTrailerCamMode(ETrailerCamMode modeToSet)
    {
        // Returning before the mode is stored keeps the remembered mode equal to the one last
        // applied.
        if (!CameraFloorMovement.HasInstance) return;
        Log.Info($"Trailer Cam: {modeToSet}");
        // Normal turns both switches off, FollowExactY only this one on, and FollowExactYAndX
        // both.
        CameraFloorMovement.Instance.SetFollowExactFloorY(modeToSet != ETrailerCamMode.Normal);
        CameraFloorMovement.Instance.SetGifMode(modeToSet == ETrailerCamMode.FollowExactYAndX);
        _currentTrailerCamMode = modeToSet;
    }
}
