namespace CornerOffice.Presentation;

/// <summary>A note in the pause menu. It tells whose gamepad is disconnected, or which of several players has paused.</summary>
public sealed class MemoNote : Behaviour
{
    /// <summary>Tells who has paused. {0} stands for the player's sign.</summary>
    [Authored] private LocalisedString _fromOneOfSeveral = new();

    /// <summary>Tells whose gamepad is disconnected. {0} stands for the player's number.</summary>
    [Authored] private LocalisedString _lostPad = new();

    private Text _text = null!;
    private string _usualNote = "";

    /// <summary>
    /// The real time at which the menu was last closed, in this level or an earlier one. Gamepads that were disconnected before that have
    /// already been mentioned.
    /// </summary>
    [PerRun] private static float _lastReadAt = float.NegativeInfinity;

    protected override void OnCreate()
    {
        _text = RequireComponent<Text>();
        _usualNote = _text.Value;
    }

    protected override void OnFrame() => _text.Value = Write();
    protected override void OnDisable() => _lastReadAt = Time.RealNow;

    private string Write()
    {
        var losers = PlayerManager.AllPlayers.Where(static player => player.Input.IsLeftWithoutPad);
        if (losers.MaxBy(static player => player.Input.LostPadAt) is { } last && last.Input.LostPadAt > _lastReadAt)
            return string.Format(_lostPad.Localise(), last.Details.PlayerIndex + 1);
        if (PauseMenu.Instance.Caller is not { } caller || PlayerManager.PlayerCount == 1) return _usualNote;
        return string.Format(_fromOneOfSeveral.Localise(), caller.Details.Sign);
    }
}
