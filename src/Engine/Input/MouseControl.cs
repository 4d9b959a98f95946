namespace CornerOffice.Engine;

/// <summary>A button of the mouse, or a direction in which the mouse or its wheel can move.</summary>
public enum MouseControl
{
    None,
    LeftButton,
    RightButton,
    MiddleButton,
    FourthButton,
    FifthButton,
    SixthButton,
    MoveLeft,
    MoveRight,
    MoveDown,
    MoveUp,
    ScrollDown,
    ScrollUp,
}
