namespace CornerOffice.Engine;

/// <summary>What is printed on the controls of each family of pads.</summary>
internal static class GamepadLabels
{
    // Each list has the labels of GamepadControl.South to RightShoulder, in that order.
    private static readonly string[] _xbox360 = ["A", "B", "X", "Y", "Back", "Guide", "Start", "LS", "RS", "LB", "RB"];
    private static readonly string[] _xboxOne = ["A", "B", "X", "Y", "View", "Guide", "Menu", "LS", "RS", "LB", "RB"];
    private static readonly string[] _playStation3 =
        ["Cross", "Circle", "Square", "Triangle", "Select", "PS", "Start", "L3", "R3", "L1", "R1"];
    private static readonly string[] _playStation =
        ["Cross", "Circle", "Square", "Triangle", "Share", "PS", "Options", "L3", "R3", "L1", "R1"];
    private static readonly string[] _switch = ["B", "A", "Y", "X", "Minus", "Home", "Plus", "LS", "RS", "L", "R"];

    // One half of a pair of small pads, held sideways. On the right half, the letters have moved: A is at the bottom. On the left half,
    // each label is the direction in which the button's arrow points now.
    private static readonly string[] _joyConLeft =
        ["DPadDown", "DPadRight", "DPadLeft", "DPadUp", "Minus", "Capture", "Minus", "LS", "LS", "SL", "SR"];
    private static readonly string[] _joyConRight = ["A", "X", "B", "Y", "Plus", "Home", "Plus", "RS", "RS", "SL", "SR"];

    public static string Of(GamepadStyle style, GamepadControl control) => control switch
    {
        GamepadControl.None => "",
        GamepadControl.LeftTrigger => Trigger(style, "L"),
        GamepadControl.RightTrigger => Trigger(style, "R"),
        >= GamepadControl.DPadUp => control.ToString(),
        _ => Buttons(style)[control - GamepadControl.South],
    };

    private static string[] Buttons(GamepadStyle style) => style switch
    {
        GamepadStyle.XboxOne => _xboxOne,
        GamepadStyle.PlayStation3 => _playStation3,
        GamepadStyle.PlayStation4 or GamepadStyle.PlayStation5 => _playStation,
        GamepadStyle.Switch => _switch,
        GamepadStyle.JoyConLeft => _joyConLeft,
        GamepadStyle.JoyConRight => _joyConRight,
        _ => _xbox360,
    };

    private static string Trigger(GamepadStyle style, string side) => style switch
    {
        GamepadStyle.PlayStation3 or GamepadStyle.PlayStation4 or GamepadStyle.PlayStation5 => side + "2",
        GamepadStyle.Switch or GamepadStyle.JoyConLeft or GamepadStyle.JoyConRight => "Z" + side,
        _ => side + "T",
    };
}
