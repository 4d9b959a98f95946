namespace CornerOffice.Presentation;

/// <summary>One player's cursor in menus. The player's directions move it, and the player's submit button clicks.</summary>
public sealed partial class PlayerUIController : Behaviour
{
    private const int MaxStepsDown = 10;

    /// <summary>The number of cursors on each control.</summary>
    [PerRun] private static readonly Dictionary<Selectable, int> _selectionCount = new(ReferenceEqualityComparer.Instance);

    private PressGuard _guard = new();
    private Player _associatedPlayer = null!;
    private Selectable? _currentSelection;
    private PlayerCursorObject? _playerCursor;
    private Transform? _onlyAllowContainer;
    private bool _selectionFrozen;
    private int _focusFrame;

    /// <summary>The player whose cursor last pressed a control, or the main player if there is none.</summary>
    [PerRun] public static Player? LastPresser { get => field.OrNull() ?? PlayerManager.Main; private set; }

    public Player AssociatedPlayer => _associatedPlayer;
    public Selectable? CurrentSelection => _currentSelection.OrNull();

    /// <summary>
    /// Whether the page reacts to the player's presses. At first it doesn't (see <see cref="PressGuard"/>), and keys that lead back must be
    /// ignored, too.
    /// </summary>
    public bool IsHeard => _guard.IsListening;

    private bool TakesInput =>
        _playerCursor != null && _currentSelection != null && _currentSelection.GameObject.ActiveInHierarchy
        && !_selectionFrozen && !Disabled;

    /// <summary>
    /// Whether the player presses any button that could click or close a menu. Attack and Use are included, because the player may still be
    /// pressing them from a fight or from opening a door.
    /// </summary>
    private bool IsPressing => _associatedPlayer.Input is var input
        && (input.PressSubmitForUI() || input.PressPrimary() || input.PressUseForUI() || input.PressPauseOrBackForUI());

    protected override void OnFrame()
    {
        // A cursor that was destroyed with its scene would keep that scene in memory.
        _playerCursor = _playerCursor.OrNull();
        _onlyAllowContainer = _onlyAllowContainer.OrNull();
        FollowPage();
        if (_currentSelection == null) Leave();
        _guard.Update(IsPressing, _associatedPlayer.Input.HoldingAnyDirectionForUI());

        // The press that opened a menu must not move the cursor in it. While a player types a name, the page with the text field reads the
        // presses.
        if (!TakesInput || Time.Frame == _focusFrame || _currentSelection is TextField) return;
        if (FindWantedNeighbour(_currentSelection!) is { } neighbour) Select(neighbour);
        else if (IsHeard && IsClicking(_currentSelection!)) Submit(_currentSelection!);
    }

    protected override void OnDestroy() => DeleteCurrentCursor();

    public static void AllPlayersFocus(Selectable? target, Transform? onlyAllowContainer = null)
    {
        foreach (var player in PlayerManager.AllPlayers) player.UIController.SetFocus(target, onlyAllowContainer);
    }

    /// <summary>Puts every cursor on the first active control in a panel, or on the panel itself if it is a control.</summary>
    public static void AllPlayersFocusFirstIn(Component panel) => AllPlayersFocus(panel.GetComponentInChildren<Selectable>());

    /// <summary>Returns the controls on which there are cursors. A control is listed once for each of its cursors.</summary>
    public static List<Selectable> GetAllSelectedItems() =>
        [.. PlayerManager.AllPlayers.Select(static player => player.UIController.CurrentSelection).OfType<Selectable>()];

    /// <summary>Returns the control of the first player who has a cursor on one, or null.</summary>
    public static Selectable? GetPlayerFocus() =>
        PlayerManager.AllPlayers.Find(static player => player.UIController.CurrentSelection != null)?.UIController.CurrentSelection;

    /// <summary>Disables the cursors of players without a living hero. If nobody has one, nothing changes.</summary>
    public static void DisableDeadPlayers()
    {
        if (!PlayerManager.AnyPlayersAlive()) return;
        foreach (var player in PlayerManager.AllPlayers)
            if (!player.HasLivingHero) player.UIController.SetDisabled(true);
    }

    public static Player? GetFirstPlayerNotDisabled() => PlayerManager.AllPlayers.Find(static player => !player.UIController.Disabled);

    public void SetAssociatedPlayer(Player player) => _associatedPlayer = player;
    public void FreezeSelection() => _selectionFrozen = true;
    public void UnFreezeSelection() => _selectionFrozen = false;

    /// <summary>
    /// Gives the player a new cursor on a control. If a container is given, the cursor can only reach its direct children. If the
    /// control's page is covered by another, or the player can't use it, the cursor appears as soon as that has changed. The player may not
    /// have expected the cursor there, so presses are ignored at first (see <see cref="PressGuard"/>).
    /// </summary>
    public void SetFocus(Selectable? objectToSelect, Transform? onlyAllowContainer = null)
    {
        if (objectToSelect == null || objectToSelect == _currentSelection) return;
        var page = Page.Of(objectToSelect);
        if (Disabled || page != Page.Top)
        {
            Keep(new(page, objectToSelect, onlyAllowContainer, IsFrozen: false));
            return;
        }
        _guard = new();
        ReplaceCursor(objectToSelect, onlyAllowContainer);
    }

