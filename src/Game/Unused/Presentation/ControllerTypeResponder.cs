namespace CornerOffice.Presentation;

/// <summary>Shows the letter of the primary or the secondary button, as it is printed on the first pad.</summary>
public sealed class ControllerTypeResponder : Behaviour
{
    public Text? TextToChange;
    public bool IsPrimaryInput;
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
