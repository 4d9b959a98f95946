namespace CornerOffice.Engine;

public enum TextAlignment
{
    Left,
    Center,
    Right,
}

internal static class TextAlignments
{
    /// <summary>Returns the share of the free space that is in front of the words: 0, a half or 1.</summary>
    public static float SpaceBefore(this TextAlignment alignment) => (int)alignment / 2f;
}
