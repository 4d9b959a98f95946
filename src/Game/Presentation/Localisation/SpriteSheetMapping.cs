namespace CornerOffice.Presentation;

public enum EControlBindingType
{
    Gamepad,
    Keyboard,
    Mouse,
}

/// <summary>Which glyph of a sheet shows a key or a button.</summary>
public sealed class SpriteSheetMapping
{
    public EControlBindingType bindingType;
    public GamepadControl gamepadControl;
    public MouseControl mouseControl;
    public Key keyControl;
    public int spriteId;
}
