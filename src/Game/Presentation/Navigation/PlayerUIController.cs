namespace CornerOffice.Presentation;

/// <summary>One player's cursor in menus: it moves with that player's directions and clicks with that player's submit.</summary>
public sealed class PlayerUIController : Behaviour
{
    private const int MostStepsDown = 10;

    /// <summary>How many cursors rest on each control.</summary>
    [PerRun] private static readonly Dictionary<Selectable, int> _selectionCount = new(ReferenceEqualityComparer.Instance);

    private readonly SkippedPresses _skippedPresses = new();
    private Player _associatedPlayer = null!;
    private Selectable? _currentSelection;
    private PlayerCursorObject? _playerCursor;
    private Transform? _onlyAllowContainer;
    private bool _selectionFrozen;
    private int _focusFrame;

    /// <summary>The player whose cursor pressed a control last. A press without a cursor is the main player's.</summary>
    [PerRun] public static Player? LastPresser { get => field.OrNull() ?? PlayerManager.Main; private set; }

    public Player AssociatedPlayer => _associatedPlayer;
    public Selectable? CurrentSelection => _currentSelection.OrNull();

    /// <summary>It ignores its player, and requests to focus.</summary>
    public bool Disabled { get; private set; }

    /// <summary>Presses are still refused, so those that lead away should be too.</summary>
    public static bool IsAnybodyKeptWaiting => PlayerManager.AllPlayers.Exists(static player => player.UIController.IsKeptWaiting);

    public bool IsKeptWaiting => _skippedPresses.IsWaiting;

    private bool TakesInput =>
        _playerCursor != null && _currentSelection != null && _currentSelection.GameObject.ActiveInHierarchy
        && !_selectionFrozen && !Disabled;

    /// <summary>A hit is a press as well, and so is Use: the fight may just have ended, or a door have been opened.</summary>
    private bool IsPressing => _associatedPlayer.Input is var input
        && (input.PressSubmitForUI() || input.PressPrimary() || input.PressUseForUI() || input.PressPauseOrBackForUI());

    protected override void OnFrame()
    {
        // A cursor that has left with its scene would keep that scene in memory.
        _playerCursor = _playerCursor.OrNull();
        _onlyAllowContainer = _onlyAllowContainer.OrNull();
        if (_currentSelection == null) Leave();
        if (IsPressing) _skippedPresses.NotePress();
        if (_currentSelection == null && (IsPressing || _associatedPlayer.Input.HoldingAnyDirection())) _skippedPresses.NotePressInVain();

        // The press that brought a menu up is not the answer to it. A name is typed, and its page says itself when to wait.
        if (!TakesInput || Time.Frame == _focusFrame || _currentSelection is TextField) return;
        var isSkipping = SkipsPresses();
        if (FindWantedNeighbour(_currentSelection!) is { } neighbour) MoveTo(neighbour);
        else if (!isSkipping && IsClicking(_currentSelection!)) Submit(_currentSelection!);
    }

    protected override void OnDestroy() => DeleteCurrentCursor();

    public static void DeleteAllPlayerCursors()
    {
        foreach (var player in PlayerManager.AllPlayers) player.UIController.DeleteCurrentCursor();
    }

    /// <summary>Something new has come up: a press counts only once it can have been meant for that.</summary>
    /// <param name="stake">What a press could do that was not.</param>
    /// <param name="caller">Asked for the page, and waits for nothing.</param>
    public static void HoldBackPresses(Stake stake, Player? caller = null)
    {
        // The keys of a fight are no hammering, and one reader's keys keep nobody else waiting.
        var isHammering = stake.IsSeenByMoving && RecentKeys.AreHammered;
        foreach (var player in PlayerManager.AllPlayers)
            if (player != caller) player.UIController._skippedPresses.Begin(stake, isHammering);
    }

    /// <summary>A page that goes on for all at anybody's press. The first to press takes it from nobody who still reads.</summary>
    /// <param name="isChoice">The press decides something for good, which a player alone is kept from as well.</param>
    public static void AllPlayersRead(Selectable? wayOn, Transform? onlyAllowContainer = null, bool isChoice = false)
    {
        AllPlayersFocus(wayOn, onlyAllowContainer);
        var stake = isChoice ? Stake.Choice : Stake.Page;
        if (PlayerManager.PlayerCount > 1) HoldBackPresses(stake.ForAll);
        else if (isChoice) HoldBackPresses(stake);
    }

    /// <summary>
    /// Takes all cursors away, for something that comes up over the page and is for all: also for those whom a story has left out. The
    /// answer brings each back to where it was, and none to a player who had none.
    /// </summary>
    public static Action PutCursorsAway()
    {
        var returns = PlayerManager.AllPlayers.ConvertAll(static player => player.UIController.PutCursorAway());
        return () => returns.ForEach(static bringBack => bringBack());
    }

    public static void AllPlayersFocus(Selectable? target, Transform? onlyAllowContainer = null)
    {
        foreach (var player in PlayerManager.AllPlayers) player.UIController.SetFocus(target, onlyAllowContainer);
    }

    /// <summary>Puts every cursor on the first active control at or below a panel.</summary>
    public static void AllPlayersFocusFirstIn(Component panel) => AllPlayersFocus(panel.GetComponentInChildren<Selectable>());

    /// <summary>A control is listed once for each cursor on it.</summary>
    public static List<Selectable> GetAllSelectedItems() =>
        [.. PlayerManager.AllPlayers.Select(static player => player.UIController.CurrentSelection).OfType<Selectable>()];

