using System.Text.Json;
using static CornerOffice.LevelBuilder.LevelBuilderSaveController;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// Creates, saves and loads levels, and leaves the level builder. Players are asked before unsaved changes are lost, and a damaged file
/// changes nothing.
/// </summary>
public sealed class DrawingFiles : Behaviour
{
    [Authored] private DrawingBoard _board = null!;
    [Authored] private TextField _nameField = null!;
    [Authored] private GameObject _cabinet = null!;
    [Authored] private Transform _savedLevels = null!;
    [Authored, Template] private ChoiceButton _levelButton = null!;
    [Authored] private LevelBuilderLevelAsset _sample = null!;
    [Authored] private EffectSoundBank? _saveSound;

    private byte[] _savedText = [];

    /// <summary>The name under which the level was last saved or loaded, or null. That file can be replaced without a question.</summary>
    private string? _ownFile;

    private LevelBuilderController Builder => _board.Builder;
    private LevelBuilderLevelObject Level => Builder.CurrentLevel;
    private bool IsSaved => LevelJsonWriter.Write(Level).SequenceEqual(_savedText);

    protected override void OnBegin()
    {
        _board.Edited = KeepEdits;
        _nameField.Changed = words =>
        {
            Level.DisplayName = words.Trim();
            KeepEdits();
        };
        var mustTellOfWaiting = SaveEditsThatWereCutOff(out var cutOff);
        if (cutOff is { DisplayName: { } name })
        {
            Open(cutOff, name, ownFile: name);
            _board.Tell(BuilderTexts.Get("Cut Off"));
        }
        else OpenSample();
        if (mustTellOfWaiting) _board.Refuse("Still Waiting");
    }

    protected override void OnDestroy() => UnsavedEdits.Forget(UnsavedEdits.RoomKey);

    /// <summary>
    /// Saves the level when the player closes the window. The player isn't asked, so files of other levels are never replaced.
    /// </summary>
    protected override void OnQuit()
    {
        if (IsSaved) return;
        ChooseFile(Level, _ownFile);
        Save();
    }

    public void OnNewTopDownPressed() => WhenNothingIsLost(() => OpenNew(ELevelBuilderMode.XZ));
    public void OnNewSideViewPressed() => WhenNothingIsLost(() => OpenNew(ELevelBuilderMode.XY));
    public void OnTownPressed() => WhenNothingIsLost(() => SceneController.LoadScene(GameSettings.SceneLoadSettings.OpenWorld));

    public void OnBackPressed()
    {
        if (_cabinet.ActiveSelf) CloseCabinet();
        else if (EventSystem.IsTyping) EventSystem.Selected = null;
        else OnTownPressed();
    }

    public void OnSavePressed()
    {
        var name = Level.GetFileName();
        if (!SafeFile.IsValidName(name)) _board.Refuse("Bad Name");
        else if (name != _ownFile && File.Exists(PathOf(name))) BuilderTexts.Ask("Replace File", Save);
        else Save();
    }

    public void OnLoadPressed()
    {
        ChoiceButton.RemoveAll(_savedLevels);
        foreach (var name in SavedLevelNames()) AddToCabinet(name, name, () => Load(name));
        AddToCabinet("Sample", BuilderTexts.Get("Fresh Sample"), () => WhenNothingIsLost(OpenSample));
        _cabinet.SetActive(true);
    }

    public void CloseCabinet() => _cabinet.SetActive(false);

    private void AddToCabinet(string name, string caption, Action open) =>
        Instantiate(_levelButton, _savedLevels).SetUp(new(name, caption, CloseCabinet + open));

    private void WhenNothingIsLost(Action go)
    {
        if (IsSaved) go();
        else BuilderTexts.Ask("Discard Changes", go);
    }

    private void Save()
    {
        if (LevelInspection.Inspect(Level) != LevelFault.None || !Builder.SaveController.SaveLevelObjectToDisk(Level, out _))
        {
            _board.Refuse("Not Saved");
            return;
        }
        Remember(Level.DisplayName);
        _saveSound.Play();
        _board.Tell(BuilderTexts.Get("Saved"));
    }

    private void Load(string name)
    {
        var level = Builder.SaveController.LoadLevelObjectFromPath(PathOf(name));
        level?.OnDeserialize();
        var fault = level is null ? WhyUnreadable(PathOf(name)) : LevelInspection.Inspect(level);
        if (fault != LevelFault.None) _board.Refuse($"File {fault}");
        else WhenNothingIsLost(() =>
        {
            Open(level!, name, ownFile: name);
            _board.Tell(BuilderTexts.Get(HasUnknownPieces() ? "Loaded In Part" : "Loaded"));
        });
    }

