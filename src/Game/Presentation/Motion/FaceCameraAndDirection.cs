namespace CornerOffice.Presentation;

/// <summary>Points where its parent points, and rolls its top toward the main camera: a flat streak is never seen edge on.</summary>
public sealed class FaceCameraAndDirection : Behaviour
{
    protected override void OnLateFrame()
    {
        if (Camera.Main == null || Transform.Parent == null) return;
        Transform.Rotation = Quaternion.LookRotation(Transform.Parent.Forward, -Camera.Main.Transform.Forward);
    }
}
