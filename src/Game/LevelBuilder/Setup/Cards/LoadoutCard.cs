namespace CornerOffice.LevelBuilder;

/// <summary>A move or a passive: a click gives it to the players, a right click bans it from promotions.</summary>
public abstract class LoadoutCard : UIComponent, IPointerClickHandler, IPointerEnterHandler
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

    /// <summary>Not when the cards have moved under a pointer that rests.</summary>
    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer)
    {
        if (pointer.Delta != Vector2.Zero) EventSystem.Selected = GameObject;
    }

    protected void Show(DataAsset asset, Sprite? icon, string name)
    {
        GameObject.Name = asset.Name;
        _icon.Sprite = icon;
        _cardNameText.Value = name;
        _excludedOverlay.SetActive(false);
    }
}
