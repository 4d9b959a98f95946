namespace CornerOffice.LevelBuilder;

/// <summary>
/// A card for a move or a passive in the setup of a custom game. A click decides whether players begin the game with the move or passive.
/// A right click decides whether promotions can offer the move or passive.
/// </summary>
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

    /// <summary>Selects the card under the pointer, but not if the cards have moved and the pointer hasn't.</summary>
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
