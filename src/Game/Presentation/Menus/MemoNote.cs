namespace CornerOffice.Presentation;

/// <summary>
/// A note in the pause menu. It tells whose gamepad is disconnected, who is away while a fallen player waits, which of several players
/// has paused, or that the game has paused by itself because nobody was there.
/// </summary>
public sealed class MemoNote : Behaviour
{
    /// <summary>Tells who has paused. {0} stands for the player's sign.</summary>
    [Authored] private LocalisedString _fromOneOfSeveral = new();

    /// <summary>Tells whose gamepad is disconnected. {0} stands for the player's number.</summary>
    [Authored] private LocalisedString _lostPad = new();

    /// <summary>
    /// Tells who is away while others wait. {0} stands for the signs of the absent players, and {1} for the seconds that they have left
    /// after the pause.
    /// </summary>
    [Authored] private LocalisedString _lastAbsent = new();

    /// <summary>Tells that the menu has opened by itself, because all players were away.</summary>
    [Authored] private LocalisedString _nobodyThere = new();

    private Text _text = null!;
    private string _usualNote = "";

    /// <summary>Whether all players who were still in the game were away when the menu opened. They may have come back since.</summary>
    private bool _wasNobodyThere;

    /// <summary>
    /// The real time at which the menu was last closed. Gamepads that were disconnected before that have already been mentioned.
    /// </summary>
    private float _lastReadAt = float.NegativeInfinity;

    protected override void OnCreate()
    {
        _text = RequireComponent<Text>();
        _usualNote = _text.Value;
    }

    protected override void OnEnable() => _wasNobodyThere = LevelManager.Instance.LastAbsent.Count > 0;
    protected override void OnFrame() => _text.Value = Write();
    protected override void OnDisable() => _lastReadAt = Time.RealNow;

    private string Write()
    {
        var losers = PlayerManager.AllPlayers.Where(static player => player.Input.IsLeftWithoutPad);
        if (losers.MaxBy(static player => player.Input.LostPadAt) is { } last && last.Input.LostPadAt > _lastReadAt)
            return string.Format(_lostPad.Localise(), last.Details.PlayerIndex + 1);
        if (LevelManager.Instance.IsLeftToAbsent)
        {
            var signs = string.Join(' ', LevelManager.Instance.LastAbsent.Select(static player => player.Details.Sign));
            return string.Format(_lastAbsent.Localise(), signs, Patience.UntilTakenAlong);
        }
        if (PauseMenu.Instance.Caller is not { } caller) return _wasNobodyThere ? _nobodyThere.Localise() : _usualNote;
        if (PlayerManager.PlayerCount == 1) return _usualNote;
        return string.Format(_fromOneOfSeveral.Localise(), caller.Details.Sign);
    }
}
