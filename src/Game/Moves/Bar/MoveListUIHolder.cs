namespace CornerOffice.Moves;

public enum EMoveListUIType
{
    PrimaryMoveList = 0,
    ActivePassiveMoveList = 1,
    SecondaryMoveList = 2,
}

/// <summary>
/// A row of cards for one list of a player's moves. It is small and at the bottom during play, and large and raised for a choice.
/// </summary>
public sealed class MoveListUIHolder : UIComponent
{
    private const float FadedAlpha = 0.3f;
    private const float MoveSeconds = 0.25f;
    private const float LiftedSpacing = 10;

    private static readonly Vector2 _liftedCell = new(100, 100);
    private static readonly Vector2 _loweredCell = new(50, 50);

    public CanvasGroup fadeGroup = null!;
    public int playerNumber;
    public EMoveListUIType moveListType;
    public Grid UIListParent = null!;

    /// <summary>The background, which is the only child of the grid that is not a card.</summary>
    public GameObject listBackground = null!;

    private readonly List<MoveUI> _moveUIList = [];
    private IEnumerator? _fadeRoutine;
    private Tween? _movement;

    public Player? AssociatedPlayer { get => field.OrNull(); private set; }

    /// <summary>
    /// The move list that the row shows. It is read each time, because a player who joins late has a row before they have lists.
    /// </summary>
    public MoveListObject? AssociatedMoveList => moveListType switch
    {
        EMoveListUIType.PrimaryMoveList => AssociatedPlayer?.Abilities.PrimaryMoveList,
        EMoveListUIType.SecondaryMoveList => AssociatedPlayer?.Abilities.SecondaryMoveList,
        _ => AssociatedPlayer?.Abilities.ActivePassiveMoveList,
    };

    public IReadOnlyList<MoveUI> MoveUIList => _moveUIList;
    public bool IsMovedUp { get; private set; }

    public void SetupFromConfig()
    {
        var player = PlayerManager.GetPlayer(playerNumber);
        if (player != AssociatedPlayer)
        {
            // The cards of a player who has left must not stay for the next player with that number.
            ClearAllUI();
            StopRoutine(_fadeRoutine);
            fadeGroup.Alpha = 1;
            Lower();
        }
        AssociatedPlayer = player;
        var isUsed = moveListType != EMoveListUIType.SecondaryMoveList || LevelManager.Level is { hasSecondaryMoveButton: true };
        GameObject.SetActive(player != null && isUsed);
    }

    /// <summary>Adds a card. If its slot is in the middle of the list, the later cards move on.</summary>
    public void AddMoveUI(MoveUI moveUIToAdd)
    {
        _moveUIList.Add(moveUIToAdd);
        // The card of a passive ability isn't in this grid but in the list of passives, so it needs no background.
        if (moveUIToAdd.Transform.Parent == UIListParent.Transform) listBackground.SetActive(true);
        foreach (var move in moveUIToAdd.MoveList.Moves)
        {
            if (move.MoveUI is not { } card || !_moveUIList.Contains(card)) continue;
            card.moveIndex = move.Index;
            card.Transform.SiblingIndex = card.Transform.Parent!.ChildCount - 1;
        }
    }

    public void ClearAllUI()
    {
        // Destroyed objects exist until the end of the frame, and would take the place of the new cards.
        foreach (var card in _moveUIList) card.GameObject.SetActive(false);
        foreach (var card in _moveUIList) Destroy(card.GameObject);
        foreach (var child in UIListParent.Transform.Children)
            if (child.GameObject != listBackground) Destroy(child.GameObject);
        _moveUIList.Clear();
        listBackground.SetActive(false);
    }

    public void MoveUp(float yPos)
    {
        Lift(yPos);
        foreach (var card in _moveUIList) card.bounce.SetTargetScale(1);
    }

    public void MoveUpForPlacement(float yPos, RectTransform? moveUIPlacement)
    {
        Lift(yPos);
        if (moveUIPlacement != null) moveUIPlacement.SizeDelta = _liftedCell;
    }

    public void MoveDown(bool scaleMoveIcons)
    {
        SetFaded(AssociatedPlayer is not { HasLivingHero: true });
        Lower(scaleMoveIcons);
        foreach (var card in _moveUIList) card.HideAmmoBar(hideBar: false);
    }

    public void SetFaded(bool shouldFade)
    {
        var alpha = shouldFade ? FadedAlpha : 1;
        if (GameObject.ActiveInHierarchy) StartRoutine(RoutineUtils.Assign(this, ref _fadeRoutine, MiscUtils.Fade(fadeGroup, alpha)));
        else fadeGroup.Alpha = alpha;
    }

    public void RemoveX()
    {
        foreach (var card in _moveUIList) card.unavailableX.SetActive(false);
    }

    public void SetSelectableMove()
    {
        foreach (var card in _moveUIList) card.SetSelectableMove();
    }

    public void SwitchOffMoves()
    {
        foreach (var card in _moveUIList) card.SwitchOff();
    }

    private void Lift(float yPos)
    {
        SetFaded(shouldFade: false);
        IsMovedUp = fadeGroup.BlocksPointer = true;
        SlideTo(yPos);
        UIListParent.CellSize = _liftedCell;
        UIListParent.Spacing = LiftedSpacing;
        foreach (var card in _moveUIList)
        {
            card.Transform.LocalScale = Vector3.One;
            card.moveImage.Material = null;
            card.HideAmmoBar(hideBar: true);
        }
    }

    private void Lower(bool shrinksCards = true)
    {
        IsMovedUp = fadeGroup.BlocksPointer = false;
        SlideTo(0);
        if (shrinksCards) UIListParent.CellSize = _loweredCell;
    }

    /// <summary>Moves the row in real time, so that it is as quick as usual while the promotion menu slows the game down.</summary>
    private void SlideTo(float y)
    {
        _movement?.Stop();
        _movement = Tween.Move(UIListParent.RectTransform, new(0, y), MoveSeconds).InRealTime();
    }
}
