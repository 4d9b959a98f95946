namespace CornerOffice.Meta;

/// <summary>The board on which players buy the expansions that the mode offers.</summary>
public sealed class ExpansionScreenController : Behaviour
{
    private const float HighlightSize = 900;

    public StockExchangeRankingScreen stockRankingScreen = null!;
    public CanvasGroup thisGroup = null!;

    [Authored] private UnlockScreen _archetypeUnlockScreen = null!;
    [Authored] private ScaleSpringBounce _expansionPointsBounce = null!;
    [Authored] private Text _ownedExpansionPointsText = null!;
    [Authored] private Text _pointsLabel = null!;

    /// <summary>The text beside the points when nothing is left to buy with them.</summary>
    [Authored] private LocalisedString _pointsToSpare = new();

    /// <summary>The page for a player who plays alone.</summary>
    [Authored] private ExpansionPage _ownPage = null!;

    /// <summary>The pages for two players, in the order of the player list.</summary>
    [Authored] private List<ExpansionPage> _largePages = [];

    /// <summary>The pages for three or four players, in the order of the player list.</summary>
    [Authored] private List<ExpansionPage> _pages = [];

    [Authored] private Text _wayOutLabel = null!;

    /// <summary>The text on the button that leaves the board, if the button leads to town instead of the next run.</summary>
    [Authored] private LocalisedString _wayToTown = new();

    /// <summary>
    /// The text below the button that leaves the board. It tells players who can still buy something how many points they have.
    /// </summary>
    [Authored] private Text _pointsLeftLabel = null!;

    /// <summary>The text of <see cref="_pointsLeftLabel"/>, with {0} for the points.</summary>
    [Authored] private LocalisedString _pointsLeft = new();

    /// <summary>The question that several players are asked before they leave, if there is something that they could still buy.</summary>
    [Authored] private LocalisedString _questionToSeveral = new();

    [Authored] private GameObject _stockMarketButton = null!;
    [Authored] private PaperConfetti _confetti = null!;

    private List<ExpansionUnlockButton> _expansionButtons = [];
    private List<ExpansionScreenLock> _screenLocks = [];

    public bool HasSetup { get; private set; }
    public bool IsVisible { get; private set; }

    /// <summary>The progress in the mode whose board this is.</summary>
    public static LevelSaveData Progress => GameSaveDataController.GetLevelData(LevelManager.Level)!;

    private static MainGameData Save => GameSaveDataController.Current!;
    private bool CanBuy => Save.OwnedExpansionPoints > 0 && _expansionButtons.Exists(static button => button.IsAffordable);

    private static bool IsStockMarketShortcutPressed =>
        PlayerInput.AnyPlayerPressesUse(gamePadOnly: true, keyboardOnly: false)
        || PlayerInput.AnyPlayerPressesSecondaryFire(mustBeAlive: false, gamePadOnly: false, keyboardOnly: true);

    protected override void OnCreate()
    {
        thisGroup.SetShown(false);
        _screenLocks = [.. GetComponentsInChildren<ExpansionScreenLock>(true)];
        foreach (var screenLock in _screenLocks) screenLock.SetParentController(this);
    }

    protected override void OnBegin() => StartRoutine(Open());

    protected override void OnFrame()
    {
        if (_archetypeUnlockScreen.IsActive || !HasSetup || !IsVisible || AreYouSurePanel.HoldsInput) return;
        if (PlayerManager.AllPlayers.Exists(IsGoingBack)) OnBackPressed();
        else if (IsStockMarketShortcutPressed) OnStockMarketPressed();
    }

    public void SetScreenShowing() => StartRoutine(Show());

    public void UpdateExpansionScreen()
    {
        foreach (var button in _expansionButtons) button.Setup(this);
        foreach (var player in PlayerManager.AllPlayers) PageOf(player).Card?.DescribeTo(player);
        _ownedExpansionPointsText.Value = $"{Save.OwnedExpansionPoints}";
        if (_expansionButtons.TrueForAll(IsNothingToBuy)) _pointsLabel.Value = _pointsToSpare.Localise();
        _pointsLeftLabel.Value = CanBuy ? string.Format(_pointsLeft.Localise(), Save.OwnedExpansionPoints) : "";

        static bool IsNothingToBuy(ExpansionUnlockButton button) =>
            button.expansionUnlock.isGameModeExpansion || button.CurrentState == EExpansionUnlockState.isPurchased;
    }

    public void UpdateExpansionLabelAndDescription(string expansionName, string expansionDescription, int cashBonus, Player reader) =>
        PageOf(reader).Write(expansionName, expansionDescription, cashBonus);

    public ExpansionPage PageOf(Player player) => PlayerManager.PlayerCount switch
    {
        1 => _ownPage,
        2 => _largePages[PlayerManager.AllPlayers.IndexOf(player)],
        _ => _pages[PlayerManager.AllPlayers.IndexOf(player)],
    };

    public ExpansionUnlockButton? FindExpansionButton(ExpansionData? expansion) =>
        _expansionButtons.Find(button => button.expansionUnlock == expansion);

    public void SelectClosestButton(Vector3 localPosition) =>
        Focus(_expansionButtons.MinBy(button => Vector3.Distance(button.Transform.LocalPosition, localPosition)));

    public void OnArchetypesUnlocked(IEnumerable<OfficeArchitype> archetypesToUnlock)
    {
        thisGroup.SetUsable(false);
        _archetypeUnlockScreen.Setup(archetypesToUnlock, () => thisGroup.SetUsable(HasSetup));
    }