    public static Selectable? GetPlayerFocus() =>
        PlayerManager.AllPlayers.Find(static player => player.UIController.CurrentSelection != null)?.UIController.CurrentSelection;

    /// <summary>Leaves everything as it is when all who live are away: somebody must be left to choose.</summary>
    public static void DisableDeadPlayers()
    {
        if (!PlayerManager.AllPlayers.Exists(static player => player is { HasLivingHero: true, IsAway: false })) return;
        foreach (var player in PlayerManager.AllPlayers)
            if (!player.HasLivingHero) player.UIController.SetDisabled(true);
    }

    public static Player? GetFirstPlayerNotDisabled() => PlayerManager.AllPlayers.Find(static player => !player.UIController.Disabled);

    public void SetAssociatedPlayer(Player player) => _associatedPlayer = player;
    public void SetDisabled(bool setDisabled) => Disabled = setDisabled;
    public void FreezeSelection() => _selectionFrozen = true;
    public void UnFreezeSelection() => _selectionFrozen = false;

    /// <summary>Gives the player a fresh cursor. With a container, it reaches only that container's children.</summary>
    public void SetFocus(Selectable? objectToSelect, Transform? onlyAllowContainer = null)
    {
        if (Disabled || objectToSelect == null || objectToSelect == _currentSelection) return;
        DismissCursor();
        _onlyAllowContainer = onlyAllowContainer;
        _focusFrame = Time.Frame;
        Select(objectToSelect);
    }

    /// <summary>The press that was just made has only asked for something. The next one gets it, after a pause.</summary>
    public void AwaitConfirmation() => _skippedPresses.BeginAfterQuestion();

    /// <summary>Somebody else has taken what the cursor was on: what was still meant for that chooses nothing else.</summary>
    public void GiveWayTo(Selectable? next)
    {
        _skippedPresses.BeginAtNewPlace(Stake.Choice);
        SetFocus(next);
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

    /// <summary>The control loses its highlight, but its cursor handler hears nothing.</summary>
    public void DeleteCurrentCursor()
    {
        DismissCursor();
        Leave();
    }

    private Action PutCursorAway()
    {
        var (place, container, isFrozen, isDisabled) = (CurrentSelection, _onlyAllowContainer, _selectionFrozen, Disabled);
        DeleteCurrentCursor();
        Disabled = false;
        return () =>
        {
            // The player may have left, or the menu.
            if (this != null && place != null) BringBackTo(place, container.OrNull(), isFrozen);
            Disabled = isDisabled;
        };
    }

    private void BringBackTo(Selectable place, Transform? container, bool isFrozen)
    {
        if (LastPresser != _associatedPlayer) _skippedPresses.BeginAtNewPlace(Stake.Page);
        SetFocus(place, container);
        _selectionFrozen = isFrozen;
    }

    /// <summary>The player's mouse is on a control: the cursor follows it wherever the keys could have led it.</summary>
    public void PointAt(Selectable control)
    {
        var hasSelection = CurrentSelection != null;
        if (!control.IsInteractable || (hasSelection && (_selectionFrozen || !IsAllowed(control)))) return;
        SetFocus(control, hasSelection ? _onlyAllowContainer : null);
    }

    public void ClickAt(Selectable control)
    {
        PointAt(control);
        if (TakesInput && _currentSelection == control) Submit(control);
    }

    private bool IsAllowed(Selectable control) => _onlyAllowContainer == null || control.Transform.Parent == _onlyAllowContainer;

    /// <summary>Of several directions pressed at once, the later one counts.</summary>
    private Selectable? FindWantedNeighbour(Selectable from)
    {
        var input = _associatedPlayer.Input;
        if (input.PressRightForUI()) return from.Neighbour(MoveDirection.Right);
        if (input.PressLeftForUI()) return from.Neighbour(MoveDirection.Left);
        if (input.PressDownForUI()) return from.Neighbour(MoveDirection.Down);
        return input.PressUpForUI() ? from.Neighbour(MoveDirection.Up) : null;
    }

    private void MoveTo(Selectable neighbour)
    {
        if (_skippedPresses.SkipsMove())
        {
            _associatedPlayer.Input.StopRepeatingDirections();
            return;
        }
        _skippedPresses.EndWithMove();
        Select(neighbour);
    }

    private bool IsClicking(Selectable control) => _associatedPlayer.Input.PressSubmitForUI()
        || (_associatedPlayer.Input.PressUseForUI() && control.GetComponent<IMultiplePlayerCursorHandler>() is { IsClickedWithUse: true });

    private bool SkipsPresses()
    {
        var isSkipping = _skippedPresses.SkipsPress(IsPressing);
        _playerCursor!.ShowPatience(_skippedPresses.PauseProgress, _skippedPresses.HasRefused);
        return isSkipping;
    }

    private void Submit(Selectable control)
    {
        LastPresser = _associatedPlayer;
        if (control.GetComponent<IMultiplePlayerCursorHandler>() is { } handler) handler.OnClick(_associatedPlayer);
        else if (control.IsInteractable)
            EventSystem.Tell<IPointerClickHandler>(control.GameObject, static (listener, pointer) => listener.OnPointerClick(pointer));
    }

    private static Selectable? SkipThoseWithoutCursor(Selectable? target)
    {
        for (var steps = 0; target != null && steps <= MostStepsDown; steps++, target = target.Neighbour(MoveDirection.Down))
            if (target.Tag != Tags.NoCursor) return target;
        return null;
    }

    /// <summary>Takes this cursor's count off its control; answers the control when no cursor is left on it.</summary>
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
