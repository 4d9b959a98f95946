namespace CornerOffice.Presentation;

/// <summary>Turns its forward direction to the main camera once.</summary>
public sealed class FaceCameraOnAwake : Behaviour
{
    protected override void OnCreate()
    {
        if (Camera.Main != null) Transform.LookAt(Camera.Main.Transform.Position);
    }
}
