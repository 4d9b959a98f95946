namespace CornerOffice.Meta;

/// <summary>
/// The companies, sorted by their value. The market moves once in each visit to the board. The player's company then gains the cash of
/// the last runs.
/// </summary>
public sealed partial class StockExchangeRankingScreen : SingletonBehaviour<StockExchangeRankingScreen>
{
    /// <summary>How long the skip button takes to shrink. The button that leads on appears in the same place.</summary>
    private const float SkipButtonLeavesSeconds = 0.1f;

    public CanvasGroup thisGroup = null!;
    public ExpansionScreenController expansionScreen = null!;
    public CanvasGroup stockListGroup = null!;
    public ScrollRectFocus autoFocus = null!;

    /// <summary>The invisible rows, which decide where each company belongs.</summary>
    public RectTransform listItemParent = null!;

    /// <summary>The visible parts of the rows, which slide to their places.</summary>
    public RectTransform listUIParent = null!;

    public WorldSpaceSpringReveal continueButton = null!;
    public WorldSpaceSpringReveal skipButton = null!;

    [Authored, Template] private StockExchangeRankingListItem _companyRow = null!;
    [Authored, Template] private StockExchangeRankingListItem _playerCompanyRow = null!;

    private List<StockExchangeRankingListItem> _companyListItems = [];
    private bool _stockListingShowing;
    private bool _playingStockAnimation;
    private bool _skipPressed;

    private static StockExchangeSaveData Market => GameSaveDataController.Current!.StockExchangeState;

    protected override void OnCreate()
    {
        base.OnCreate();
        thisGroup.SetShown(false);
        autoGenNames.Shuffle();
        _nameEntry = new(nameInput, promptReveal);
    }

    protected override void OnFrame()
    {
        listUIParent.AnchoredPosition = listItemParent.AnchoredPosition;
        listUIParent.SizeDelta = listItemParent.SizeDelta;
        if (_newCompanyGroupShowing) ReadNamingInput();
        else if (_playingStockAnimation) _skipPressed |= PlayerInput.AnyPlayerPressesSubmit(gamePadOnly: false, keyboardOnly: false);
        else if (PlayerInput.AnyPlayerPressesPauseOrBack()) OnContinuePressed();
    }

    /// <summary>Shows the screen. The market moves only the first time during a visit.</summary>
    public void SetScreenShowing(bool firstTime) => StartRoutine(Show(firstTime));

    public void OnSkipPressed() => _skipPressed = _playingStockAnimation;

    public void OnContinuePressed()
    {
        if (!_stockListingShowing) return;
        _stockListingShowing = false;
        PlayerUIController.DeleteAllPlayerCursors(this);
        thisGroup.SetUsable(false);
        continueButton.SetVisible(false);
        StartRoutine(MiscUtils.Fade(thisGroup, 0, postFadeAction: expansionScreen.SetScreenShowing));
    }

    private IEnumerator Show(bool firstTime)
    {
        Page.Open(this);
        stockListGroup.SetShown(false);
        creationScreenGroup.SetShown(false);
        thisGroup.SetUsable(true);
        yield return MiscUtils.Fade(thisGroup, 1);
        if (!Market.Companies.Exists(company => company.IsPlayerCompany)) yield return ShowCreateNewCompanyScreen();
        if (firstTime || _companyListItems.Count == 0)
        {
            SetupFromState();
            yield return PlayCompanyChangeAnimation();
        }
        yield return MiscUtils.Fade(stockListGroup, 1);
        stockListGroup.SetUsable(true);
        continueButton.SetVisible(true);
        _stockListingShowing = true;
        PlayerUIController.AllPlayersFocusFirstIn(_companyListItems.Find(row => row.AssociatedData.IsPlayerCompany)!);
    }

    private void SetupFromState()
    {
        foreach (var company in Market.Companies.Where(state => state.Company is not null).OrderByDescending(state => state.CompanyWealth))
        {
            var row = Instantiate(company.IsPlayerCompany ? _playerCompanyRow : _companyRow, listItemParent);
            _companyListItems.Add(row);
            row.SetupWithUIParent(company, listUIParent, _companyListItems.Count, this);
        }
    }

    private IEnumerator PlayCompanyChangeAnimation()
    {
        Market.TimesIterated++;
        _playingStockAnimation = true;
        skipButton.SetVisible(true);
        stockListGroup.SetUsable(true);
        yield return Pause(1);
        yield return MiscUtils.Fade(stockListGroup, 1);
        autoFocus.FocusOnObject(_companyListItems[0].GameObject);
        yield return Pause(1);
        var rows = _companyListItems.ToLookup(row => row.AssociatedData.IsPlayerCompany);
        foreach (var row in rows[false])
        {
            row.AssociatedData.Iterate(Market.TimesIterated);
            LoopThroughListAndUpdateSingleItemsStanding(row);
            yield return Pause(0.2f);
        }
        foreach (var row in rows[true])
        {
            row.AssociatedData.LastChange = Market.CashEarnedToAnimate;
            row.AssociatedData.CompanyWealth += Market.CashEarnedToAnimate;
            LoopThroughListAndUpdateSingleItemsStanding(row);
        }
        Market.CashEarnedToAnimate = 0;
        GameSaveDataController.TrySave();
        yield return Pause(1.5f);
        skipButton.SetVisible(false);
        yield return Wait.RealSeconds(SkipButtonLeavesSeconds);
        _playingStockAnimation = _skipPressed = false;
    }

    private IEnumerator Pause(float seconds)
    {
        for (var end = Time.Now + seconds; Time.Now < end && !_skipPressed;) yield return null;
    }

    private void LoopThroughListAndUpdateSingleItemsStanding(StockExchangeRankingListItem changed)
    {
        _companyListItems = [.. _companyListItems.OrderByDescending(row => row.AssociatedData.CompanyWealth)];
        for (var place = 0; place < _companyListItems.Count; place++)
        {
            _companyListItems[place].UpdateRankUI(place + 1);
            _companyListItems[place].rectToFollow.SiblingIndex = place;
        }
        changed.UpdateUI();
        autoFocus.FocusOnObject(changed.GameObject);
    }
}
