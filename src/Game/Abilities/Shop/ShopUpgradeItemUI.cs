namespace CornerOffice.Abilities;

/// <summary>
/// The button of a shop item. When a cursor moves onto it, the shop's screen shows the item. A click gives the item to all players. The
/// price is only shown: nothing is ever paid.
/// </summary>
public sealed class ShopUpgradeItemUI : Behaviour, IMultiplePlayerCursorHandler, ISelectHandler
{
    private const float DiscountedShare = 0.75f;

    [Authored] private Text _buttonName = null!;
    [Authored] private EffectSoundBank? _selectSound;
    [Authored] private EffectSoundBank? _buySound;

    private ShopManager _shopManager = null!;

    public ShopItems? Item { get; private set; }

    /// <summary>The share of the price that is left after the discount, from 0 to 1.</summary>
    public float DiscountAmt { get; private set; } = 1;

    protected override void OnCreate() => _shopManager = RequireComponentInParent<ShopManager>();

    public void AddItem(ShopItems shopItem) => (Item, _buttonName.Value) = (shopItem, shopItem.itemName);
    public void Discount() => DiscountAmt = DiscountedShare;

    public void ShowOnScreen()
    {
        if (Item is not { } item) return;
        var price = Mathf.FloorToInt(DiscountAmt * item.itemCost);
        _shopManager.UpdateShopScreen(item.itemName, item.itemDescription, price, item.stars, item.passiveDescription, item.newLimbMesh);
    }

    public void OnSelect() => ShowOnScreen();
    public void OnSelect(Player player)
    {
        _selectSound.Play();
        _shopManager.ShowChooser(player);
    }

    public void OnDeselect(Player player) { }
    public void OnClick(Player player) => BuyItem();
    public RectTransform? RectToFill() => null;

    /// <summary>
    /// Gives the item to all players, since the shop closes afterwards. Players without a living hero get only its passives.
    /// </summary>
    public void BuyItem()
    {
        if (Item is not { } item || !_shopManager.IsOpen) return;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (!player.HasLivingHero)
            {
                GivePassives(item, player);
                continue;
            }
            SwapLimb(player.VontelHero!.Movement);
            AddPassives(player.VontelHero.Movement);
        }
        if (MoveUIManager.HasInstance) Array.ForEach(item.passives, MoveUIManager.Instance.AddPassiveUI);
        if (UpgradeManager.HasInstance) UpgradeManager.Instance.currentShopItems.Add(item);
        _buySound.Play();
        _shopManager.CloseForGood();
    }

    public void SwapLimb(CharacterMovement character) => Item?.PutOn(character);

    public void AddPassives(CharacterMovement character)
    {
        if (Item is { } item && character.Unit.ControllingPlayer is { } player) GivePassives(item, player);
    }

    private static void GivePassives(ShopItems item, Player player)
    {
        foreach (var passive in item.passives) player.Abilities.AddPassive(passive, player);
    }
}
