namespace CornerOffice.Moves;

/// <summary>The move bar. It creates a card for every slot in the players' move lists, and raises the rows for the upgrade menu.</summary>
public sealed class MoveUIManager : PerPlayerHud<MoveUIManager>
{
    private const float SpecialMargin = 20;
    private const float PunchSeconds = 0.15f;

    /// <summary>Whether cards are small during play, and grow while they are selected or show the current move.</summary>
    public bool scaleMoveIcons = true;

    /// <summary>
    /// Holds the meter of the special ability, which all players share. It is in the lower right corner, or between the players' seats if
    /// <see cref="HudSeats.HasSpecialBetween"/> is true.
    /// </summary>
    public RectTransform specialMoveHolder = null!;
    public CanvasGroup allMoveHoldersGroup = null!;
    public Transform passiveListParentTransform = null!;

    [Authored, Template] private MoveUI _moveSetCardPrefab = null!;
    [Authored, Template] private PassiveUI _emptyPassivePrefab = null!;

    private readonly List<MoveListUIHolder> _availableMoveListUIs = [];

    private IEnumerable<MoveListUIHolder> ActiveRows => _availableMoveListUIs.Where(static row => row.GameObject.ActiveInHierarchy);

    protected override void OnCreate()
    {
        _availableMoveListUIs.AddRange(GetComponentsInChildren<MoveListUIHolder>(includeInactive: true));
        base.OnCreate();
    }

    protected override void OnLateFrame()
    {
        var isBetween = HudSeats.HasSpecialBetween;
        var anchor = new Vector2(isBetween ? HudSeats.FindSpecialPlace(((RectTransform)specialMoveHolder.Parent!).Width) : 1, 0);
        var x = isBetween ? specialMoveHolder.Width / 2 : -SpecialMargin;
        if (specialMoveHolder.AnchorMin != anchor) specialMoveHolder.AnchorMin = specialMoveHolder.AnchorMax = anchor;
        if (specialMoveHolder.AnchoredPosition.X != x) specialMoveHolder.AnchoredPosition = new(x, SpecialMargin);
    }

    public override void AdjustForPlayers()
    {
        foreach (var row in _availableMoveListUIs) row.SetupFromConfig();
    }

    /// <summary>
    /// Hides the list of passives, even if <paramref name="shouldShow"/> is true, because players never see this list at any HUD setting.
    /// </summary>
    public void ShowPassiveList(bool shouldShow) => passiveListParentTransform.GameObject.SetActive(false);

    public MoveListUIHolder? GetMoveListHolder(Player player, MoveListObject? moveList) =>
        RowsOf(player).FirstOrDefault(row => row.AssociatedMoveList == moveList);

    public void AddMoveListToMoveListUI(MoveListObject moveList, Player player, bool startWithMoveUIPaused, bool isSecondaryMove)
    {
        foreach (var move in moveList.Moves) AddMoveToMoveListUI(move, player, startWithMoveUIPaused, isSecondaryMove);
    }

    /// <summary>Adds a card for a slot, if the HUD has a row for it.</summary>
    public void AddMoveToMoveListUI(MoveObject moveToAdd, Player player, bool startWithMoveUIPaused, bool isSecondaryMove)
    {
        if (GetMoveListHolder(player, moveToAdd.MoveList) is not { } row) return;
        var card = Instantiate(_moveSetCardPrefab, row.UIListParent.Transform);
        card.shouldScaleOnSelect = scaleMoveIcons;
        card.AssignMoveList(moveToAdd.MoveList, player, isSecondaryMove);
        card.Show(moveToAdd);
        if (scaleMoveIcons) Tween.PunchScale(card.Transform, new(1.25f, 1.25f, 0), PunchSeconds).InRealTime();
        if (startWithMoveUIPaused || IsSilenced(moveToAdd)) card.PauseCooldown();
        if (moveToAdd.ActivePassive is { isPassive: true }) card.Transform.SetParent(passiveListParentTransform, keepWorldPose: false);
        row.AddMoveUI(card);
    }

    public void AddPassiveUI(PassiveData passive) => Instantiate(_emptyPassivePrefab, passiveListParentTransform).SetUp(passive);

    /// <summary>Creates a player's cards again, and lowers the rows.</summary>
    public void ResetSinglePlayersMoveListUI(Player player, bool startWithMoveUIPaused)
    {
        foreach (var row in RowsOf(player))
        {
            row.ClearAllUI();
            if (row.AssociatedMoveList is not { } moves) continue;
            AddMoveListToMoveListUI(moves, player, startWithMoveUIPaused, row.moveListType == EMoveListUIType.SecondaryMoveList);
            row.MoveDown(scaleMoveIcons);
        }
    }

    /// <summary>Raises the rows for a choice. They are shown at every HUD setting.</summary>
    public void MoveAllUIUp(float yPos)
    {
        UISoundHolder.Current.PlayUIAppearSound();
        allMoveHoldersGroup.Alpha = 1;
        foreach (var row in ActiveRows) row.MoveUp(yPos);
    }

    public void MoveAllUIUpForPlacement(float yPos, int playerNumber, RectTransform? moveUIPlacement)
    {
        UISoundHolder.Current.PlayUIAppearSound();
        allMoveHoldersGroup.Alpha = 1;
        foreach (var row in _availableMoveListUIs)
            if (row.AssociatedPlayer != null && row.playerNumber == playerNumber) row.MoveUpForPlacement(yPos, moveUIPlacement);
    }

    public void MoveDown(Player player)
    {
        foreach (var row in RowsOf(player)) row.MoveDown(scaleMoveIcons);
        if (!_availableMoveListUIs.Exists(static row => row.IsMovedUp)) allMoveHoldersGroup.Alpha = HideUI.ShowingMoves ? 1 : 0;
    }

    /// <summary>Hides the X on every card. The X marks a move that can't be played.</summary>
    public void RemoveAllXs()
    {
        foreach (var row in ActiveRows) row.RemoveX();
    }

    public void SetAllSelectableMoves()
    {
        foreach (var row in ActiveRows) row.SetSelectableMove();
    }

    public void SwitchOffAllMoves()
    {
        foreach (var row in ActiveRows) row.SwitchOffMoves();
    }

    public void SetMoveUIFaded(Player player, bool shouldFade)
    {
        foreach (var row in RowsOf(player)) row.SetFaded(shouldFade);
    }

    /// <summary>
    /// Puts a player's cursor on their first card that can mutate, or else on their first card, and keeps it in that row.
    /// </summary>
    public MoveUI? SetPlayerCursorFocusToFirstOption(Player player)
    {
        if (RowsOf(player).FirstOrDefault() is not { MoveUIList: [var first, ..] } row) return null;
        var option = row.MoveUIList.FirstOrDefault(static card => card.CanMutate) ?? first;
        player.UIController.SetFocus(option.Selectable, row.UIListParent.Transform);
        return option;
    }

    private static bool IsSilenced(MoveObject move) =>
        move.ActivePassive is not null && ActivePassiveManager.HasInstance && ActivePassiveManager.Instance.HeroCurrentlySilenced;

    private IEnumerable<MoveListUIHolder> RowsOf(Player player) => _availableMoveListUIs.Where(row => row.AssociatedPlayer == player);
}
