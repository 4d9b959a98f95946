namespace CornerOffice.Presentation;

/// <summary>
/// A white plane on the floor of a room. It covers everything that is painted on the floor while a boss has made the room white, in the
/// state <c>RoroduzadCallInWhiteZone</c>.
/// </summary>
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
