/*
 * Sets up a shop in OnBegin: it collects the buttons and triggers beneath it, then stocks the
 * buttons of an item shop or gives each cafeteria counter a snack. Triggers later open the shop
 * through SwitchShopButtons, and item buttons show their item through UpdateShopScreen. A purchase
 * ends in CloseForGood. Stocking, opening and closing share the list of buttons, which must be
 * filled before LayOutStock takes any away.
 */
namespace CornerOffice.Abilities;

/// <summary>A shop in the warehouse. It chooses its items once, and lets the players who enter it use its buttons.</summary>
public sealed partial class ShopManager : Behaviour
{
    private const int ItemsAtLevelZero = 2;
    private const int HighestLevelWithoutDiscount = 2;
    private const float ModelScale = 3;
    private const float CounterDepth = 2;
    private const float SnackStepSeconds = 1;

    [Authored] private ShopType _shopType;

    [Authored] private List<ShopItems> _shopItems = [];

    [Authored] private ItemShop? _itemShop;

    /// <summary>The sign that is shown once an item has been taken.</summary>
    [Authored] private GameObject? _closedSign;

    /// <summary>The text that tells the players in the shop which buttons to press.</summary>
    [Authored] private TextMesh? _keys;

    /// <summary>The text that says whose selection the screen shows, if several players are in the shop.</summary>
    [Authored] private TextMesh? _chooser;

    private readonly List<ShopItemTrigger> _shopTrigger = [];
    private readonly List<Button> _levelUpgrades = [];
    private UpgradedLimbs? _shownModel;
    private bool _isClosedForGood;

    public ShopType shopType => _shopType;

    protected override void OnBegin()
    {
        _levelUpgrades.AddRange(GetComponentsInChildren<Button>());
        AddShopTrigger();
        SetButtonsUsable(false);
        if (_shopType == ShopType.Item) LayOutStock();
        else if (_shopType == ShopType.Cafeteria)
            foreach (var trigger in _shopTrigger) trigger.AssignShopItem(_shopItems.ChooseRandom());
    }

    public static string PriceTag(int cost) => LocalisationManager.LocaliseKey("Shop Price") + cost;

    /// <summary>
    /// Inactive objects are left out, so the triggers must be active when this runs. SwitchTrigger
    /// reaches only those in the list.
    /// </summary>
    public void AddShopTrigger() => GameObject.GetComponentsInChildren(includeInactive: false, _shopTrigger);
    public void RemoveUpgrade(Button upgradeButton) => _levelUpgrades.Remove(upgradeButton);

    public void SwitchTrigger(bool turnOn)
    {
        foreach (var trigger in _shopTrigger) trigger.GameObject.SetActive(turnOn && !_isClosedForGood);
    }

    public void CloseForGood()
    {
        // Set before the shop closes, so that from here on SwitchTrigger keeps the triggers off
        // even when asked to turn them on.
        _isClosedForGood = true;
        SwitchShopButtons(turnOn: false);
        SetScreenOff();
        if (_closedSign != null) _closedSign.SetActive(true);
    }

    public void SetScreenOff() => _itemShop?.screenParent.GameObject.SetActive(false);

    public void UpdateShopScreen(
        string name, string description, int cost, int starsInt, string passiveDescription, UpgradedLimbs? itemModel)
    {
        if (_itemShop is not { } screen) return;
        screen.screenParent.GameObject.SetActive(true);
        screen.itemName.Text = name;
        screen.itemDescription.Text = description;
        screen.passiveDescription.Text = SharedHealth.FillIn(Texts.Get(passiveDescription));
        screen.itemCost.Text = $"{cost}";
        var stars = screen.starsParent.GetComponentsInChildren<SpriteRenderer>();
        // With five sprites and a rating of 3, sprites 0 to 2 are lit and the others turn white. A
        // rating above five lights all five.
        for (var i = 0; i < stars.Length; i++) stars[i].Color = i < starsInt ? screen.starColor : Color.White;
        ShowModel(itemModel, screen.itemMesh.Transform);
    }

