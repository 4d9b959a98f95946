namespace CornerOffice.Presentation;

/// <summary>Gives a second camera the same field of view as the first.</summary>
public sealed class SlaveCamera : Behaviour
{
    [Authored] private Camera? _masterCamera;
    [Authored] private Camera? _thisCamera;

    public bool followMasterFOV = true;

    public Camera? MasterCamera { get => _masterCamera; set => _masterCamera = value; }
    public Camera? ThisCamera { get => _thisCamera; set => _thisCamera = value; }

    protected override void OnLateFrame()
    {
        if (followMasterFOV && _masterCamera != null && _thisCamera != null) _thisCamera.FieldOfView = _masterCamera.FieldOfView;
    }
}
