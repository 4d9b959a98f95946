namespace CornerOffice.Abilities;

/// <summary>
/// Opens the menu that a promotion brings, holds time nearly still while it is open, and closes it when nobody is left to pick.
/// </summary>
public sealed class UpgradeMenuContoller : SingletonBehaviour<UpgradeMenuContoller>
{
    private const float MenuTimeScale = 0.02f;
    private const float MutationRowHeight = 360;

    /// <summary>Enough to read three cards.</summary>
    private const float SecondsUntilAbsent = 15;

    [NotAuthored] public bool isMenuOpen;

    /// <summary>The picks made in this menu.</summary>
    [NotAuthored] public int numberOfClicks;

    /// <summary>Who has a pick left. Those who join later have none, and those who leave are not waited for.</summary>
    private readonly List<Player> _awaitedPlayers = [];

    /// <summary>When the menu opened, or somebody present last made a pick.</summary>
    private float _waitingSince;

    private Routine? _closing;

    public static bool IsOpen => HasInstance && Instance.isMenuOpen;

    public bool IsMenuOpen => isMenuOpen;

    private static UpgradeManager Upgrades => UpgradeManager.Instance;
    private static MutateManager Mutations => MutateManager.Instance;
    private static MoveUIManager MoveBar => MoveUIManager.Instance;

