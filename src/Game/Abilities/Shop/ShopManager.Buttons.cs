namespace CornerOffice.Abilities;

/// <content>Opening and closing a shop, and the cursors of the players in it.</content>
public sealed partial class ShopManager
{
    private const float TriggerOffSeconds = 0.5f;
    private const float ExitChairSeconds = 0.1f;

    /// <summary>The players in the shop. Their controls move their cursors instead of their heroes.</summary>
    private readonly List<Player> _customers = [];

    /// <summary>The shop whose buttons are in use, or null.</summary>
    [PerRun] public static ShopManager? InUse { get => field.OrNull(); private set; }

    public bool IsOpen => InUse == this;

    protected override void OnFrame()
    {
        if (!IsOpen) return;
        if (!_customers.Exists(_shopType == ShopType.Level ? IsAtDesk : IsAlive))
        {
            SwitchShopButtons(turnOn: false);
            return;
        }
        SetButtonsUsable(Page.Of(this) == Page.Top);
        if (_shopType == ShopType.Level) OfferToFriends();
    }

    protected override void OnDisable() => ReleaseCustomers();

    /// <summary>
    /// Opens or closes the shop. Players press its buttons with their own cursors. The <see cref="EventSystem"/> must not select a button
    /// as well, or each press would count twice.
    /// </summary>
    public void SwitchShopButtons(bool turnOn)
    {
        _levelUpgrades.RemoveAll(static button => button == null);
        SetButtonsUsable(turnOn);
        if (turnOn) Open();
        else Close();
    }

    /// <summary>Returns whether the player's hero sits at a desk where players buy upgrades.</summary>
    public static bool IsAtDesk(Player player) => IsAlive(player) && player.VontelHero!.Movement.SittingOnChair is { ShopTable: true };

    private static bool IsAlive(Player player) => player.HasLivingHero;

    private void Open()
    {
        ReleaseCustomers();
        InUse = this;
        SwitchTrigger(turnOn: false);
        _customers.AddRange(PlayerManager.AllPlayers.Where(_shopType == ShopType.Level ? IsAtDesk : IsAlive));
        _customers.ForEach(HandCursorTo);
        if (_keys == null) return;
        _keys.Readers = _customers.ConvertAll(static player => player.Input.ControlSet);
        _keys.GameObject.SetActive(true);
    }

    private void Close()
    {
        List<CharacterMovement> heroes = [.. _customers.Select(static player => player.VontelHero?.Movement).OfType<CharacterMovement>()];
        ReleaseCustomers();
        if (_shopType == ShopType.Item)
        {
            var elevator = RequireComponentInChildren<Elevator>();
            elevator.StartRoutine(elevator.BackRoom(heroes, moveBack: false));
        }
        else if (_shopType == ShopType.Level)
        {
            StartRoutine(SwitchTriggersOffBriefly());
            foreach (var hero in heroes.Where(static hero => hero.SittingOnChair != null))
                hero.CurrentMovementState?.ExitChair(hero, hero.CharacterPhysics, ExitChairSeconds);
        }
    }

    /// <summary>Lets a friend take the desk of a player who is away. The prompt for that replaces the text that names the keys.</summary>
    private void OfferToFriends()
    {
        var isOffered = _customers.TrueForAll(static player => player.IsAway)
            && PlayerManager.NumberOfPlayersWithAliveVontels() > _customers.Count;
        SwitchTrigger(isOffered);
        if (_keys != null) _keys.GameObject.SetActive(!isOffered);
    }

    private void HandCursorTo(Player player)
    {
        player.Input.SetInputPaused(true);
        player.UIController.SetFocus(_levelUpgrades[0]);
    }

    private void ReleaseCustomers()
    {
        foreach (var player in _customers)
        {
            if (player == null) continue;
            player.Input.SetInputPaused(false);
            player.UIController.DeleteCursor(this);
        }
        _customers.Clear();
        if (_keys != null) _keys.GameObject.SetActive(false);
        if (IsOpen) InUse = null;
    }

    private void SetButtonsUsable(bool isUsable)
    {
        foreach (var button in _levelUpgrades) button.Interactable = isUsable;
    }

    private IEnumerator SwitchTriggersOffBriefly()
    {
        SwitchTrigger(turnOn: false);
        yield return Wait.Seconds(TriggerOffSeconds);
        SwitchTrigger(turnOn: true);
    }
}
