namespace CornerOffice.Engine;

/// <summary>Text that the player types, as the system delivers it: with the keyboard layout, the input method and repeating keys.</summary>
public static class TextInput
{
    /// <summary>
    /// Raised with each piece of text that the player has typed. While an input method still works on a text, <see cref="Composing"/> is
    /// raised instead.
    /// </summary>
    [PerRun] public static Action<string>? Typed;

    /// <summary>
    /// Raised while the input method works on a text, with the position of the caret in it. The text is empty when it has finished.
    /// </summary>
    [PerRun] public static Action<string, int>? Composing;

    /// <summary>
    /// Raised for each key that is pressed, and repeatedly while it is held. Text fields use it for keys that edit or move the caret.
    /// </summary>
    [PerRun] public static Action<Key>? KeyTyped;

    [PerRun] private static Rect? _area;

    /// <summary>
    /// The area in which the player types, in pixels from the lower left corner, or null when no text field has the focus.
    /// </summary>
    public static Rect? Area => _area;

    /// <summary>Begins to receive text. The input method shows its suggestions beside the area.</summary>
    public static void Start(Rect area) => _area = area;

    public static void Stop() => _area = null;
}
