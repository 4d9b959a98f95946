namespace CornerOffice.Engine;

/// <summary>Does something when it is clicked or confirmed.</summary>
public sealed class Button : Selectable, ISubmitHandler, IPointerClickHandler
{
    /// <summary>Raised by a click with the left button and by confirming.</summary>
    public Action? Clicked;

    /// <summary>Clicks it, if it can be used.</summary>
    public void Click() => throw new NotImplementedException();

    void ISubmitHandler.OnSubmit() => Click();

    void IPointerClickHandler.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Click();
    }
}
