namespace CornerOffice.Presentation;

/// <summary>Replaces the text beside it while a player's pad has gone.</summary>
public sealed class LostPadNote : Behaviour
{
    /// <summary>With {0} for the player's number.</summary>
    [Authored] private LocalisedString _note = new();

    private Text _text = null!;
    private string _usualNote = "";

    protected override void OnCreate()
    {
        _text = RequireComponent<Text>();
        _usualNote = _text.Value;
    }

    protected override void OnFrame()
    {
        var player = PlayerManager.AllPlayers.Find(static player => player.Input.IsLeftWithoutPad);
        _text.Value = player == null ? _usualNote : string.Format(_note.Localise(), player.Details.PlayerIndex + 1);
    }
}
