namespace CornerOffice.Character;

/// <summary>Is seen for as long as the heroes' shield will take the next hit.</summary>
public sealed class ShieldBubble : Behaviour
{
    private Renderer _renderer = null!;
    private Health _health = null!;

    protected override void OnCreate()
    {
        _renderer = RequireComponent<Renderer>();
        _health = GetComponentInParent<Health>()!;
    }

    protected override void OnLateFrame() => _renderer.Enabled = PassiveManager.Current.CanIgnoreHit && _health.IsAlive;
}
