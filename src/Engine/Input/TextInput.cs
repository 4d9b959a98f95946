namespace CornerOffice.Engine;

/// <summary>Text as the player's system writes it: with its layout, its input method and its repeating keys.</summary>
public static class TextInput
{
    /// <summary>Finished text.</summary>
    [PerRun] public static Action<string>? Typed;

    /// <summary>Text that the input method still works on, and where the caret stands in it; empty when that is over.</summary>
    [PerRun] public static Action<string, int>? Composing;

    /// <summary>A key that edits or moves, again and again while it is held.</summary>
    [PerRun] public static Action<Key>? KeyTyped;

    [PerRun] private static Rect? _area;

    /// <summary>Where text is being written, in pixels from the lower left corner; null while nobody writes.</summary>
    public static Rect? Area => _area;

    /// <summary>Begins to listen. Suggestions appear beside the area.</summary>
    public static void Start(Rect area) => _area = area;

    public static void Stop() => _area = null;
}
