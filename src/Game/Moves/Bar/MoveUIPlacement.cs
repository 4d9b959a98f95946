namespace CornerOffice.Moves;

/// <summary>
/// A new move for which a player is choosing a place among the cards of their other moves. Meanwhile, the row of cards is higher up on the
/// screen than usual. Keys or the mouse shift the new move along the row. On a touch screen, a tap on a card shifts the new move there, and
/// a tap on the new move places it. The upgrade menu stays open until every new move is placed.
/// </summary>
public sealed class MoveUIPlacement : UIComponent, IPointerClickHandler
{
    /// <summary>The background is the first child of the row.</summary>
    private const int ChildrenBeforeCards = 1;

    /// <summary>The space around the note, in units of the canvas.</summary>
    private const float NoteMargin = 12;

    [PerRun] private static readonly List<MoveUIPlacement> _standing = [];

    // How far the player's rows are raised.
    [Authored] private float _rowHeight = 300;
    [Authored] private float _rowHeightAlone = 500;

    [Authored] private Image _icon = null!;

    /// <summary>What the new move is called and does, and the player's keys.</summary>
    [Authored] private RectTransform _note = null!;

    [Authored] private Text _prompt = null!;
    [Authored] private Text _name = null!;
    [Authored] private EffectSoundBank? _clickSound;

    private CharacterMovementState _moveSet = null!;
    private Player _associatedPlayer = null!;
    private int _indexNumber;

    /// <summary>The last frame whose presses are ignored, because they chose the promotion card or ended a pause.</summary>
    private int _lastDeafFrame;

    /// <summary>Whether any player is still placing a new move.</summary>
    public static bool IsAnyStanding => _standing.Count > 0;

    private PlayerAbilities Loadout => _associatedPlayer.Abilities;

    protected override void OnEnable() => _standing.Add(this);
    protected override void OnDisable() => _standing.Remove(this);

    protected override void OnFrame()
    {
        if (PauseMenu.IsPaused) _lastDeafFrame = Time.Frame + 1;
        if (Time.Frame <= _lastDeafFrame || _associatedPlayer == null) return;
        var input = _associatedPlayer.Input;
        if (input.PressLeftForUI()) DecreaseIndex();
        else if (input.PressRightForUI()) IncreaseIndex();
        else if (input.LastInputWasMouse) ChangePlacesWithHoveredCard();
        var isPlaced = input.PressSubmitForUI() || (input.LastInputWasMouse && Input.WasPressed(MouseControl.LeftButton));
        if (isPlaced || !UpgradeMenuContoller.IsOpen) PlaceMove();
    }

    /// <summary>
    /// Puts the note below the player's cards, in the middle of the player's part of the screen. Below the new move itself, it could cover
    /// another player's note, or a second line of cards.
    /// </summary>
    protected override void OnLateFrame()
    {
        var seat = RequireComponentInParent<MoveBarSeat>().RectTransform;
        var pixelsPerUnit = seat.LossyScale.X;
        var room = Screen.Width * HudSeats.Share - 2 * NoteMargin * pixelsPerUnit;
        var scale = MathF.Min(pixelsPerUnit, room / MathF.Max(1, _note.Width));
        _note.LocalScale = Vector3.One * (scale / Transform.LossyScale.X);
        var cards = (RectTransform)Transform.Parent!;
        _note.Position = new(seat.Position.X, cards.ScreenRect.YMin - NoteMargin * pixelsPerUnit, 0);
    }

    /// <summary>Returns the new move that the player is placing, or null.</summary>
    public static MoveUIPlacement? FindOf(Player player) => _standing.Find(marker => marker._associatedPlayer == player);

    public void SetUpUI(int index, CharacterMovementState move, Player player, bool isOnePlayer)
    {
        _moveSet = move;
        _associatedPlayer = player;
        _lastDeafFrame = Time.Frame;
        _icon.Sprite = move.icon;
        _prompt.Player = player.Input.ControlSet;
        _name.Value = $"{move.LocalisedName}\n{move.DescribeDamage(player)}".TrimEnd();
        RequireComponent<Image>().Color = player.Details.Colors.playerUIColor;
        UpgradeManager.Instance.SwitchOffCardDescription(player.Details.PlayerIndex);
        StandAt(index);
        var height = isOnePlayer ? _rowHeightAlone : _rowHeight;
        MoveUIManager.Instance.MoveAllUIUpForPlacement(height, player.Details.PlayerIndex, RectTransform);
    }

    public void DecreaseIndex() => StandAt(_indexNumber - 1);
    public void IncreaseIndex() => StandAt(_indexNumber + 1);

    /// <summary>Moves the new move to the place of a card.</summary>
    public void TakePlaceOf(MoveUI card) => StandAt(card.moveIndex < _indexNumber ? card.moveIndex : card.moveIndex + 1);

    /// <summary>Adds the move to the list at its place. It is the next one to be played.</summary>
    public void PlaceMove()
    {
        Loadout.PrimaryMoveList?.AddMoveAtIndex(_moveSet, _indexNumber, isTemporary: false);
        Loadout.SetPrimaryIndexTo(_indexNumber);
        GameObject.SetActive(false);
        Destroy(GameObject);
        PassiveManager.Current.CalculateHeroMaxHealth(showDamageNumbers: true);
        PassiveManager.Current.CalculateMaxAmmo(_associatedPlayer.VontelHero);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(_associatedPlayer, startWithMoveUIPaused: false);
        MoveUIManager.Instance.MoveDown(_associatedPlayer);
        _clickSound.Play();
    }

    /// <summary>Places the move when it is tapped. All touches belong to the main player.</summary>
    void IPointerClickHandler.OnPointerClick(PointerEvent pointer)
    {
        if (_associatedPlayer == PlayerManager.Main) PlaceMove();
    }

    private void ChangePlacesWithHoveredCard()
    {
        if (EventSystem.Hovered?.GetComponent<MoveUI>() is { } card && card.AssociatedPlayer == _associatedPlayer) TakePlaceOf(card);
    }

    private void StandAt(int index)
    {
        _indexNumber = Math.Clamp(index, 0, Loadout.PrimaryMoveList?.MovesCount ?? 0);

        // At the end of the list, the new move becomes the last child. The number of moves doesn't tell that place, because cards that were
        // just replaced are still children until the end of the frame.
        var place = ChildrenBeforeCards + _indexNumber;
        if (_indexNumber == Loadout.PrimaryMoveList?.MovesCount) place = Transform.Parent!.ChildCount - 1;
        Transform.SiblingIndex = place;
    }
}
