namespace CornerOffice.Presentation;

/// <summary>Moves the main player's cursor to a control when the mouse is over it. A click counts as that player's submit.</summary>
public sealed class MouseToMultiplayerCursor : Behaviour, IPointerEnterHandler, IClickInterceptor
{
    /// <summary>The control. If it is null, the one on this object is used.</summary>
    public Selectable? attachedSelectable;

    /// <summary>
    /// Whether the first tap of a finger only moves the cursor. A finger can't hover, so this lets players read about an item before they
    /// buy it.
    /// </summary>
    [Authored] private bool _firstTapOnlyPoints;

    private float _shownAt;

    private Selectable Control => attachedSelectable != null ? attachedSelectable : RequireComponent<Selectable>();

    protected override void OnEnable() => _shownAt = Time.RealNow;

    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer)
    {
        if (!Screen.IsSettling && PlayerManager.Main is { Input.LastInputWasMouse: true } main) main.UIController.PointAt(Control);
    }

    void IClickInterceptor.OnClickIntercepted(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || PlayerManager.Main is not { } main) return;
        // Such a click may be the second one of a double click, and was meant for a control that was in the same place before.
        if (Time.RealNow - _shownAt < PressGuard.SecondsToSee) return;
        var cursor = main.UIController;
        if (_firstTapOnlyPoints && main.Input.LastInputWasTouch && cursor.CurrentSelection != Control) cursor.PointAt(Control);
        else cursor.ClickAt(Control);
    }
}
