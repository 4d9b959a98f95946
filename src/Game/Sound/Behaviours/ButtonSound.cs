namespace CornerOffice.Sound;

/// <summary>Lets a plain button be heard. It stands before its button, whose click may switch the whole screen off.</summary>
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
