namespace CornerOffice.Engine;

/// <summary>Does something when it is clicked or confirmed.</summary>
public sealed class Button : Selectable, ISubmitHandler, IPointerClickHandler
{
    [Authored] private Call[] _click = [];

    /// <summary>Raised by a click with the left button and by confirming, after the calls that the content names.</summary>
    public Action? Clicked;

    /// <summary>Clicks it, if it can be used.</summary>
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
