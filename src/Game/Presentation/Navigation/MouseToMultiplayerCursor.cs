namespace CornerOffice.Presentation;

/// <summary>Lets the mouse lead the main player's cursor onto a control; a click is that player's submit.</summary>
public sealed class MouseToMultiplayerCursor : Behaviour, IPointerEnterHandler, IClickInterceptor
{
    /// <summary>The control beside it unless set.</summary>
    public Selectable? attachedSelectable;

    private Selectable Control => attachedSelectable != null ? attachedSelectable : RequireComponent<Selectable>();

    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer)
    {
        if (PlayerManager.Main is { Input.LastInputWasMouse: true } main) main.UIController.PointAt(Control);
    }

    void IClickInterceptor.OnClickIntercepted(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) PlayerManager.Main?.UIController.ClickAt(Control);
    }
}
