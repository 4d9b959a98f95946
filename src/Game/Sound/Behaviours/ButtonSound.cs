namespace CornerOffice.Sound;

/// <summary>
/// Plays the sounds of a plain button. It must come before the button among the object's components, because a click may close the whole
/// screen.
/// </summary>
public sealed class ButtonSound : Behaviour, ISelectHandler, ISubmitHandler, IPointerClickHandler
{
    [Authored] private EffectSoundBank? _selectSound;
    [Authored] private EffectSoundBank? _clickSound;

    public void OnSelect() => _selectSound.Play();

    public void OnSubmit()
    {
        if (RequireComponent<Selectable>().IsInteractable) _clickSound.Play();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) OnSubmit();
    }
}
