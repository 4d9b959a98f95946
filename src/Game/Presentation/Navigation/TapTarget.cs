namespace CornerOffice.Presentation;

/// <summary>
/// Lets the mouse or a finger do what a shortcut does for keys and gamepads. It lights up under the pointer, but can't be selected.
/// </summary>
public sealed class TapTarget : UIComponent, IPointerEnterHandler, IPointerExitHandler, IPointerClickHandler
{
    [Authored] private Call[] _click = [];
    [Authored] private EffectSoundBank? _clickSound;
    [Authored] private Color _litColor = Color.White;

    private Color _plainColor;

    private Image Face => RequireComponent<Image>();

    protected override void OnCreate() => _plainColor = Face.Color;

    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer) => Face.Color = _litColor;
    void IPointerExitHandler.OnPointerExit(PointerEvent pointer) => Face.Color = _plainColor;

    void IPointerClickHandler.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left) return;
        _clickSound.Play();
        foreach (var call in _click) call.Invoke();
    }
}
