namespace CornerOffice.Presentation;

/// <summary>In development builds, shows a place to the developer who builds the room.</summary>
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
