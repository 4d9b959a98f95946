namespace CornerOffice.Presentation;

/// <summary>The pictures of all keys, or of all buttons of one kind of gamepad. Texts can show them by number.</summary>
public sealed class GlyphSheet
{
    /// <summary>The kind of gamepad. Null for the keyboard.</summary>
    public GamepadStyle? padStyle;

    /// <summary>Returns the mark that shows a picture in a text. Number 0 shows nothing.</summary>
    public string GetMark(int spriteId)
    {
        if (spriteId == 0) return "";
        return padStyle is { } style ? $"<button={style}.{(GamepadControl)spriteId}>" : $"<button=Key.{(Key)spriteId}>";
    }
}
