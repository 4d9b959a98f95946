namespace CornerOffice.Presentation;

/// <summary>Draws a sphere in development builds, to show a position to the developer who builds the room.</summary>
public sealed class DrawSphereGizmo : Behaviour
{
    public float GizmoRadius = 0.5f;
    public Vector3 Offset;
    public Color GizmoColor = Color.White;

    protected override void OnFrame()
    {
        if (Application.IsDevelopment) DebugUtils.DrawSphere(Transform.Position + Offset, GizmoRadius, GizmoColor);
    }
}