    public void BounceExpansionPoints() => _expansionPointsBounce.Bounce(xM: 1.005f, xSpeed: 10, yM: 1.005f, ySpeed: 10);

    public void ThrowConfettiFrom(Transform place)
    {
        _confetti.Transform.Position = place.Position;
        _confetti.Play();
    }

    public void SetLinesVisible(bool isVisible)
    {
        foreach (var button in _expansionButtons) button.SetLineVisible(isVisible);
    }

    public void OnBackPressed()
    {
        if (!IsVisible) return;
        if (CanBuy) AreYouSurePanel.AskSeveral(_questionToSeveral.Localise(), GoBack);
        else GoBack();
    }

    /// <summary>Leads to the choice of a career, or to town when something new waits there.</summary>
    private void GoBack()
    {
        var nextScene = HasTownNews ? GameSettings.SceneLoadSettings.OpenWorld : LevelInfo.NormalTower.GetArchetypeSelectScreen();
        Progress.LastTimesCompletedDisplayed = Progress.TimesCompleted;
        GameSaveDataController.TrySave();
        SetLinesVisible(false);
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        MoveToScene(nextScene);
    }

    public void OnStockMarketPressed()
    {
        if (!IsVisible || !Save.StockMarketUnlocked) return;
        SetLinesVisible(false);
        Hide(afterwards: null);
        stockRankingScreen.SetScreenShowing(firstTime: false);
    }

    public void MoveToScene(SceneReference? scene)
    {
        PlayerUIController.DeleteAllPlayerCursors(this);
        Hide(() => ScreenTransitionOverlay.Instance.Leave(
            ETransitionType.Hole, followTransform: null, () => SceneController.LoadScene(scene)));
    }

    /// <summary>
    /// Whether the story continues in town: after the first victory, or after the players have rejected a request of the shareholders.
    /// </summary>
    private static bool HasTownNews =>
        Progress is { TimesCompleted: 1, LastTimesCompletedDisplayed: 0 }
        || (Progress.HasEverRejectedRequest() && !HasTownToldOfRejection());

    private static bool IsGoingBack(Player player) => player.UIController.IsHeard && player.Input.PressPauseOrBackForUI();

    private static bool HasTownToldOfRejection() =>
        (GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)?.WatchedSequences ?? []).SelectMany(sequence => sequence.conditions)
        .Any(condition => condition is { conditionType: StoryMomentConditionType.CityMap, needToHaveRejectedShareholder: true });

    private static void Focus(ExpansionUnlockButton? button) => PlayerUIController.AllPlayersFocus(button?.buttonSelectable);

    private IEnumerator Open()
    {
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(delay: 0, followTransform: null);
        while (PlayerManager.PlayerCount == 0 || !GameSaveDataController.IsInitialised) yield return null;
        foreach (var button in GetComponentsInChildren<ExpansionUnlockButton>(true))
        {
            if (LevelManager.Level!.expansions.Contains(button.expansionUnlock)) _expansionButtons.Add(button);
            else button.GameObject.SetActive(false);
        }
        if (Save.StockMarketUnlocked) stockRankingScreen.SetScreenShowing(firstTime: true);
        else SetScreenShowing();
    }

    private IEnumerator Show()
    {
        Page.Close(stockRankingScreen);
        _stockMarketButton.SetActive(Save.StockMarketUnlocked);
        if (HasTownNews) _wayOutLabel.Value = _wayToTown.Localise();
        foreach (var player in PlayerManager.AllPlayers) PageOf(player).BelongTo(player);
        UpdateExpansionScreen();
        SetLinesVisible(true);
        yield return MiscUtils.Fade(thisGroup, 1);
        IsVisible = true;
        if (!HasSetup) yield return PlayFirstShowing();
        HasSetup = true;
        thisGroup.SetUsable(true);
        if (PlayerUIController.GetPlayerFocus() == null) Focus(_expansionButtons.FirstOrDefault());
    }

    private IEnumerator PlayFirstShowing()
    {
        foreach (var button in _expansionButtons) button.upgradeReveal.SetVisible(true, forceVisibility: true, quiet: true);
        do yield return null;
        while (_screenLocks.Exists(static screenLock => screenLock.BusyAnimating));

        var forced = Progress.GetForcedExpansionsNotOwned();
        if (forced.Count > 0) yield return Wait.Seconds(0.5f);
        foreach (var expansion in forced)
            if (FindExpansionButton(expansion) is { } button) yield return BuyForPlayer(button);
    }

    private IEnumerator BuyForPlayer(ExpansionUnlockButton button)
    {
        var overlay = ScreenTransitionOverlay.Instance;
        Focus(button);
        yield return Wait.Seconds(0.5f);
        overlay.SetUIObjectHighlighted(shouldSet: true, HighlightSize, withSound: true, button.selectRect);
        yield return Wait.Seconds(1.5f);
        button.TryBuy();
        overlay.SetUIObjectHighlighted(shouldSet: false, HighlightSize, withSound: true, button.selectRect);
        while (_archetypeUnlockScreen.IsActive) yield return null;
    }

    private void Hide(Action? afterwards)
    {
        IsVisible = false;
        thisGroup.SetUsable(false);
        StartRoutine(MiscUtils.Fade(thisGroup, 0, postFadeAction: afterwards));
    }
}
