namespace CornerOffice.Presentation;

/// <summary>Shows a place to whoever builds the room. Players never see it.</summary>
public sealed class DrawSphereGizmo : Behaviour
{
    public float GizmoRadius = 0.5f;
    public Vector3 Offset;
    public Color GizmoColor = Color.White;

    protected override void OnFrame()
    {
        if (Runtime.IsEditor) DebugUtils.DrawSphere(Transform.Position + Offset, GizmoRadius, GizmoColor);
    }
}
