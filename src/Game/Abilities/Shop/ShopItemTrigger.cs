/*
 * Starts what happens when a hero collects this spot, depending on the type of the shop above it
 * in the hierarchy. An item shop opens as its elevator moves the heroes, and a desk opens once the
 * hero is seated. At other shops the hero eats the snack that the shop handed over through
 * AssignShopItem.
 */
namespace CornerOffice.Abilities;

/// <summary>A place at which heroes enter a shop, sit down at the upgrade desk, or take a snack.</summary>
public sealed class ShopItemTrigger : GatheringSpot
{
    // These are only set at a counter with a snack.
    [Authored] private UITriggerPopUp _uiTriggerPopUp = new();

    /// <summary>The snack's model. Its parent is destroyed when the snack is eaten.</summary>
    [Authored] private Renderer? _shopItemModel;

    private ShopManager _shopManager = null!;
    private ShopItems? _shopItem;

    public ShopType ShopType => _shopManager.shopType;

    protected override void OnCreate() => _shopManager = RequireComponentInParent<ShopManager>();

    public override float CollectRange() => WithRoomForOthers(0.75f);

    public override void Collect(CharacterMovement character)
    {
        if (ShopType == ShopType.Item) EnterElevator();
        else if (ShopType == ShopType.Level) SitDown(character);
        else TakeSnack(character);
    }

    public void AssignShopItem(ShopItems item)
    {
        _shopItem = item;
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (_shopItem is not { } item) return;
        var popUp = _uiTriggerPopUp;
        if (popUp.itemName != null) popUp.itemName.Text = item.itemName;
        if (popUp.itemDescription != null) popUp.itemDescription.Text = item.itemDescription;
        if (popUp.itemCost != null) popUp.itemCost.Text = ShopManager.PriceTag(item.itemCost);
        if (popUp.buttonBackground != null) popUp.buttonBackground.Color = popUp.availableColor;
    }

    private void EnterElevator()
    {
        var elevator = Transform.Parent!.RequireComponentInChildren<Elevator>();
        // The elevator runs the routine, because opening the shop on the next line deactivates
        // this trigger's object.
        elevator.StartRoutine(elevator.BackRoom([.. Gathered, .. FindAbsent()], moveBack: true));
        _shopManager.SwitchShopButtons(turnOn: true);
    }

    private void SitDown(CharacterMovement character)
    {
        var chair = Transform.Parent!.RequireComponentInChildren<OfficeChair>();
        character.SitOnChair(chair);
        // The hero may not have got the chair. A desk opened with nobody seated has no customers,
        // and OnFrame would close it again.
        if (character.SittingOnChair == chair) _shopManager.SwitchShopButtons(turnOn: true);
    }

    private void TakeSnack(CharacterMovement character)
    {
        // Without an item or a state to play, the spot stays active and nothing is eaten.
        if (_shopItem?.movementState is not { } state) return;
        _shopManager.StartRoutine(_shopManager.MoveBackCafe(character, state, _shopItemModel, Transform.Position));
        GameObject.SetActive(false);
    }
}
