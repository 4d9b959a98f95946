namespace CornerOffice.Presentation;

/// <summary>Says on the memo who of several has called the pause, whose pad has gone, or whom the fallen wait for.</summary>
public sealed class MemoNote : Behaviour
{
    /// <summary>With {0} for the player's sign.</summary>
    [Authored] private LocalisedString _fromOneOfSeveral = new();

    /// <summary>With {0} for the player's number.</summary>
    [Authored] private LocalisedString _lostPad = new();

    /// <summary>With {0} for the signs of those who are away, and {1} for the seconds that they get once the pause ends.</summary>
    [Authored] private LocalisedString _lastAbsent = new();

    private Text _text = null!;
    private string _usualNote = "";

    /// <summary>In real time. Whose pad went before has been told.</summary>
    private float _lastReadAt = float.NegativeInfinity;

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
        if (LevelManager.Instance.IsLeftToAbsent)
        {
            var signs = string.Join(' ', LevelManager.Instance.LastAbsent.Select(static player => player.Details.Sign));
            return string.Format(_lastAbsent.Localise(), signs, Patience.UntilTakenAlong);
        }
        if (PlayerManager.PlayerCount == 1 || PauseMenu.Instance.Caller is not { } caller) return _usualNote;
        return string.Format(_fromOneOfSeveral.Localise(), caller.Details.Sign);
    }
}
