namespace CornerOffice.Presentation;

public enum EControlBindingType
{
    Gamepad,
    Keyboard,
    Mouse,
}

/// <summary>The number of the picture that shows a key or a button.</summary>
public sealed class SpriteSheetMapping
{
    public EControlBindingType bindingType;
    public GamepadControl gamepadControl;
    public MouseControl mouseControl;
    public Key keyControl;
    public int spriteId;
}
