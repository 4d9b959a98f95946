namespace CornerOffice.Presentation;

/// <summary>The pictures of all keys, or of all buttons of one family of pads, by number. Texts draw them.</summary>
public sealed class GlyphSheet
{
    /// <summary>Unset for the keyboard.</summary>
    public GamepadStyle? padStyle;

    /// <summary>What a text writes to show a glyph. Number 0 is the empty one.</summary>
    public string GetMark(int spriteId)
    {
        if (spriteId == 0) return "";
        return padStyle is { } style ? $"<button={style}.{(GamepadControl)spriteId}>" : $"<button=Key.{(Key)spriteId}>";
    }
}
