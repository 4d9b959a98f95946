namespace CornerOffice.Presentation;

/// <summary>Scrolls the <see cref="ScrollView"/> on the same object to the selected item.</summary>
public sealed class ScrollRectFocus : Behaviour
{
    [Authored] private bool _autoFocus = true;

    /// <summary>Whether the item's row in the list decides where to scroll, instead of the item's rectangle.</summary>
    [Authored] private bool _focusByPositionInHeirarchy;

    [Authored] private int _columnCount = 1;

    /// <summary>Whether the view follows the players' cursors instead of the selection of the event system.</summary>
    [Authored] private bool _useMultiplayerCursor;

    [Authored] private float _lerpSpeed = 30;

    private ScrollView _scrollRect = null!;
    private float _targetScrollPosition = 1;
    private GameObject? _lastSelectedObject;

    public bool AutoScrollDisabled { get; private set; }

    private RectTransform Content => _scrollRect.Content;

    protected override void OnCreate() => _scrollRect = RequireComponent<ScrollView>();

    protected override void OnFrame()
    {
        if (AutoScrollDisabled) return;
        // Rows that move by themselves would slide away from under the mouse. With a mouse or a finger, players scroll themselves.
        if (PlayerInput.GetLastActivePlayer() is { Input.LastInputWasPointer: true })
        {
            _targetScrollPosition = _scrollRect.VerticalPosition;
            return;
        }
        if (_autoFocus && Content.GameObject.ActiveInHierarchy) FollowSelection();
        _scrollRect.VerticalPosition = Mathf.Lerp(_scrollRect.VerticalPosition, _targetScrollPosition, Time.RealDelta * _lerpSpeed);
    }

    public void SetAutoScrollDisabled(bool disabled) => AutoScrollDisabled = disabled;

    public void FocusOnObject(GameObject? obj)
    {
        if (obj == null || obj.Transform is not RectTransform item) return;
        _targetScrollPosition = _focusByPositionInHeirarchy ? PositionOfRow(item) : PositionOfRectangle(item);
    }

    private void FollowSelection()
    {
        if (_useMultiplayerCursor)
        {
            // If there are several cursors, the view follows the player who pressed something last.
            if (Content.GetComponentsInChildren<PlayerCursorObject>().MaxBy(static cursor => cursor.LastInputAt) is { } cursor)
                FocusOnObject(MiscUtils.GetParentBeforeTransform(cursor.Transform, Content)?.GameObject);
            return;
        }
        var selected = EventSystem.Selected;
        if (selected != null && selected != _lastSelectedObject && selected.GetComponentInParent<ScrollRectFocus>() == this)
            FocusOnObject(selected);
        _lastSelectedObject = selected;
    }

    private float PositionOfRow(RectTransform item)
    {
        var columns = Math.Max(1, _columnCount);
        var lastRow = (Content.ChildCount - 1) / columns;
        return lastRow == 0 ? 1 : 1 - (float)(item.SiblingIndex / columns) / lastRow;
    }

    /// <summary>
    /// Returns where to scroll: 1 is the top of the list, and 0 the bottom. The nearer an item is to the bottom, the more its lower edge
    /// counts instead of its upper edge.
    /// </summary>
    private float PositionOfRectangle(RectTransform item)
    {
        var whole = Content.Height;
        var height = item.Height;
        if (whole == 0) return 0;
        var top = Mathf.Abs(item.AnchoredPosition.Y) - height * (1 - item.Pivot.Y);
        if (item.Parent != Content) top = Content.Rect.YMax - Content.InverseTransformPoint(item.Position).Y - item.Rect.YMax;
        var nearness = Mathf.Clamp01((whole - top) / whole);
        return Mathf.Clamp01((whole - (top + height * (1 - nearness))) / whole);
    }
}
