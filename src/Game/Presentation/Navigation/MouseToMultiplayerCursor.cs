namespace CornerOffice.Presentation;

/// <summary>Lets the mouse lead the main player's cursor onto a control; a click is that player's submit.</summary>
public sealed class MouseToMultiplayerCursor : Behaviour, IPointerEnterHandler, IClickInterceptor
{
    /// <summary>The control beside it unless set.</summary>
    public Selectable? attachedSelectable;

    /// <summary>A finger cannot hover: its first tap only brings the cursor, so that a thing can be read before it is bought.</summary>
    [Authored] private bool _firstTapOnlyPoints;

    private Selectable Control => attachedSelectable != null ? attachedSelectable : RequireComponent<Selectable>();

    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer)
    {
        if (!Screen.IsSettling && PlayerManager.Main is { Input.LastInputWasMouse: true } main) main.UIController.PointAt(Control);
    }

    void IClickInterceptor.OnClickIntercepted(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || PlayerManager.Main is not { } main) return;
        var cursor = main.UIController;
        if (_firstTapOnlyPoints && main.Input.LastInputWasTouch && cursor.CurrentSelection != Control) cursor.PointAt(Control);
        else cursor.ClickAt(Control);
    }
}
