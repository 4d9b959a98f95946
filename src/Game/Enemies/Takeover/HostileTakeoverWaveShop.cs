namespace CornerOffice.Enemies;

/// <summary>
/// A shop that sells waves of fighters for the money of the run. It is open while a hero sits on its chair, and the fight goes on
/// meanwhile. It closes for good when the fight is decided.
/// </summary>
public sealed class HostileTakeoverWaveShop : SingletonBehaviour<HostileTakeoverWaveShop>
{
    private const int PlayersWithDescriptions = 2;

    /// <summary>How near to the chair an enemy must come to make the hero get up.</summary>
    private const float UnseatingDistance = 1.2f;

    [Authored] private GameObject _purchaseOptionsScreen = null!;
    [Authored] private Transform _purchaseOptionsParent = null!;
    [Authored, Template] private UpgradeCard? _purchaseOptionPrefab;

    /// <summary>The text that tells the player on the chair what to press.</summary>
    [Authored] private Text _controls = null!;

    /// <summary>Replaces <see cref="_controls"/> while the player on the chair is away, because a friend can take the chair.</summary>
    [Authored] private Text _invitation = null!;

    /// <summary>The waves on sale, from left to right.</summary>
    [Authored] private EnemyWaveInfo[] _purchaseOptions = [];

    /// <summary>The least money with which the main player begins, in thousands.</summary>
    [Authored] private int _startingCash = 100;

    private readonly List<UpgradeCard> _cards = [];
    private int _selected;

    public bool IsOpen { get; private set; }

    /// <summary>
    /// The player who sits on the chair, or null. Only this player can buy with the attack button, since a partner's attacks must not
    /// spend the money.
    /// </summary>
    public static Player? Buyer
    {
        get
        {
            foreach (var player in PlayerManager.AllPlayers)
                if (player.HasLivingHero && player.VontelHero!.Movement.SittingOnChair != null) return player;
            return null;
        }
    }

    protected override void OnBegin()
    {
        Log.Info($"HostileTakeoverWaveShop {_purchaseOptions.Length}");
        if (_purchaseOptionPrefab != null)
            foreach (var wave in _purchaseOptions) AddCard(_purchaseOptionPrefab, wave);
        for (var i = 0; i < PlayersWithDescriptions && UpgradeManager.HasInstance; i++) UpgradeManager.Instance.SwitchOffCardDescription(i);
        _purchaseOptionsScreen.SetActive(IsOpen);
        StartRoutine(HandOutStartingCash());
    }

    protected override void OnFrame()
    {
        if (IsOpen && LevelManager.Instance.IsOver) CloseShop();
        if (!IsOpen || _cards.Count == 0 || PauseMenu.IsPaused || Buyer is not { } buyer) return;
        if (TryUnseat(buyer)) return;
        NameKeys(buyer);
        if (buyer.Input.PressLeftForUI()) Select(_cards.GetWrapped(_selected + _cards.Count - 1));
        else if (buyer.Input.PressRightForUI()) Select(_cards.GetWrapped(_selected + 1));
        else if (buyer.Input.PressPrimary()) _cards[_selected].OnClick(buyer);
    }

    public void DisplayShop()
    {
        if (LevelManager.Instance.IsOver) return;
        IsOpen = true;
        _purchaseOptionsScreen.SetActive(true);
        if (_cards is [var first, ..]) Select(first);
    }

    public void CloseShop()
    {
        IsOpen = false;
        _purchaseOptionsScreen.SetActive(false);
        EventSystem.Selected = null;
    }

    public void Select(UpgradeCard card)
    {
        _selected = _cards.IndexOf(card);
        EventSystem.Selected = card.GameObject;
    }

    /// <summary>
    /// Makes the player get up when an enemy has reached the chair, and returns whether that was so. Enemies don't attack a player who
    /// sits, so a player could otherwise avoid the whole fight.
    /// </summary>
    private static bool TryUnseat(Player sitter)
    {
        var hero = sitter.VontelHero!.Movement;
        if (UnitManager.Instance.GetNearbyEnemy(hero.Unit, UnseatingDistance, includeDead: false) == null) return false;
        hero.CurrentMovementState?.ExitChair(hero, hero.CharacterPhysics, hero.CurrentMovementStateTimer);
        return true;
    }

    private void NameKeys(Player buyer)
    {
        _controls.Player = buyer.Input.ControlSet;
        var isOffered = buyer.IsAway && PlayerManager.NumberOfPlayersWithAliveVontels() > 1;
        if (isOffered == _invitation.GameObject.ActiveSelf) return;
        var friends = PlayerManager.GetAllAlivePlayers().Where(player => player != buyer);
        _invitation.Readers = [.. friends.Select(static friend => friend.Input.ControlSet)];
        _invitation.GameObject.SetActive(isOffered);
        _controls.GameObject.SetActive(!isOffered);
    }

    private void AddCard(UpgradeCard template, EnemyWaveInfo wave)
    {
        var card = Instantiate(template, _purchaseOptionsParent);
        card.waveData = wave;
        card.Setup();
        card.GameObject.SetActive(true);
        _cards.Add(card);
    }

    private IEnumerator HandOutStartingCash()
    {
        while (PlayerManager.Main == null) yield return null;
        var stats = PlayerManager.Main.Stats.RunStats;
        stats.SetCashEarned(Math.Max(stats.CashEarnedInRun, _startingCash));
    }
}
