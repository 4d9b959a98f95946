namespace CornerOffice.Abilities;

/// <summary>
/// Opens the upgrade menu after a promotion, slows time to a near stop while it is open, and closes it when no player has a pick left.
/// </summary>
public sealed class UpgradeMenuContoller : SingletonBehaviour<UpgradeMenuContoller>
{
    private const float MenuTimeScale = 0.02f;
    private const float MutationRowHeight = 360;

    private Routine? _closing;

    public static bool IsOpen => HasInstance && Run.IsMenuOpen;

    /// <summary>
    /// Whether a promotion can open the menu. It can't once the level is won, or if the scene has no <see cref="VictoryScreen"/>. The
    /// promotion still counts then, but offers no cards.
    /// </summary>
    public static bool CanOpen => HasInstance && VictoryScreen.HasInstance && !VictoryScreen.Instance.HasWon;

    // Nothing in the game uses these.
    public bool isMenuOpen => IsOpen;
    public bool IsMenuOpen => IsOpen;
    public int numberOfClicks => Run.PicksMade;

    private static RunProgress Run => RunProgress.Current;
    private static UpgradeManager Upgrades => UpgradeManager.Instance;
    private static MutateManager Mutations => MutateManager.Instance;
    private static MoveUIManager MoveBar => MoveUIManager.Instance;

    protected override void OnCreate()
    {
        base.OnCreate();
        Run.Promoted += OpenTheCorrectUpgradeMenu;
        Run.PromotionEnded += CloseUpgradeMenus;
    }

    protected override void OnLateFrame()
    {
        // The last hero can die while the cards are shown.
        if (IsOpen && LevelManager.HasInstance && LevelManager.Instance.IsEnding) CloseUpgradeMenus();
        if (!IsOpen || _closing is not null || !Page.IsOnTop(this)) return;
        if (Run.HasPickLeft || MoveUIPlacement.IsAnyStanding) AttendToPlayers();
        else
        {
            Mutations.EndMutation();
            _closing = StartRoutine(Run.EndPromotion());
        }
    }

    public void OpenTheCorrectUpgradeMenu()
    {
        if (!CanOpen) return;
        Open();
        if (RunProgress.BringsMutation && TryOfferMutations()) return;
        ShowCards(static () =>
        {
            if (RunProgress.BringsPassives) Upgrades.Choose3PassiveUpgradesAndOffer(reRolled: false);
            else if (LevelManager.HasFacilityRules)
                Upgrades.ChooseActivePassivesAndOfferCards(3, resetUpgradeOptions: true, allowReroll: true, reRolled: false);
            else Upgrades.Choose3MoveUpgradesAndOffer(reRolled: false);
        });
    }

    /// <summary>Opens the menu of an <see cref="UpgradeTrigger"/>. It doesn't count as a promotion.</summary>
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
        if (SpecialAbilities.HasInstance && !LevelManager.Instance.IsEnding) SpecialAbilities.Instance.GoOnAfterPromotion();
        Upgrades.ClearAllUpgradeCards();
        Upgrades.upgradeScreen.SetActive(false);
        Mutations.EndMutation();
        Page.Close(this);
        LowerMoveBar();
        Run.ClosePicks();
    }

    private void Open()
    {
        PauseMenu.GiveWay();
        _closing?.Stop();
        _closing = null;
        if (SpecialAbilities.HasInstance) SpecialAbilities.Instance.GiveWayToPromotion();
        Run.OpenPicks();
        TimeManager.Instance.LerpTimeScaleTo(MenuTimeScale, this);
        Page.Open(this, MoveBar);
        // A story may have left players out because their heroes had died. The next story can ask them again.
        foreach (var player in PlayerManager.AllPlayers) player.UIController.SetDisabled(false);
    }

    private static void AttendToPlayers()
    {
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (Mutations.isMutation) Mutations.KeepCursorInPlace(player);
            else Upgrades.KeepCursorInPlace(player);
        }
    }

    private static void ShowCards(Action createCards)
    {
        MoveBar.RemoveAllXs();
        Upgrades.upgradeScreen.SetActive(true);
        createCards();
        LowerMoveBar();
    }

    /// <summary>Opens the menu for mutations. Returns false if no player has a move that can mutate.</summary>
    private static bool TryOfferMutations()
    {
        Mutations.ResetNumMutatingPlayers();
        foreach (var player in PlayerManager.AllPlayers) Mutations.ToggleUI(isOn: false, player);
        var able = PlayerManager.AllPlayers.FindAll(Mutations.CanMutate);
        if (able.Count == 0) return false;

        Run.AwaitOnly(able);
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