    public void Select(Selectable? target)
    {
        _selectionFrozen = false;
        target = SkipThoseWithoutCursor(target);
        if (target == null || !IsAllowed(target)) return;

        if (Leave() is { } left) left.GetComponent<IMultiplePlayerCursorHandler>()?.OnDeselect(_associatedPlayer);
        _currentSelection = target;
        var handler = target.GetComponent<IMultiplePlayerCursorHandler>();
        if (_playerCursor == null) CreateCursor();
        _playerCursor!.MoveToParent(handler?.RectToFill().OrNull() ?? target.Transform);
        _selectionCount[target] = _selectionCount.GetValueOrDefault(target) + 1;
        EventSystem.Tell<ISelectHandler>(target.GameObject, static (listener, _) => listener.OnSelect());
        handler?.OnSelect(_associatedPlayer);
    }

    /// <summary>
    /// Removes the cursor. Its control is no longer highlighted, unless another cursor is on it. The control's cursor handler is not
    /// called.
    /// </summary>
    public void DeleteCurrentCursor()
    {
        DismissCursor();
        Leave();
    }

    /// <summary>
    /// Moves the cursor to a control at which the player points, if the keys could move it there, too. A player without a cursor gets
    /// one.
    /// </summary>
    public void PointAt(Selectable control)
    {
        var hasSelection = CurrentSelection != null;
        if (Disabled || !control.IsInteractable || Page.Of(control) != Page.Top) return;
        if (hasSelection && (_selectionFrozen || !IsAllowed(control))) return;
        if (control != _currentSelection) ReplaceCursor(control, hasSelection ? _onlyAllowContainer : null);
    }

    /// <summary>Clicks a control with the cursor, even while the player's button presses are ignored.</summary>
    public void ClickAt(Selectable control)
    {
        PointAt(control);
        if (TakesInput && _currentSelection == control) Submit(control);
    }

    private void ReplaceCursor(Selectable target, Transform? onlyAllowContainer)
    {
        DismissCursor();
        _onlyAllowContainer = onlyAllowContainer;
        _focusFrame = Time.Frame;
        Select(target);
    }

    private bool IsAllowed(Selectable control) => _onlyAllowContainer == null || control.Transform.Parent == _onlyAllowContainer;

    /// <summary>
    /// Returns the control to which the player wants to move, or null. If several directions are pressed at once, only one counts.
    /// </summary>
    private Selectable? FindWantedNeighbour(Selectable from)
    {
        var input = _associatedPlayer.Input;
        if (input.PressRightForUI()) return from.Neighbour(MoveDirection.Right);
        if (input.PressLeftForUI()) return from.Neighbour(MoveDirection.Left);
        if (input.PressDownForUI()) return from.Neighbour(MoveDirection.Down);
        return input.PressUpForUI() ? from.Neighbour(MoveDirection.Up) : null;
    }

    private bool IsClicking(Selectable control) => _associatedPlayer.Input.PressSubmitForUI()
        || (_associatedPlayer.Input.PressUseForUI() && control.GetComponent<IMultiplePlayerCursorHandler>() is { IsClickedWithUse: true });

    private void Submit(Selectable control)
    {
        LastPresser = _associatedPlayer;
        if (control.GetComponent<IMultiplePlayerCursorHandler>() is { } handler) handler.OnClick(_associatedPlayer);
        else if (control.IsInteractable)
            EventSystem.Tell<IPointerClickHandler>(control.GameObject, static (listener, pointer) => listener.OnPointerClick(pointer));
    }

    private static Selectable? SkipThoseWithoutCursor(Selectable? target)
    {
        for (var steps = 0; target != null && steps <= MaxStepsDown; steps++, target = target.Neighbour(MoveDirection.Down))
            if (target.Tag != Tags.NoCursor) return target;
        return null;
    }

    /// <summary>Removes the cursor from its control. Returns the control, or null if there are still other cursors on it.</summary>
    private Selectable? Leave()
    {
        if (_currentSelection is not { } control) return null;
        _currentSelection = null;
        if (_selectionCount.Remove(control, out var count) && count > 1)
        {
            _selectionCount[control] = count - 1;
            return null;
        }
        if (control == null) return null;
        EventSystem.Tell<IDeselectHandler>(control.GameObject, static (listener, _) => listener.OnDeselect());
        return control;
    }

    private void CreateCursor()
    {
        _playerCursor = Instantiate(GameSettings.UISettings.PlayerCursorPrefab);
        _playerCursor.Setup(this);
        _associatedPlayer.Input.StopRepeatingDirections();
    }

    private void DismissCursor()
    {
        if (_playerCursor != null) _playerCursor.Dismiss();
        _playerCursor = null;
    }
}
