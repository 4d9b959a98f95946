namespace CornerOffice.Presentation;

/// <summary>
/// For a page that asks for a name, and may come up while somebody still hammers through those before it. Until they pause, they write
/// nothing and send nothing off. A player who only chose and confirmed there can type at once: each letter counts.
/// </summary>
public sealed class SkippedLetters
{
    /// <summary>A player who only presses on at a keyboard gets on with a suggested name. With pads alone, others may still read.</summary>
    private const float LongestDeafSeconds = 4;

    private readonly TextField _field;
    private readonly GameObject _plea;
    private readonly WorldSpaceSpringReveal _padPrompt;
    private readonly SkippedPresses _skippedPresses = new();
    private List<Key> _pressedBefore = [];
    private bool _isHammering;
    private bool _hasTyped;
    private float _shownAt;
    private PlayerInput? _prompted;

    /// <param name="field">The name.</param>
    /// <param name="plea">Asks for the pause, once something has been pressed in vain.</param>
    /// <param name="padPrompt">Tells a player with a pad how to get a name.</param>
    public SkippedLetters(TextField field, GameObject plea, WorldSpaceSpringReveal padPrompt)
    {
        (_field, _plea, _padPrompt) = (field, plea, padPrompt);
        field.Changed += _ => _hasTyped = true;
    }

    /// <summary>While somebody has the keyboard, the name is theirs to write and to send off.</summary>
    public static bool IsLeftToPads => FindPadInUse() is not null && !PlayerManager.AllPlayers.Exists(HasKeyboard);

    public static bool IsSubmitPressedOnPad =>
        IsLeftToPads && PlayerInput.AnyPlayerPressesSubmit(gamePadOnly: true, keyboardOnly: false);

    public static bool IsSuggestionAskedOnPad =>
        IsLeftToPads && PlayerInput.AnyPlayerPressesSecondaryFire(mustBeAlive: false, gamePadOnly: true, keyboardOnly: false);

    /// <summary>Whether the player plays without a pad by choice. A player whose pad has gone keeps no other pad from the name.</summary>
    public static bool HasKeyboard(Player player) => player.Input is { GamePadInUse: false, HasTakenPadAlong: false };

    /// <summary>As the page comes up.</summary>
    public void Begin()
    {
        _shownAt = Time.RealNow;
        _pressedBefore = RecentKeys.Find();
        AwaitPause(RecentKeys.AreHammered);
    }

    /// <summary>The page has written something itself, which those who hold pads want to see first.</summary>
    public void AwaitPauseOfPads()
    {
        if (!IsLeftToPads) return;
        _isHammering = false;
        _skippedPresses.NotePress();
        _skippedPresses.Begin(Stake.Choice);
    }

    /// <summary>To be asked in every frame: no press may send the name off meanwhile.</summary>
    public bool SkipsPresses()
    {
        PromptPads();
        if (Time.RealNow - _shownAt > LongestDeafSeconds && !IsLeftToPads && !RecentKeys.AreHammered)
        {
            _plea.SetActive(false);
            return _isHammering = false;
        }

        // A name hardly begins with what led here.
        if (_pressedBefore.Exists(Input.WasPressed)) AwaitPause(isHammering: true);
        if (_isHammering) _field.SetWithoutNotice("");
        else if (_hasTyped) WeighName();
        _hasTyped = false;
        var isSkipping = _skippedPresses.SkipsPress(IsSubmitPressed() || (_isHammering && Input.WasAnythingPressed));
        _plea.SetActive(_skippedPresses.HasRefused);
        if (isSkipping) return true;
        _isHammering = false;
        _pressedBefore.Clear();
        return false;
    }

    /// <summary>Tells those with pads how to get a name, by the buttons of the first player whose pad has not gone.</summary>
    private void PromptPads()
    {
        _padPrompt.SetVisible(IsLeftToPads);
        if (FindPadInUse() is not { } input || input == _prompted) return;
        _prompted = input;
        foreach (var words in _padPrompt.spriteSwitchers) words.SetOverridePlayerInput(input);
    }

    private void AwaitPause(bool isHammering)
    {
        _isHammering = isHammering;
        _skippedPresses.Begin(Stake.Answer, isHammering);
    }

    /// <summary>One letter, however often, may be a slip of a player who has only just come.</summary>
    private void WeighName()
    {
        if (_field.Value.Distinct().Count() > 1) _skippedPresses.EndWithMove();
        else if (_skippedPresses.IsWaiting) AwaitPause(isHammering: false);
    }

    private static PlayerInput? FindPadInUse() => PlayerManager.AllPlayers.Find(static player => player.Input.GamePadInUse)?.Input;

    private static bool IsSubmitPressed() => Input.WasPressed(Key.Return) || IsSubmitPressedOnPad;
}
