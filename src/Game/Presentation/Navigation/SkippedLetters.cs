namespace CornerOffice.Presentation;

/// <summary>
/// For a page that asks for a name, and may come up while somebody still hammers through those before it. Hammering is the same few keys
/// again: until a pause, it writes nothing and sends nothing off. A name has other keys, and counts from its first letter.
/// </summary>
public sealed class SkippedLetters
{
    private const float SecondsBeforePage = 1.5f;

    private readonly TextField _field;
    private readonly SkippedPresses _skippedPresses = new();
    private readonly List<Key> _pressedBefore = [];
    private bool _isHammering;
    private bool _hasTyped;

    public SkippedLetters(TextField field)
    {
        _field = field;
        field.Changed += _ => _hasTyped = true;
    }

    /// <summary>As the page comes up.</summary>
    public void Begin()
    {
        _pressedBefore.Clear();
        _pressedBefore.AddRange(Enum.GetValues<Key>().Where(static key => Time.RealNow - Input.PressedAt(key) < SecondsBeforePage));
        AwaitPause();
    }

    /// <summary>The page has written something itself, which wants to be seen first.</summary>
    public void AwaitPause() => _skippedPresses.Begin(canBeUndone: false);

    /// <summary>To be asked in every frame: no press may send the name off meanwhile.</summary>
    public bool IsSkipping()
    {
        _isHammering |= _pressedBefore.Exists(Input.WasPressed);
        if (_isHammering) _field.SetWithoutNotice("");
        else if (_hasTyped) WeighName();
        _hasTyped = false;
        if (_skippedPresses.IsSkipping(WasAnythingPressed())) return true;
        _isHammering = false;
        _pressedBefore.Clear();
        return false;
    }

    /// <summary>One letter, however often, may be a slip.</summary>
    private void WeighName()
    {
        if (_field.Value.Distinct().Count() > 1) _skippedPresses.EndWithMove();
        else AwaitPause();
    }

    private bool WasAnythingPressed() => _isHammering
        ? Input.WasAnythingPressed
        : Input.WasPressed(Key.Return) || PlayerInput.AnyPlayerPressesSubmit(gamePadOnly: true, keyboardOnly: false);
}
