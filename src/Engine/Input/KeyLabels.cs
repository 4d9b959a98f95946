using System.Text;

namespace CornerOffice.Engine;

/// <summary>What is printed on the keys. A key is known by its place, where another country's keyboard may have another letter.</summary>
internal static class KeyLabels
{
    [PerRun] private static readonly Dictionary<Key, string> _printed = [];

    /// <summary>Grows when the player chooses another layout.</summary>
    public static int Layout { get; private set; }

    /// <summary>Asks the system for the letters and signs. Other keys have a name instead.</summary>
    public static void Read(Func<Key, string?> printedOn)
    {
        _printed.Clear();
        Layout++;
        foreach (var key in Enum.GetValues<Key>())
            if (HasSign(key) && printedOn(key) is { } sign) _printed[key] = sign.ToUpperInvariant();
    }

    public static string Of(Key key) =>
        _printed.TryGetValue(key, out var sign) && IsShowable(sign) ? sign : NameOf(key);

    /// <summary>Whether a text takes the key: for a letter, or to work on what is written.</summary>
    public static bool Writes(Key key) => HasSign(key) || key is Key.Space or Key.Backspace or Key.Delete or Key.Home or Key.End
        or (>= Key.Right and <= Key.Up) or (>= Key.KeypadDivide and <= Key.KeypadPlus) or (>= Key.Keypad1 and <= Key.KeypadPeriod);

    private static bool HasSign(Key key) =>
        key is (>= Key.A and <= Key.Number0) or (>= Key.Minus and <= Key.Slash);

    /// <summary>Not the name of an accent, nor a letter that the font lacks.</summary>
    private static bool IsShowable(string sign) => Rune.TryGetRuneAt(sign, 0, out var letter)
        && letter.Utf16SequenceLength == sign.Length && FontFace.Bold.Has(letter);

    /// <summary>Returns the key's name: English, as most keyboards have it, unless the shared texts name the key.</summary>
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
