namespace CornerOffice.Engine;

/// <summary>What the makers of pads print on them.</summary>
internal static class GamepadLabels
{
    private static readonly string[] _xbox360 = ["A", "B", "X", "Y", "Back", "Guide", "Start", "LS", "RS", "LB", "RB"];
    private static readonly string[] _xboxOne = ["A", "B", "X", "Y", "View", "Guide", "Menu", "LS", "RS", "LB", "RB"];
    private static readonly string[] _playStation3 =
        ["Cross", "Circle", "Square", "Triangle", "Select", "PS", "Start", "L3", "R3", "L1", "R1"];
    private static readonly string[] _playStation =
        ["Cross", "Circle", "Square", "Triangle", "Share", "PS", "Options", "L3", "R3", "L1", "R1"];
    private static readonly string[] _switch = ["B", "A", "Y", "X", "Minus", "Home", "Plus", "LS", "RS", "L", "R"];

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
        _ => _xbox360,
    };

    private static string Trigger(GamepadStyle style, string side) => style switch
    {
        GamepadStyle.PlayStation3 or GamepadStyle.PlayStation4 or GamepadStyle.PlayStation5 => side + "2",
        GamepadStyle.Switch => "Z" + side,
        _ => side + "T",
    };
}
