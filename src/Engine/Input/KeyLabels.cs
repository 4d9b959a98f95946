using System.Text;

namespace CornerOffice.Engine;

/// <summary>
/// What is printed on the keys. A <see cref="Key"/> has its name from an English keyboard, while other keyboards may have another letter
/// in its position.
/// </summary>
internal static class KeyLabels
{
    [PerRun] private static readonly Dictionary<Key, string> _printed = [];

    /// <summary>A number that grows when the player chooses another keyboard layout.</summary>
    public static int Layout { get; private set; }

    /// <summary>Asks the system for the letters and signs on the keys. All other keys have fixed names.</summary>
    public static void Read(Func<Key, string?> printedOn)
    {
        _printed.Clear();
        Layout++;
        foreach (var key in Enum.GetValues<Key>())
            if (HasSign(key) && printedOn(key) is { } sign) _printed[key] = sign.ToUpperInvariant();
    }

    public static string Of(Key key) =>
        _printed.TryGetValue(key, out var sign) && IsShowable(sign) ? sign : NameOf(key);

    /// <summary>Returns whether a text field uses the key, either for a letter or for editing.</summary>
    public static bool Writes(Key key) => HasSign(key) || key is Key.Space or Key.Backspace or Key.Delete or Key.Home or Key.End
        or (>= Key.Right and <= Key.Up) or (>= Key.KeypadDivide and <= Key.KeypadPlus) or (>= Key.Keypad1 and <= Key.KeypadPeriod);

    private static bool HasSign(Key key) =>
        key is (>= Key.A and <= Key.Number0) or (>= Key.Minus and <= Key.Slash);

    /// <summary>
    /// Returns whether a label can be shown: it must be a single character that the font has. The names of accent keys, for example, are
    /// longer.
    /// </summary>
    private static bool IsShowable(string sign) => Rune.TryGetRuneAt(sign, 0, out var letter)
        && letter.Utf16SequenceLength == sign.Length && FontFace.Bold.Has(letter);

    /// <summary>
    /// Returns the name of a key that has no letter or sign, or none that can be shown. Names that aren't listed here can come from the
    /// content's texts.
    /// </summary>
    private static string NameOf(Key key) => key switch
    {
        >= Key.Number1 and <= Key.Number9 => (key - Key.Number1 + 1).ToString(),
        Key.Number0 => "0",
        Key.Return => "Enter",
        Key.KeypadEnter => "Num Enter",
        Key.Escape => "Esc",
        Key.LeftControl or Key.RightControl => "Ctrl",
        Key.LeftShift or Key.RightShift => "Shift",
        Key.LeftAlt or Key.RightAlt => "Alt",
        >= Key.Keypad1 and <= Key.Keypad9 => $"Num{key - Key.Keypad1 + 1}",
        Key.Keypad0 => "Num0",
        Key.KeypadPlus => "Num+",
        Key.KeypadMinus => "Num-",
        Key.KeypadPeriod => "Num.",
        Key.Slash => "/",
        Key.Comma => ",",
        Key.Period => ".",
        Key.Semicolon => ";",
        Key.PageUp => "PgUp",
        Key.PageDown => "PgDn",
        _ => Texts.TryGet($"Keys/{key}", out var name) ? name : key.ToString(),
    };
}
