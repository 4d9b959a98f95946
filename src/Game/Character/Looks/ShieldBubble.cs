namespace CornerOffice.Character;

/// <summary>Shows a bubble while the heroes' shield will stop the next hit.</summary>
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