    protected override void OnLateFrame()
    {
        // The last hero may fall while the cards are shown.
        if (isMenuOpen && LevelManager.HasInstance && LevelManager.Instance.IsEnding) CloseUpgradeMenus();
        if (!isMenuOpen || _closing is not null) return;
        // The pause menu ends by putting all cursors on one control.
        if (PauseMenu.IsPaused)
        {
            _waitingSince = Time.RealNow;
            return;
        }

        _awaitedPlayers.RemoveAll(static player => !PlayerManager.AllPlayers.Contains(player));
        if (CloseIfAllHavePicked()) return;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (Mutations.isMutation) Mutations.KeepCursorInPlace(player);
            else Upgrades.KeepCursorInPlace(player);
        }
        _awaitedPlayers.FindAll(IsHoldingUpOthers).ForEach(PickFor);
    }

    /// <summary>Nothing opens in a level that is won, or that cannot be.</summary>
    public void OpenTheCorrectUpgradeMenu()
    {
        if (!VictoryScreen.HasInstance || VictoryScreen.Instance.HasWon) return;
        Open();
        var earned = UpgradeManager.PromotionsEarned;
        if (LevelManager.HasFacilityRules) OfferInFacility(earned);
        else if (BringsPassives(earned)) ShowCards(static () => Upgrades.Choose3PassiveUpgradesAndOffer(reRolled: false));
        else if (!BringsMutation(earned) || !TryOfferMutations())
            ShowCards(static () => Upgrades.Choose3MoveUpgradesAndOffer(reRolled: false));
    }

    public void OpenHealthMenu()
    {
        Open();
        ShowCards(static () =>
        {
            Upgrades.AddHealthCard();
            Upgrades.AddCollectionCard();
            Upgrades.AddExtraRerollCard();
            Upgrades.ChooseActivePassivesAndOfferCards(1, resetUpgradeOptions: false, allowReroll: false, reRolled: false);
        });
    }

    public void CloseUpgradeMenus()
    {
        TimeManager.Instance.LerpTimeScaleTo(1, this);
        Hide();
    }

    public bool IsAwaiting(Player player) => _awaitedPlayers.Contains(player);

    /// <summary>Somebody has walked off, or has a pad without power, while another has picked and waits.</summary>
    public bool IsHoldingUpOthers(Player player) => PlayerManager.PlayerCount > 1 && numberOfClicks > 0
        && Time.RealNow > Math.Max(_waitingSince, player.Input.ControlSet.LastInputAt) + SecondsUntilAbsent;

    /// <summary>A player who has picked already uses up the pick of another.</summary>
    public void CountPick(Player player)
    {
        if (!IsHoldingUpOthers(player)) _waitingSince = Time.RealNow;
        numberOfClicks++;
        if (!_awaitedPlayers.Remove(player) && _awaitedPlayers.Count > 0) _awaitedPlayers.Pop();
    }

    /// <summary>Whether all have, and have placed their moves. The closing starts only once.</summary>
    public bool CloseIfAllHavePicked()
    {
        if (!isMenuOpen || _awaitedPlayers.Count > 0 || MoveUIPlacement.IsAnyStanding) return false;
        // Run here, because the experience bar is switched off in modes without experience.
        _closing ??= StartRoutine(ExperienceUI.Instance.UnPauseUpgrade());
        return true;
    }

    private static bool BringsPassives(int earned) => earned is 3 or 7 or 11 || (earned > 13 && earned % 3 == 0);
    private static bool BringsMutation(int earned) => earned > 0 && earned % 2 == 0;

    private void Open()
    {
        _closing?.Stop();
        _closing = null;
        numberOfClicks = 0;
        _waitingSince = Time.RealNow;
        if (SpecialAbilities.HasInstance) SpecialAbilities.Instance.EndTimeSlowCoroutine();
        isMenuOpen = true;
        TimeManager.Instance.LerpTimeScaleTo(MenuTimeScale, this);
        _awaitedPlayers.Clear();
        _awaitedPlayers.AddRange(PlayerManager.AllPlayers);
        // The fallen pick too, and a story may have switched their cursors off.
        foreach (var player in PlayerManager.AllPlayers) player.UIController.SetDisabled(false);
    }

    /// <summary>What the absent player's cursor is on, or else the first that is free.</summary>
    private static void PickFor(Player player)
    {
        var chosen = player.UIController.CurrentSelection;
        if (!Mutations.isMutation && chosen?.GetComponent<PromotionCard>() == null) chosen = Upgrades.FirstFreeCard?.Button;
        if (chosen != null) player.UIController.ClickAt(chosen);
    }

    private void Hide()
    {
        Upgrades.ClearAllUpgradeCards();
        Upgrades.upgradeScreen.SetActive(false);
        Mutations.isMutation = false;
        Mutations.ResetNumMutatingPlayers();
        foreach (var player in PlayerManager.AllPlayers) Mutations.SetMutateScreen(player);
        if (!PauseMenu.IsPaused) PlayerUIController.DeleteAllPlayerCursors();
        LowerMoveBar();
        _awaitedPlayers.Clear();
        isMenuOpen = false;
    }

    private static void OfferInFacility(int earned) => ShowCards(() =>
    {
        if (earned >= 3 && earned % 4 == 0) Upgrades.Choose3PassiveUpgradesAndOffer(reRolled: false);
        else Upgrades.ChooseActivePassivesAndOfferCards(3, resetUpgradeOptions: true, allowReroll: true, reRolled: false);
    });

    private static void ShowCards(Action createCards)
    {
        MoveBar.RemoveAllXs();
        Upgrades.upgradeScreen.SetActive(true);
        createCards();
        LowerMoveBar();
    }

    /// <summary>False when nobody has a move that can mutate.</summary>
    private bool TryOfferMutations()
    {
        Mutations.ResetNumMutatingPlayers();
        foreach (var player in PlayerManager.AllPlayers) Mutations.ToggleUI(isOn: false, player);
        var able = PlayerManager.AllPlayers.FindAll(Mutations.CanMutate);
        if (able.Count == 0) return false;

        _awaitedPlayers.RemoveAll(player => !able.Contains(player));
        MoveBar.MoveAllUIUp(MutationRowHeight);
        foreach (var player in able) Mutations.SetMutateScreen(player);
        MoveBar.RemoveAllXs();
        MoveBar.SetAllSelectableMoves();
        return true;
    }

    private static void LowerMoveBar()
    {
        foreach (var player in PlayerManager.AllPlayers) MoveBar.MoveDown(player);
        MoveBar.SetAllSelectableMoves();
    }
}
