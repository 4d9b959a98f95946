namespace CornerOffice.Presentation;

/// <summary>
/// Points in the same direction as its parent, and turns its flat side toward the main camera, so that a flat streak is never seen from
/// its edge.
/// </summary>
public sealed class FaceCameraAndDirection : Behaviour
{
    protected override void OnLateFrame()
    {
        if (Camera.Main == null || Transform.Parent == null) return;
        Transform.Rotation = Quaternion.LookRotation(Transform.Parent.Forward, -Camera.Main.Transform.Forward);
    }
}
