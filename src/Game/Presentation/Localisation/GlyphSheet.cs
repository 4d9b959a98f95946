namespace CornerOffice.Presentation;

/// <summary>The icons of all keys, or of all buttons of one kind of gamepad.</summary>
public sealed class GlyphSheet
{
    /// <summary>The kind of gamepad. Null for the keyboard.</summary>
    public GamepadStyle? padStyle;

    /// <summary>Returns the markup that shows an icon in a text, or an empty string for ID 0.</summary>
    public string GetMark(int spriteId)
    {
        if (spriteId == 0) return "";
        return padStyle is { } style ? $"<button={style}.{(GamepadControl)spriteId}>" : $"<button=Key.{(Key)spriteId}>";
    }
}
