namespace CornerOffice.Presentation;

/// <summary>Says on the memo who of several has called the pause, or whose pad has gone.</summary>
public sealed class MemoNote : Behaviour
{
    /// <summary>With {0} for the player's sign.</summary>
    [Authored] private LocalisedString _fromOneOfSeveral = new();

    /// <summary>With {0} for the player's number.</summary>
    [Authored] private LocalisedString _lostPad = new();

    private Text _text = null!;
    private string _usualNote = "";

    protected override void OnCreate()
    {
        _text = RequireComponent<Text>();
        _usualNote = _text.Value;
    }

    protected override void OnFrame() => _text.Value = Write();

    private string Write()
    {
        var loser = PlayerManager.AllPlayers.Find(static player => player.Input.IsLeftWithoutPad);
        if (loser != null) return string.Format(_lostPad.Localise(), loser.Details.PlayerIndex + 1);
        if (PlayerManager.PlayerCount == 1 || PauseMenu.Instance.Caller is not { } caller) return _usualNote;
        return string.Format(_fromOneOfSeveral.Localise(), caller.Details.Sign);
    }
}
