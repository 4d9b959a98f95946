namespace CornerOffice.Presentation;

/// <summary>Keeps its forward on the main camera. Words and sprites are read from behind: hang them below it, turned about.</summary>
public sealed class FaceCameraOnUpdate : Behaviour
{
    protected override void OnLateFrame()
    {
        if (Camera.Main != null) Transform.LookAt(Camera.Main.Transform.Position);
    }
}
