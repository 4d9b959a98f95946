namespace CornerOffice.Presentation;

/// <summary>Shows the symbol of the primary or the secondary button on the first pad, or the letter of a key if there is no pad.</summary>
public sealed class ControllerTypeResponder : Behaviour
{
    public Text? TextToChange;
    public bool IsPrimaryInput;

    /// <summary>Has no effect: the secondary button is shown whenever <see cref="IsPrimaryInput"/> is false.</summary>
    public bool IsSecondaryInput;

    protected override void OnBegin()
    {
        if (TextToChange == null) return;
        var (primary, secondary) = GetGlyphs();
        TextToChange.Value = IsPrimaryInput ? primary : secondary;
    }

    private static (string primary, string secondary) GetGlyphs()
    {
        if (Gamepad.Attached.Count == 0) return ("Z", "X");
        var type = PlayerInput.GetGamePadControllerTypeForDeviceStyle(Gamepad.Attached[0].Style);
        return type is EControllerType.PS3 or EControllerType.PS4 ? ("□", "△") : ("X", "Y");
    }
}
