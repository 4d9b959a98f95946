namespace CornerOffice.Presentation;

/// <summary>
/// Keeps its forward direction turned to the main camera. Texts and sprites face backward, so they must be children that are rotated by
/// 180 degrees.
/// </summary>
public sealed class FaceCameraOnUpdate : Behaviour
{
    protected override void OnLateFrame()
    {
        if (Camera.Main != null) Transform.LookAt(Camera.Main.Transform.Position);
    }
}
