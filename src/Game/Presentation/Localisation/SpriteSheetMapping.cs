namespace CornerOffice.Presentation;

public enum EControlBindingType
{
    Gamepad,
    Keyboard,
    Mouse,
}

/// <summary>Maps a key or a button to the ID of its icon.</summary>
public sealed class SpriteSheetMapping
{
    public EControlBindingType bindingType;
    public GamepadControl gamepadControl;
    public MouseControl mouseControl;
    public Key keyControl;
    public int spriteId;
}
