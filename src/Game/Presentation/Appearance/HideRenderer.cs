namespace CornerOffice.Presentation;

/// <summary>Hides its renderer, whose shape only gives a collider its size.</summary>
public sealed class HideRenderer : Behaviour
{
    protected override void OnBegin() => RequireComponent<Renderer>().Enabled = false;
}
