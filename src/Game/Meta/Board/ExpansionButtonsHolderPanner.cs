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
        // With a mouse, the board follows only the wheel and dragging. If it followed the cursors, the cards would slide away from under
        // the pointer.
        if (_lockedPanTransform != null) _target = _lockedPanTransform.LocalPosition * _scaleM;
        else if (Input.Wheel != 0) Scroll(-Input.Wheel * _wheelStep);
        else if (PlayerInput.GetLastActivePlayer() is not { Input.LastInputWasPointer: true }) FollowCursors();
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

    /// <summary>Moves the board so that the cards under the cursors can be seen. If no cursor is on the board, it doesn't move.</summary>
    private void FollowCursors()
    {
        var sum = Vector3.Zero;
        var cursors = 0;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player.UIController.CurrentSelection is not { } selection || selection.Transform.Parent != Transform) continue;
            sum += selection.Transform.LocalPosition;
            cursors++;
        }
        if (cursors > 0) _target = sum * (_scaleM / cursors);
    }
}
