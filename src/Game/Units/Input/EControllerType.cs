namespace CornerOffice.Units;

/// <summary>The kind of device that a player uses. Texts show its buttons. All values but the first two are pads.</summary>
[Flags]
public enum EControllerType
{
    None = 0,
    MouseKeyboard = 2,
    XboxOne = 4,
    Xbox360 = 8,
    PS4 = 16,
    PS3 = 32,
    Generic = 64,
}

public static class ControllerTypes
{
    public static bool IsGamepad(this EControllerType type) => type is not (EControllerType.None or EControllerType.MouseKeyboard);
}
