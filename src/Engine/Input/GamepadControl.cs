namespace CornerOffice.Engine;

/// <summary>
/// A button of a pad by its place, or a way in which a stick can be pushed. What is printed on it: <see cref="Gamepad.LabelOf"/>.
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

/// <summary>The family a pad belongs to.</summary>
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
