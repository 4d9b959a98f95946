namespace CornerOffice.Presentation;

/// <summary>A white plane in front of the camera. It hides the room while a boss's white zone lasts.</summary>
public sealed class CameraWhiteOut : SingletonBehaviour<CameraWhiteOut>
{
    [Authored] private GameObject _whiteOutPlane = null!;

    public bool IsActive { get; private set; }

    public void WhiteOut(bool on)
    {
        IsActive = on;
        _whiteOutPlane.SetActive(on);
        var plane = _whiteOutPlane.Transform;
        if (!on) EffectsController.CreateWhiteShatter(plane.Position, plane.Rotation, plane.Parent);
    }
}
