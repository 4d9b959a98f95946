namespace CornerOffice.Engine;

/// <summary>A control that does something when it is clicked or confirmed.</summary>
public sealed class Button : Selectable, ISubmitHandler, IPointerClickHandler
{
    [Authored] private Call[] _click = [];

    /// <summary>
    /// Called when the button is clicked with the left mouse button or confirmed. The calls that are authored in content run first.
    /// </summary>
    public Action? Clicked;

    /// <summary>Clicks the button, if it can be used.</summary>
    public void Click()
    {
        if (!IsActiveAndEnabled || !IsInteractable) return;
        foreach (var call in _click) call.Invoke();
        Clicked?.Invoke();
    }

    void ISubmitHandler.OnSubmit() => Click();

    void IPointerClickHandler.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Click();
    }
}