    /// <summary>Stores the unsaved edits, in case the game is cut off.</summary>
    private void KeepEdits()
    {
        var text = LevelJsonWriter.Write(Level);
        if (text.SequenceEqual(_savedText)) UnsavedEdits.Forget(UnsavedEdits.RoomKey);
        else UnsavedEdits.Keep(UnsavedEdits.RoomKey, _ownFile ?? "", text);
    }

    /// <summary>
    /// Saves edits from an earlier session that was cut off, and hands over the latest level among them. Returns whether the player must
    /// be told that some edits couldn't be written to the disk yet.
    /// </summary>
    private bool SaveEditsThatWereCutOff(out LevelBuilderLevelObject? latest)
    {
        LevelBuilderLevelObject? saved = null;
        var mustTellOfWaiting = UnsavedEdits.Rescue(UnsavedEdits.RoomKey, (ownFile, text, isLatest) =>
        {
            var files = Builder.SaveController;
            if (ReadValidLevel(text) is not { } level) return files.SaveTextToDisk(FindFreeName(BuilderTexts.Get("Untitled")), text);
            ChooseFile(level, isLatest ? ownFile : null);
            if (!files.SaveLevelObjectToDisk(level, out _)) return false;
            saved ??= level;
            return true;
        });
        latest = saved;
        return mustTellOfWaiting;
    }

    /// <summary>Returns the level in a text, or null if it can't be opened.</summary>
    private static LevelBuilderLevelObject? ReadValidLevel(byte[] text)
    {
        try
        {
            var level = LevelJsonReader.Read<LevelBuilderLevelObject>(text);
            level?.OnDeserialize();
            return level is not null && LevelInspection.Inspect(level) == LevelFault.None ? level : null;
        }
        catch (JsonException error)
        {
            Log.Error($"A level that was cut off cannot be read. {error.Message}");
            return null;
        }
    }

    /// <summary>Gives a level a name under which it can be saved without a question, because it replaces no other file.</summary>
    private static void ChooseFile(LevelBuilderLevelObject level, string? ownFile)
    {
        var name = SafeFile.IsValidName(level.DisplayName) ? level.DisplayName : BuilderTexts.Get("Untitled");
        level.DisplayName = name == ownFile ? name : FindFreeName(name);
    }

    private static string FindFreeName(string wanted) => UnsavedEdits.FindFreeName(wanted, static name => File.Exists(PathOf(name)));

    private static LevelFault WhyUnreadable(string path)
    {
        try
        {
            return SafeFile.SizeOf(path) > LargestFileBytes ? LevelFault.TooLarge : LevelFault.Damaged;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The file is gone or can't be accessed, or it is a link to a file that doesn't exist.
            return LevelFault.Damaged;
        }
    }

    /// <summary>
    /// Returns whether the level has pieces that this game doesn't know. They stay in the level, and are saved with it again.
    /// </summary>
    private bool HasUnknownPieces() =>
        Level.PropObjects.Exists(prop => prop.InstantiatedPropObject == null)
        || Level.UnitObjects.Exists(unit => unit.InstantiatedUnitObject == null)
        || Level.BoundaryWallObjects.Any(piece => Builder.ExteriorSet?.GetPrefabForWallObject(piece) == null);

    private void OpenNew(ELevelBuilderMode mode)
    {
        Builder.CreateNewLevel(mode);
        Open(Level, BuilderTexts.Get("Untitled"));
    }

    private void OpenSample()
    {
        var level = Builder.SaveController.GetLevelObjectFromAsset(_sample)!;
        level.LevelGUID = LevelBuilderLevelObject.GetFreshGUID();
        Open(level, BuilderTexts.Get("Sample"));
    }

    private void Open(LevelBuilderLevelObject level, string name, string? ownFile = null)
    {
        level.DisplayName = name;
        _nameField.SetWithoutNotice(name);
        _board.Open(level);
        Remember(ownFile);
    }

    private void Remember(string? ownFile)
    {
        _ownFile = ownFile;
        _savedText = LevelJsonWriter.Write(Level).ToArray();
        UnsavedEdits.Forget(UnsavedEdits.RoomKey);
    }
}
