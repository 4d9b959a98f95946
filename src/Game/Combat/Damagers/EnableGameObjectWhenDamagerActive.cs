namespace CornerOffice.Combat;

/// <summary>Shows an object, such as a glow or a trail, while the limb that it belongs to is armed.</summary>
public sealed class EnableGameObjectWhenDamagerActive : Behaviour
{
    [Authored] private GameObject _enableThis = null!;

    private CollisionDamager _damager = null!;

    protected override void OnBegin()
    {
        _damager = RequireComponentInParent<CollisionDamager>();
        Show();
    }

    protected override void OnFrame() => Show();

    private void Show() => _enableThis.SetActive(_damager.Enabled);
}
