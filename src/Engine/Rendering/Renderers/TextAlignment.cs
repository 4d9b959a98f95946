namespace CornerOffice.Engine;

public enum TextAlignment
{
    Left,
    Center,
    Right,
}

internal static class TextAlignments
{
    /// <summary>Which part of the free space stands before the words: none, half or all.</summary>
    public static float SpaceBefore(this TextAlignment alignment) => (int)alignment / 2f;
}
