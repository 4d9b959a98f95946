namespace CornerOffice.Presentation;

/// <summary>Stores in a template how much room an object needs. Despite its name, it draws nothing.</summary>
public sealed class DrawCubeGizmo : Component
{
    public Vector3 size = Vector3.One;
    public Vector3 offset = new(0, 0.5f, 0);
}
