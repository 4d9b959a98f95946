namespace CornerOffice.LevelBuilder;

/// <content>The form for the name of a new company. Players can type it, or use a suggestion if they have no keyboard.</content>
public sealed partial class CustomGameMenuScreen
{
    private const float WiggleStepSeconds = 0.05f;
    private const float WarningSeconds = 3;
    private const float WarningFadeSeconds = 2;

    /// <summary>The text field with its buttons. It is shown in place of the button for a new game.</summary>
    [Authored] private GameObject _nameForm = null!;

    [Authored] private TextField _saveNameInputField = null!;
    [Authored] private Text _gameExistsWarningText = null!;

    // A suggested name has a first word and a last word.
    [Authored] private LocalisedString _suggestion = new();
    [Authored] private List<LocalisedString> _firstWords = [];
    [Authored] private List<LocalisedString> _lastWords = [];

    private Tween? _saveNameInputWiggle;
    private Tween? _warningFade;
    private int _formShownFrame;

    public void SuggestName()
    {
        _saveNameInputField.Value =
            string.Format(_suggestion.Localise(), _firstWords.ChooseRandom().Localise(), _lastWords.ChooseRandom().Localise());
        _saveNameInputField.Mark();
    }

    public void TryCreateNewGame()
    {
        Log.Info("Trying to create a new custom game...");
        var name = _saveNameInputField.Value.ToLowerInvariant().Trim();
        if (name.Length == 0) Refuse("UI_Label_Startup_NoName");
        else if (!name.All(SafeFile.IsValidInName)) Refuse("UI_Label_Startup_BadSign");
        else if (!SafeFile.IsValidName(name)) Refuse("UI_Label_Startup_BadName");
        else if (CustomGameManager.DoesSaveExist(name)) Refuse("UI_Label_Startup_NameTaken");
        else if (!CustomGameManager.SaveCustomGameData(new() { saveName = name })) Refuse("UI_Label_Startup_NotSaved");
        else Edit(name, showWarnings: false);
    }

    private void ShowNameForm(bool isShown)
    {
        _formShownFrame = Time.Frame;
        _newGameButton.GameObject.SetActive(!isShown);
        _nameForm.SetActive(isShown);
    }

    private void ReadNameKeys()
    {
        // The press that has opened the form must not confirm it.
        if (Time.Frame == _formShownFrame) return;
        if (Controls.Suggest.WasPressed) SuggestName();
        if (Controls.Submit.WasPressed) TryCreateNewGame();
    }

    private void Refuse(string reasonKey)
    {
        UISoundHolder.Current.PlayUIFailSound();
        if (_saveNameInputWiggle is not { IsRunning: true })
            _saveNameInputWiggle = Tween.Sequence(Jerk(-1), Jerk(2), Jerk(-2), Jerk(1)).InRealTime();

        _warningFade?.Stop();
        _gameExistsWarningText.Value = LocalisationManager.LocaliseKey(reasonKey);
        _gameExistsWarningText.Color = _gameExistsWarningText.Color.WithAlpha(1);
        _warningFade = Tween.Sequence(Tween.Pause(WarningSeconds), Tween.Fade(_gameExistsWarningText, 0, WarningFadeSeconds)).InRealTime();
    }

    private Tween Jerk(int steps) => Tween.Together(
        Tween.MoveBy(_saveNameInputField.Transform, Vector3.Right * (20 * steps), WiggleStepSeconds),
        Tween.RotateBy(_saveNameInputField.Transform, Vector3.Back * (5 * steps), WiggleStepSeconds));
}