    public void ShowChooser(Player player)
    {
        if (_chooser != null) _chooser.Text = _customers.Count > 1 ? player.Details.ColoredSign : "";
    }

    /// <summary>Moves a character to the counter behind the lane, lets it eat a snack there, and returns it to the lane.</summary>
    public IEnumerator MoveBackCafe(
        CharacterMovement transportingCharacter, CharacterMovementState movementState, Renderer? itemModel, Vector3 triggerPosition)
    {
        var guest = transportingCharacter;
        guest.PlayIdleState(forced: true);
        guest.Enabled = false;
        guest.Health.RemoveEmbeddedObjects();
        guest.CharacterPhysics.TeleportPosition(Vector3.Forward * CounterDepth, stopMotion: true);
        yield return Wait.Seconds(SnackStepSeconds);
        if (itemModel != null) Destroy(itemModel.Transform.Parent!.GameObject);
        // The guest can die or be destroyed during a wait, so this is checked again after each. A
        // dead guest is still moved back and enabled, but plays no state.
        if (guest != null && guest.Health.IsAlive) guest.PlayMovementState(movementState, forceInterrupt: true);
        yield return Wait.Seconds(SnackStepSeconds);
        if (guest == null) yield break;
        // The way back is measured from the torso's present depth, not from CounterDepth, so
        // movement during the snack is included: at a depth of 2.3 it is 2.3, not 2.
        guest.CharacterPhysics.TeleportPosition(Vector3.Back * guest.Torso.Position.Z, stopMotion: true);
        if (guest.Health.IsAlive) guest.PlayIdleState(forced: false);
        guest.Enabled = true;
    }

    private void LayOutStock()
    {
        var owned = UpgradeManager.HasInstance ? UpgradeManager.Instance.currentShopItems : [];
        foreach (var item in _shopItems) Log.Info(item.Name);
        _shopItems.RemoveAll(item => !item.IsOnOffer(owned));

        var level = HorizontalLevelGenerator.HasInstance ? HorizontalLevelGenerator.Instance.shopLevel : 0;
        var buttons = GetComponentsInChildren<ShopUpgradeItemUI>();
        for (var i = 0; i < buttons.Length; i++)
        {
            // Level 0 fills the first two buttons and level 1 the first three. Buttons beyond
            // that, or left over when the items run out, are removed.
            if (i < level + ItemsAtLevelZero && _shopItems.Count > 0) Stock(buttons[i], level);
            else TakeAway(buttons[i]);
        }
        // Buttons are filled from the front, so if the first has no item, none has.
        if (buttons is [{ Item: not null } first, ..]) first.ShowOnScreen();
        else SetScreenOff();
    }

    private void Stock(ShopUpgradeItemUI button, int level)
    {
        var item = _shopItems.ChooseRandom();
        // Taken out of the list so that the next button draws from the remaining items.
        _shopItems.Remove(item);
        button.AddItem(item);
        // Applies from level 3. An item that costs 50 is then shown at 37, since the button rounds
        // 37.5 down.
        if (level > HighestLevelWithoutDiscount) button.Discount();
    }

    private void TakeAway(ShopUpgradeItemUI button)
    {
        // The button leaves the list before it is destroyed, because SetButtonsUsable goes through
        // the list and cursors start on its first entry.
        RemoveUpgrade(button.RequireComponent<Button>());
        Destroy(button.GameObject);
    }

    private void ShowModel(UpgradedLimbs? model, Transform stand)
    {
        // The old model goes first, so an item without a model leaves the stand empty.
        if (_shownModel != null) Destroy(_shownModel.GameObject);
        if (model == null) return;
        _shownModel = Instantiate(model, stand.Position, stand.Rotation, stand);
        _shownModel.Transform.LocalScale = Vector3.One * ModelScale;
    }
}
