namespace CornerOffice.Meta;

/// <summary>
/// Tells the player that the save or the settings could not be read, or that nothing can be saved. Each message is shown once, but the
/// one about saving is shown again each time the disk gets full.
/// </summary>
public sealed class SaveNotice : Behaviour
{
    private const float ShownSeconds = 12;

    /// <summary>
    /// The least number of seconds between two warnings about the disk. A disk that is almost full may accept one save and refuse the
    /// next.
    /// </summary>
    private const float SecondsBetweenDiskWarnings = 60;

    [Authored] private CanvasGroup _note = null!;
    [Authored] private Text _words = null!;
    [Authored, TextKey] private string _unreadableSettings = "";
    [Authored, TextKey] private string _unreadableSave = "";
    [Authored, TextKey] private string _damagedSave = "";
    [Authored, TextKey] private string _restoredSave = "";
    [Authored, TextKey] private string _cannotSave = "";

    private readonly HashSet<string> _told = [];
    private Routine? _showing;
    private float _nextDiskWarning;

    /// <summary>The message on the screen, or null.</summary>
    public string? Message => _note.GameObject.ActiveSelf ? _words.Value : null;

    protected override void OnFrame()
    {
        if (GameSaveDataController.IsInitialised && FindDamage() is { } damage) Tell(damage);
        FollowDisk();
    }

    /// <summary>
    /// Returns the message about the most serious damage that was found at the start, or null. There can be several kinds at once,
    /// because the copy that replaced a damaged file may be damaged, too.
    /// </summary>
    private string? FindDamage()
    {
        var condition = Preferences.Condition;
        var saves = GameSaveDataController.Instance;
        if (condition == PreferencesCondition.Unreadable) return _unreadableSettings;
        if (saves.HasLostProgress) return _unreadableSave;
        if (saves.HasLostSomeProgress || condition == PreferencesCondition.Damaged) return _damagedSave;
        return condition == PreferencesCondition.Restored ? _restoredSave : null;
    }

    private void FollowDisk()
    {
        if (!Preferences.CannotSave) _told.Remove(_cannotSave);
        else if (Time.RealNow >= _nextDiskWarning && Tell(_cannotSave)) _nextDiskWarning = Time.RealNow + SecondsBetweenDiskWarnings;
    }

    /// <summary>Shows a message. Returns false if it was shown before, or must wait for another one.</summary>
    private bool Tell(string message)
    {
        if (_showing is { HasEnded: false } || !_told.Add(message)) return false;
        _showing = StartRoutine(Show(message));
        return true;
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
