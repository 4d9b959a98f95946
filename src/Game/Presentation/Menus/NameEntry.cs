namespace CornerOffice.Presentation;

/// <summary>
/// The controls of a page that asks for a name. If anybody has the keyboard, that player types and confirms the name. Otherwise, players
/// choose a suggestion with their gamepads.
/// </summary>
public sealed class NameEntry
{
    private readonly TextField _field;
    private readonly WorldSpaceSpringReveal _padPrompt;
    private PressGuard _guard = null!;
    private PlayerInput? _prompted;

    /// <param name="field">The text field for the name.</param>
    /// <param name="padPrompt">A prompt that tells players with gamepads how to get a name.</param>
    public NameEntry(TextField field, WorldSpaceSpringReveal padPrompt) => (_field, _padPrompt) = (field, padPrompt);

    /// <summary>Whether players with gamepads choose the name, because nobody has the keyboard.</summary>
    public static bool IsLeftToPads => FindPadInUse() is not null && !PlayerManager.AllPlayers.Exists(HasKeyboard);

    public static bool IsSubmitPressedOnPad =>
        IsLeftToPads && PlayerInput.AnyPlayerPressesSubmit(gamePadOnly: true, keyboardOnly: false);

    public static bool IsSuggestionAskedOnPad =>
        IsLeftToPads && PlayerInput.AnyPlayerPressesSecondaryFire(mustBeAlive: false, gamePadOnly: true, keyboardOnly: false);

    /// <summary>
    /// Returns whether a player chose to play without a gamepad. Players whose gamepad is disconnected don't count, so that others can
    /// still choose the name with theirs.
    /// </summary>
    public static bool HasKeyboard(Player player) => player.Input is { ControlSet.HasPadInHand: false, HasLostPad: false };

    /// <summary>Whether letters and presses count (see <see cref="PressGuard"/>).</summary>
    public bool IsListening => _guard.IsListening;

    /// <summary>
    /// Must be called when the page opens. Letters only count after a pause, because a name that was hammered in can't be changed later.
    /// </summary>
    public void Begin() => _guard = new() { MustPause = true };

    /// <summary>Must be called in every frame. The field stays empty until the page listens to the players.</summary>
    public void Update()
    {
        PromptPads();
        _guard.Update(Input.WasAnythingPressed || IsSubmitPressedOnPad || IsSuggestionAskedOnPad, isSteering: false);
        if (!IsListening) _field.SetWithoutNotice("");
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

    private static PlayerInput? FindPadInUse() => PlayerManager.AllPlayers.Find(static player => player.Input.GamePadInUse)?.Input;
}
