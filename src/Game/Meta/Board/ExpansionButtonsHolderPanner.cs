namespace CornerOffice.Meta;

/// <summary>Moves the board so that the cards under the cursors can be seen, or as the player drags it.</summary>
public sealed class ExpansionButtonsHolderPanner : SingletonBehaviour<ExpansionButtonsHolderPanner>, IDragHandler
{
    /// <summary>
    /// The position of the board is that of the cards under the cursors, multiplied by this. The content sets it to -1, because the board
    /// has to move the other way.
    /// </summary>
    [Authored] private float _scaleM = 1;

    /// <summary>Canvas units per second.</summary>
    [Authored] private float _speed = 1;
    [Authored] private float _maxX = 100;
    [Authored] private float _maxY;

    /// <summary>How far one notch of the mouse wheel moves the board.</summary>
    [Authored] private float _wheelStep = 120;

    /// <summary>The lowest position to which the wheel or dragging can move the board.</summary>
    [Authored] private float _wheelMinY;

    private Transform? _lockedPanTransform;
    private Vector2 _target;

    protected override void OnBegin() => _target = ((RectTransform)Transform).AnchoredPosition;

    protected override void OnFrame()
    {
        if (_lockedPanTransform != null) _target = _lockedPanTransform.LocalPosition * _scaleM;
        else if (Input.Wheel != 0) Scroll(-Input.Wheel * _wheelStep);
        else FollowCursors();
        _target = new(Math.Clamp(_target.X, -_maxX, _maxX), MathF.Min(_target.Y, _maxY));

        var holder = (RectTransform)Transform;
        var step = _lockedPanTransform != null ? float.MaxValue : _speed * Time.Delta;
        var now = holder.AnchoredPosition;
        holder.AnchoredPosition = new(Mathf.MoveTowards(now.X, _target.X, step), Mathf.MoveTowards(now.Y, _target.Y, step));
    }

    /// <summary>Makes the board show this object at once, and keep showing it. Null ends this.</summary>
    public void SetLockedPanTransform(Transform? t) => _lockedPanTransform = t;

    void IDragHandler.OnDrag(PointerEvent pointer) => Scroll(pointer.Delta.Y / Transform.LossyScale.Y);

    private void Scroll(float upward) => _target = _target.WithY(MathF.Max(_target.Y + upward, _wheelMinY));

    /// <summary>
    /// Moves the board to the card of the player who pressed something last. Cards of other players are shown as well if there is room for
    /// them. If no cursor is on the board, it doesn't move.
    /// </summary>
    private void FollowCursors()
    {
        if (FindLastActive() is not { } active || CardOf(active) is not { } card) return;
        // With a mouse, the board follows only the wheel and dragging. If it followed the cursor, the cards would slide away from under the
        // pointer. That doesn't matter while the game buys a card for the players, because they can't use the board then.
        if (active.Input.LastInputWasPointer && card.IsInteractable) return;

        Vector2 min = card.Transform.LocalPosition, max = min;
        var room = ((RectTransform)Transform.Parent!).Rect.Height - card.RectTransform.Rect.Height;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (CardOf(player)?.Transform.LocalPosition is not { } place) continue;
            var (newMin, newMax) = (Vector2.Min(min, place), Vector2.Max(max, place));
            if (newMax.Y - newMin.Y <= room) (min, max) = (newMin, newMax);
        }
        _target = (min + max) * (_scaleM / 2);
    }

    /// <summary>Returns the player who pressed something last, of those with a cursor on the board, or null.</summary>
    private Player? FindLastActive()
    {
        Player? last = null;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (CardOf(player) == null) continue;
            if (last is null || player.Input.ControlSet.LastInputAt > last.Input.ControlSet.LastInputAt) last = player;
        }
        return last;
    }

    /// <summary>Returns the card under the player's cursor, or null if the cursor isn't on the board.</summary>
    private Selectable? CardOf(Player player) =>
        player.UIController.CurrentSelection is { } selection && selection.Transform.Parent == Transform ? selection : null;
}
