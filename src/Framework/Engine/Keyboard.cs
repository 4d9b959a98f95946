namespace CornerOffice.Framework;

/// <summary>A key that is held while another one is pressed. The left and the right one both count.</summary>
public enum ModifierKey
{
    Shift,
    Control,
    Alt,
    Command,
    ControlOrCommand,
    Windows,
}

/// <summary>
/// The state of the keys in this frame. The game doesn't use this class, because it reads the keys of players through an
/// <c>ActionSet</c>.
/// </summary>
public static class Keyboard
{
    private static readonly Key[][] _modifierKeys =
    [
        [Key.LeftShift, Key.RightShift],
        [Key.LeftControl, Key.RightControl],
        [Key.LeftAlt, Key.RightAlt],
        [Key.LeftCommand, Key.RightCommand],
        [Key.LeftControl, Key.RightControl, Key.LeftCommand, Key.RightCommand],
        [Key.LeftCommand, Key.RightCommand],
    ];

    /// <summary>Whether any key or mouse button is held.</summary>
    public static bool AnyKey => Input.IsAnythingHeld;

    /// <summary>Whether any key, mouse button or finger was pressed in this frame.</summary>
    public static bool AnyKeyDown => Input.WasAnythingPressed;

    public static bool GetKey(params Key[] keys) => Array.Exists(keys, Input.IsHeld);
    public static bool GetKeyDown(params Key[] keys) => Array.Exists(keys, Input.WasPressed);
    public static bool GetKeyUp(params Key[] keys) => Array.Exists(keys, Input.WasReleased);

    public static bool GetModifier(ModifierKey modifier) => GetKey(KeysOf(modifier));
    public static bool GetModifierDown(ModifierKey modifier) => GetKeyDown(KeysOf(modifier));
    public static bool GetModifierUp(ModifierKey modifier) => GetKeyUp(KeysOf(modifier));
    public static bool GetAnyModifier() => Array.Exists(_modifierKeys, GetKey);
    public static bool GetAnyModifierDown() => Array.Exists(_modifierKeys, GetKeyDown);
    public static bool GetAnyModifierUp() => Array.Exists(_modifierKeys, GetKeyUp);

    public static bool GetCombination(ModifierKey modifier, Key key) => GetModifier(modifier) && GetKey(key);
    public static bool GetCombinationDown(ModifierKey modifier, Key key) => GetModifier(modifier) && GetKeyDown(key);

    /// <summary>Returns whether one key of a combination was released in this frame, while the others are still held.</summary>
    public static bool GetCombinationUp(ModifierKey modifier, Key key) =>
        (GetModifier(modifier) && GetKeyUp(key)) || (GetModifierUp(modifier) && GetKey(key));

    public static bool GetCombination(ModifierKey modifier, ModifierKey secondModifier, Key key) =>
        GetModifier(modifier) && GetCombination(secondModifier, key);

    public static bool GetCombinationDown(ModifierKey modifier, ModifierKey secondModifier, Key key) =>
        GetModifier(modifier) && GetCombinationDown(secondModifier, key);

    /// <inheritdoc cref="GetCombinationUp(ModifierKey, Key)"/>
    public static bool GetCombinationUp(ModifierKey modifier, ModifierKey secondModifier, Key key) =>
        (GetModifier(modifier) && GetCombinationUp(secondModifier, key))
            || (GetModifierUp(modifier) && GetCombination(secondModifier, key));

    private static Key[] KeysOf(ModifierKey modifier) =>
        Enum.IsDefined(modifier) ? _modifierKeys[(int)modifier] : throw new ArgumentOutOfRangeException(nameof(modifier), modifier, null);
}
