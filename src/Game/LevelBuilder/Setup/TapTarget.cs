namespace CornerOffice.LevelBuilder;

/// <summary>Does for the mouse or a finger what a shortcut does for keys and pads. It is never selected.</summary>
public sealed class TapTarget : UIComponent, IPointerClickHandler
{
    [Authored] private Call[] _click = [];

    void IPointerClickHandler.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left) return;
        foreach (var call in _click) call.Invoke();
    }
}
