namespace CornerOffice.Engine;

/// <summary>
/// A button of a pad, by its position, or a direction in which a stick can be pushed. <see cref="Gamepad.LabelOf"/> returns what is
/// printed on it.
/// </summary>
public enum GamepadControl
{
    None,
    South,
    East,
    West,
    North,
    Back,
    Guide,
    Start,
    LeftStickButton,
    RightStickButton,
    LeftShoulder,
    RightShoulder,
    DPadUp,
    DPadDown,
    DPadLeft,
    DPadRight,
    LeftTrigger,
    RightTrigger,
    LeftStickLeft,
    LeftStickRight,
    LeftStickDown,
    LeftStickUp,
    RightStickLeft,
    RightStickRight,
    RightStickDown,
    RightStickUp,
}

/// <summary>The family that a pad belongs to, which decides what is printed on it.</summary>
public enum GamepadStyle
{
    Unknown,
    Xbox360,
    XboxOne,
    PlayStation3,
    PlayStation4,
    PlayStation5,
    Switch,
    JoyConLeft,
    JoyConRight,
}
