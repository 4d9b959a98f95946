namespace CornerOffice.Meta;

/// <summary>Tells the player, once for each, that a save or the settings could not be read, or that nothing can be saved.</summary>
public sealed class SaveNotice : Behaviour
{
    private const float ShownSeconds = 12;

    [Authored] private CanvasGroup _note = null!;
    [Authored] private Text _words = null!;
    [Authored, TextKey] private string _unreadableSettings = "";
    [Authored, TextKey] private string _unreadableSave = "";
    [Authored, TextKey] private string _cannotSave = "";

    private readonly HashSet<string> _told = [];
    private Routine? _showing;

    /// <summary>The words on the screen; null while there are none.</summary>
    public string? Message => _note.GameObject.ActiveSelf ? _words.Value : null;

    protected override void OnFrame()
    {
        if (Preferences.WasUnreadable) Tell(_unreadableSettings);
        if (GameSaveDataController.HasInstance && GameSaveDataController.Instance.HasLostProgress) Tell(_unreadableSave);
        if (Preferences.CannotSave) Tell(_cannotSave);
    }

    /// <summary>A message waits for the one before it.</summary>
    private void Tell(string message)
    {
        if (_showing is not { HasEnded: false } && _told.Add(message)) _showing = StartRoutine(Show(message));
    }

    private IEnumerator Show(string message)
    {
        _words.Value = message;
        _note.GameObject.SetActive(true);
        yield return Tween.Fade(_note, 1, 0.3f).InRealTime();
        yield return Wait.RealSeconds(ShownSeconds);
        yield return Tween.Fade(_note, 0, 0.6f).InRealTime();
        _note.GameObject.SetActive(false);
    }
}
