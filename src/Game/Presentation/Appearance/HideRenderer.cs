namespace CornerOffice.Presentation;

/// <summary>Hides the renderer of its object. The object's model is there only to give the collider its size.</summary>
public sealed class HideRenderer : Behaviour
{
    protected override void OnBegin() => RequireComponent<Renderer>().Enabled = false;
}
