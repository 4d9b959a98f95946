namespace CornerOffice.Meta;

/// <summary>A company in the ranking. The list moves the item's rectangle at once, and its visible part slides after it.</summary>
public sealed class StockExchangeRankingListItem : UIComponent, IMultiplePlayerCursorHandler
{
    public RectTransform rectToFollow = null!;
    public RectTransform UIToMoveOver = null!;
    public Text companyRank = null!;
    public Text companyName = null!;
    public Text companyWorth = null!;
    public Text companyChange = null!;
    public ScaleSpringBounce companyChangeBounce = null!;
    public GameObject upArrow = null!;
    public GameObject downArrow = null!;
    public EffectSoundBank? selectSound;
    public EffectSoundBank? tickerStartSound;

    [Authored] private Text _fullName = null!;
    [Authored] private float _followSpeed = 6;

    private StockExchangeRankingScreen _parentScreen = null!;
    private int _currentCompanyWorth;

    public StockExchangeCompanySaveData AssociatedData { get; private set; } = null!;

    protected override void OnFrame()
    {
        UIToMoveOver.AnchorMin = rectToFollow.AnchorMin;
        UIToMoveOver.AnchorMax = rectToFollow.AnchorMax;
        UIToMoveOver.Pivot = rectToFollow.Pivot;
        var place = rectToFollow.AnchoredPosition;
        UIToMoveOver.AnchoredPosition = place.WithY(Mathf.Lerp(UIToMoveOver.AnchoredPosition.Y, place.Y, _followSpeed * Time.Delta));
    }

    public void SetupWithUIParent(StockExchangeCompanySaveData companyState, RectTransform newParent, int index,
        StockExchangeRankingScreen parentScreen)
    {
        AssociatedData = companyState;
        _parentScreen = parentScreen;
        UIToMoveOver.SetParent(newParent, false);
        UpdateRankUI(index);
        // The player types the name of their own company, so it must not be read as the key of a text or as markup.
        companyName.IsPlain = true;
        companyName.Value = companyState.Company!.companyAbreviation;
        if (!companyState.IsPlayerCompany) _fullName.Value = companyState.Company.shownName;
        _currentCompanyWorth = companyState.CompanyWealth;
        companyWorth.Value = $"${_currentCompanyWorth}k";
        ShowChange();
    }

    public void UpdateRankUI(int newRank) => companyRank.Value = $"{newRank}";

    public void UpdateUI()
    {
        companyChangeBounce.Bounce(xM: 1.004f, xSpeed: 4, yM: 0.6f, ySpeed: 10);
        ShowChange();
        StartRoutine(RoutineUtils.TickTextNumberValue(
            companyWorth, _currentCompanyWorth, AssociatedData.CompanyWealth, speed: 400, acceleration: 400, prefix: "$", suffix: "k"));
        _currentCompanyWorth = AssociatedData.CompanyWealth;
        tickerStartSound.Play();
    }

    public void OnSelect(Player player)
    {
        companyChangeBounce.Bounce(xM: 1.004f, xSpeed: 1, yM: 0.9f, ySpeed: 10);
        _parentScreen.autoFocus.FocusOnObject(GameObject);
        selectSound.Play();
    }

    public void OnDeselect(Player player) { }
    public void OnClick(Player player) { }
    public RectTransform RectToFill() => UIToMoveOver;

    private void ShowChange()
    {
        var sign = AssociatedData.LastChange < 0 ? "-" : "";
        companyChange.Value = $"{sign}${Math.Abs(AssociatedData.LastChange)}k";
        upArrow.SetActive(AssociatedData.LastChange > 0);
        downArrow.SetActive(AssociatedData.LastChange < 0);
    }
}
