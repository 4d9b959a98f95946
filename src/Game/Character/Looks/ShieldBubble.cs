namespace CornerOffice.Character;

/// <summary>Is seen for as long as the heroes' shield will take the next hit.</summary>
public sealed class ShieldBubble : Behaviour
{
    private Renderer _renderer = null!;

    protected override void OnCreate() => _renderer = RequireComponent<Renderer>();
    protected override void OnLateFrame() => _renderer.Enabled = PassiveManager.Current.CanIgnoreHit;
}
