namespace CornerOffice.Presentation;

/// <summary>Stays at the height of the main camera, as the horizon does.</summary>
public sealed class KeepAtCameraHeight : Behaviour
{
    protected override void OnLateFrame()
    {
        if (Camera.Main != null) Transform.SetY(Camera.Main.Transform.Position.Y);
    }
}
