namespace CornerOffice.Presentation;

/// <summary>Hides a shape that is only needed while a room is built, to size a collider or to mark a position.</summary>
public sealed class HideRenderer : Behaviour
{
    protected override void OnBegin() => RequireComponent<Renderer>().Enabled = false;
}
