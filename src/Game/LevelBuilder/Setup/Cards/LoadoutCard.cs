namespace CornerOffice.LevelBuilder;

/// <summary>A move or a passive: a click gives it to the players, a right click bans it from promotions.</summary>
public abstract class LoadoutCard : UIComponent, IPointerClickHandler
{
    [Authored] private Image _icon = null!;
    [Authored] private Text _cardNameText = null!;
    [Authored] private GameObject _excludedOverlay = null!;
    [Authored] private EffectSoundBank? _clickSound;

    public GameObject ExcludedOverlay => _excludedOverlay;

    public virtual void HandleClick() => _clickSound.Play();
    public abstract void ToggleExclusion();

    void IPointerClickHandler.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Right) ToggleExclusion();
    }

    protected void Show(DataAsset asset, Sprite? icon, string name)
    {
        GameObject.Name = asset.Name;
        _icon.Sprite = icon;
        _cardNameText.Value = name;
        _excludedOverlay.SetActive(false);
    }
}
