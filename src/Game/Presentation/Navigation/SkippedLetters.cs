namespace CornerOffice.Presentation;

/// <summary>
/// Decides when letters count on a page that asks for a name. When the page appears, players are often still pressing keys at random.
/// Until they pause, nothing is written and the name isn't confirmed. Players who only used menu keys before can type at once.
/// </summary>
public sealed class SkippedLetters
{
    /// <summary>
    /// The least number of seconds between the request for a suggested name and its confirmation. The second click of a double click, which
    /// comes sooner, must not confirm even a very short name.
    /// </summary>
    public const float SecondsToSeeSuggestion = 0.5f;

    /// <summary>
    /// Seconds after which the name can be confirmed without a pause, unless keys are still being pressed at random. This doesn't apply
    /// if only players with gamepads choose the name: any of them can confirm it for all, and the others may still be reading.
    /// </summary>
    private const float MaxRefusalSeconds = 4;

    private readonly TextField _field;
    private readonly GameObject _plea;
    private readonly WorldSpaceSpringReveal _padPrompt;
    private readonly SkippedPresses _skippedPresses = new();
    private List<Key> _pressedBefore = [];
    private bool _isHammering;
    private bool _hasTyped;
    private float _shownAt;
    private PlayerInput? _prompted;

    /// <param name="field">The text field for the name.</param>
    /// <param name="plea">A note that asks players to stop pressing keys for a moment, because a press was refused.</param>
    /// <param name="padPrompt">A prompt that tells players with gamepads how to get a name.</param>
    public SkippedLetters(TextField field, GameObject plea, WorldSpaceSpringReveal padPrompt)
    {
        _field = field;
        _plea = plea;
        _padPrompt = padPrompt;
        field.Changed += _ => _hasTyped = true;
    }

    /// <summary>Whether players with gamepads choose the name. If anybody has the keyboard, that player types and confirms it.</summary>
    public static bool IsLeftToPads => FindPadInUse() is not null && !PlayerManager.AllPlayers.Exists(HasKeyboard);

    public static bool IsSubmitPressedOnPad =>
        IsLeftToPads && PlayerInput.AnyPlayerPressesSubmit(gamePadOnly: true, keyboardOnly: false);

    public static bool IsSuggestionAskedOnPad =>
        IsLeftToPads && PlayerInput.AnyPlayerPressesSecondaryFire(mustBeAlive: false, gamePadOnly: true, keyboardOnly: false);

    /// <summary>
    /// Returns whether a player chose to play without a gamepad. Players whose gamepad is disconnected don't count, so that others can
    /// still choose the name with theirs.
    /// </summary>
    public static bool HasKeyboard(Player player) => player.Input is { GamePadInUse: false, HasLostPad: false };

    /// <summary>Must be called when the page appears.</summary>
    public void Begin()
    {
        _shownAt = Time.RealNow;
        _pressedBefore = RecentKeys.Find();
        AwaitPause(RecentKeys.AreHammered);
    }

    /// <summary>Makes players with gamepads wait after the page has suggested a name, so that they see it first.</summary>
    public void AwaitPauseOfPads()
    {
        if (!IsLeftToPads) return;
        _isHammering = false;
        _skippedPresses.NotePress();
        _skippedPresses.Begin(Stake.Choice);
    }

    /// <summary>
    /// Returns whether presses are still ignored. Must be called in every frame. The name can't be confirmed while this returns true.
    /// </summary>
    public bool SkipsPresses()
    {
        PromptPads();
        if (Time.RealNow - _shownAt > MaxRefusalSeconds && !IsLeftToPads && !RecentKeys.AreHammered)
        {
            _plea.SetActive(false);
            return _isHammering = false;
        }

        // A name is unlikely to start with the keys that were pressed on the previous page, so these count as pressed at random.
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

    /// <summary>
    /// Shows players with gamepads how to get a name. The prompt shows the buttons of the first player whose gamepad is connected.
    /// </summary>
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

    /// <summary>
    /// Decides whether the typed letters are a name. A single letter, even if it is repeated, may be an accident of a player who has just
    /// got here.
    /// </summary>
    private void WeighName()
    {
        if (_field.Value.Distinct().Count() > 1) _skippedPresses.EndWithMove();
        else if (_skippedPresses.IsWaiting) AwaitPause(isHammering: false);
    }

    private static PlayerInput? FindPadInUse() => PlayerManager.AllPlayers.Find(static player => player.Input.GamePadInUse)?.Input;

    private static bool IsSubmitPressed() => Input.WasPressed(Key.Return) || IsSubmitPressedOnPad;
}
