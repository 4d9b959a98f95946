namespace CornerOffice.Presentation;

/// <summary>Hides a shape that only gives a collider its size, or marks a place for the developer who builds the room.</summary>
public sealed class HideRenderer : Behaviour
{
    protected override void OnBegin() => RequireComponent<Renderer>().Enabled = false;
}
