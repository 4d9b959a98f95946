namespace CornerOffice.Presentation;

/// <summary>Beside a name that is left to the player who has the keyboard: tells those with pads who that is.</summary>
public sealed class TypistNote : Behaviour
{
    /// <summary>With {0} for those who can write.</summary>
    [Authored] private LocalisedString _note = new();

    [Authored] private GameObject _plate = null!;
    [Authored] private Text _words = null!;

    protected override void OnFrame()
    {
        var typists = PlayerManager.AllPlayers.FindAll(SkippedLetters.HasKeyboard);
        _plate.SetActive(typists.Count > 0 && typists.Count < PlayerManager.PlayerCount && !typists[0].Input.LastInputWasPointer);
        _words.Value = string.Format(_note.Localise(), string.Join(' ', typists.Select(static player => player.Details.ColoredSign)));
    }
}
