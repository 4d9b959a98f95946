namespace CornerOffice.Presentation;

/// <summary>Tells players with gamepads who has the keyboard, and so can type the name next to this note.</summary>
public sealed class TypistNote : Behaviour
{
    /// <summary>The note. {0} stands for the players who can type.</summary>
    [Authored] private LocalisedString _note = new();

    [Authored] private GameObject _plate = null!;
    [Authored] private Text _words = null!;

    protected override void OnFrame()
    {
        var typists = PlayerManager.AllPlayers.FindAll(NameEntry.HasKeyboard);
        // The note is hidden while the first typist uses the mouse or the touch screen, because a page may show buttons in the same place.
        _plate.SetActive(typists.Count > 0 && typists.Count < PlayerManager.PlayerCount && !typists[0].Input.LastInputWasPointer);
        _words.Value = string.Format(_note.Localise(), string.Join(' ', typists.Select(static player => player.Details.ColoredSign)));
    }
}
