namespace CornerOffice.LevelBuilder;

/// <summary>
/// The scene in which players make custom games. It shows the menu of custom games, or the six screens of one game, which slide sideways.
/// </summary>
public sealed class CustomGameSetupUI : SingletonBehaviour<CustomGameSetupUI>
{
    private const float ScreenWidth = 1920;
    private const float ShiftSeconds = 0.2f;
    private const float OtherTabAlpha = 0.3f;
    private const float SecondsBetweenLooksAtEdits = 1;

    /// <summary>The name of the game to open when the scene starts. If it is empty, the menu is shown.</summary>
    [PerRun] public static string saveToLoad = "";

    [PerRun] public static bool showWarningsOnLoad;

    [Authored] private CustomGameScreen _pauseMenu = null!;
    [Authored] private CustomGameScreen _warningsPopup = null!;

    /// <summary>The box that asks players what to do with unsaved changes before they leave.</summary>
    [Authored] private CustomGameScreen _unsavedPopup = null!;

    /// <summary>The text in the pause menu that tells whether there are unsaved changes.</summary>
    [Authored] private Text _changesText = null!;

    [Authored] private LocalisedString _changesSaved = new();
    [Authored] private LocalisedString _changesUnsaved = new();
    [Authored] private Text _warningsText = null!;
    [Authored] private CustomGameSceneTransition _sceneTransition = null!;
    [Authored] private CustomGameMenuScreen _menuScreen = null!;
    [Authored] private GameObject _setupContainer = null!;
    [Authored] private Transform _screensContainer = null!;
    [Authored] private Text _gameNameText = null!;

    /// <summary>The tabs, one for each screen.</summary>
    [Authored] private List<CanvasGroup> _tabs = [];

    private CustomGameScreen[] _screens = [];
    private int _screenIndex;
    private Tween? _shift;
    private bool _isTransitioningScene;
    private byte[] _savedGame = [];
    private float _nextLookAtEdits;

    public SetupControls Controls { get; private set; } = null!;
    public CustomGameScreen CurrentScreen => _screens[_screenIndex];
    public SettingsScreen SettingsScreen => (SettingsScreen)_screens[0];
    public ChooseMovesScreen ChooseMovesScreen => (ChooseMovesScreen)_screens[1];
    public ChoosePassivesScreen ChoosePassivesScreen => (ChoosePassivesScreen)_screens[2];
    public FloorBuilderScreen FloorBuilderScreen => (FloorBuilderScreen)_screens[3];
    public PlayScreen PlayScreen => (PlayScreen)_screens[5];

    private bool IsSaved => CustomGameFormat.Write(_pauseMenu.CustomGameData).SequenceEqual(_savedGame);

    /// <summary>
    /// The screen that is in front while no box is open: the menu of custom games, the pause menu or the current one of the six screens.
    /// </summary>
    private CustomGameScreen ScreenBehindBoxes
    {
        get
        {
            if (!_setupContainer.ActiveSelf) return _menuScreen;
            return _pauseMenu.GameObject.ActiveSelf ? _pauseMenu : CurrentScreen;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Controls = new();
        if (PlayerManager.AllPlayers.MaxBy(static player => player.Input.ControlSet.LastInputAt) is { } founder)
            Controls.BeginLike(founder.Input.ControlSet);
        _screens = _screensContainer.GetComponentsInChildren<CustomGameScreen>(includeInactive: true);
        foreach (var text in GetComponentsInChildren<Text>(includeInactive: true)) text.Player = Controls;
    }

    protected override void OnBegin()
    {
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(delay: 0.2f, followTransform: null);
        foreach (var screen in _screens) screen.DisableInteraction();
        var areEditsStillUnsaved = CustomGameManager.SaveEditsThatWereCutOff();
        var name = saveToLoad;
        var showsWarnings = showWarningsOnLoad;
        (saveToLoad, showWarningsOnLoad) = ("", false);

        var game = name.IsNullOrEmpty() ? null : CustomGameManager.LoadCustomGameData(name);
        _menuScreen.GameObject.SetActive(game is null);
        _setupContainer.SetActive(game is not null);
        if (areEditsStillUnsaved) ShowProblem("UI_Label_Startup_StillWaiting");
        if (game is null) return;
        SetupFromCustomGame(game);
        ShiftScreens(0);
        if (showsWarnings) ShowWarnings(game);
    }

    /// <summary>
    /// Handles the shortcuts after all screens have read theirs, so that one press of Escape can't close a box and also affect the screen
    /// behind it.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (_isTransitioningScene) return;
        if (_setupContainer.ActiveSelf && Time.RealNow >= _nextLookAtEdits) KeepEdits();
        Controls.FollowLetterKeys();
        if (Controls.Back.WasPressed) GoBack();
        if (SettingsScreen.IsVictoryMessageInputSelected && Controls.LastInput != InputKind.Gamepad) return;
        if (Controls.Previous.WasPressed) ShiftScreens(-1);
        if (Controls.Next.WasPressed) ShiftScreens(1);
    }

    /// <summary>Saves the game when the player closes the window, without a question.</summary>
    protected override void OnQuit()
    {
        if (_setupContainer.ActiveSelf && !IsSaved) TrySave(_pauseMenu.CustomGameData);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CustomGameManager.ForgetEdits();
        Controls.Dispose();
    }

    public void SetupFromCustomGame(CustomGameData customGameData)
    {
        _gameNameText.IsPlain = true;
        var name = CustomGameData.WriteOut(customGameData.saveName);
        _gameNameText.Value = LocalisationManager.LocaliseKey("UI_Label_Startup_CompanyName") + name;
        foreach (var screen in _screens) screen.Setup(customGameData);
        _pauseMenu.Setup(customGameData);
        _savedGame = CustomGameFormat.Write(customGameData);
    }

    public void GoToScreen(int newScreenIndex) => ShiftScreens(newScreenIndex - _screenIndex);

    public void ShiftScreens(int direction)
    {
        var index = _screenIndex + direction;
        if (!_setupContainer.ActiveSelf || _shift is { IsRunning: true } || index < 0 || index >= _screens.Length) return;
        if (direction != 0 && !CurrentScreen.IsInteractable) return;
        CurrentScreen.DisableInteraction();
        _screenIndex = index;
        if (direction != 0) _shift = Tween.MoveBy(_screensContainer, Vector3.Left * (direction * ScreenWidth), ShiftSeconds).InRealTime();
        CurrentScreen.EnableInteraction();
        for (var i = 0; i < _screens.Length; i++)
        {
            _tabs[i].Alpha = i == index ? 1 : OtherTabAlpha;

            // In a wide window, the screens to the left and right would be visible, so they are faded out.
            Tween.Fade(_screens[i].RequireComponent<CanvasGroup>(), i == index ? 1 : 0, ShiftSeconds).InRealTime();
        }
    }

    /// <summary>Closes the box in front. If there is none, it opens or closes the pause menu, or leaves the menu of custom games.</summary>
    public void GoBack()
    {
        if (_isTransitioningScene) return;
        if (_warningsPopup.GameObject.ActiveSelf) ToggleWarningsPopup(false);
        else if (_unsavedPopup.GameObject.ActiveSelf) _unsavedPopup.ShowOver(_pauseMenu, isOn: false);
        else ScreenBehindBoxes.OnEscapePressed();
    }

    public void TogglePauseMenu() => TogglePauseMenu(!_pauseMenu.GameObject.ActiveSelf);

    public void TogglePauseMenu(bool isOn)
    {
        if (_pauseMenu.GameObject.ActiveSelf == isOn) return;
        _changesText.Value = (IsSaved ? _changesSaved : _changesUnsaved).Localise();
        _pauseMenu.ShowOver(CurrentScreen, isOn);
        TimeManager.Instance.SnapTimeScaleTo(isOn ? 0 : 1, this);
    }

    public void ToggleWarningsPopup(bool isOn) => _warningsPopup.ShowOver(ScreenBehindBoxes, isOn);

    public void UpdateWarningsText(CustomGameData customGameData) =>
        _warningsText.Value = string.Concat(customGameData.GetWarnings().Select(static key => LocalisationManager.LocaliseKey(key) + "\n"));

    /// <summary>Shows a problem with a file in the warnings box.</summary>
    public void ShowProblem(string key)
    {
        _warningsText.Value = LocalisationManager.LocaliseKey(key);
        ToggleWarningsPopup(true);
    }

    public void PlayGame(CustomGameScreen screen) => PlayGame(screen.CustomGameData);

    /// <summary>
    /// Plays a game. The game must already be saved, because the next scene reads it from its file. If the game can't be played, the
    /// reasons are shown instead.
    /// </summary>
    public void PlayGame(CustomGameData customGameData)
    {
        if (customGameData.GetWarnings().Count > 0) ShowWarnings(customGameData);
        else if (!_isTransitioningScene) BeginGame(customGameData);
    }

    /// <summary>Saves a game. Returns false if the disk has refused it, and shows that in the warnings box.</summary>
    public bool TrySave(CustomGameData game)
    {
        var isSaved = CustomGameManager.SaveCustomGameData(game);
        if (isSaved) _savedGame = CustomGameFormat.Write(game);
        else ShowProblem("UI_Label_Startup_NotSaved");
        KeepEdits();
        return isSaved;
    }

    /// <summary>Returns to the menu of custom games. If there are unsaved changes, the player is asked first.</summary>
    public void AskToExit()
    {
        if (IsSaved) ExitToCustomGameMenu();
        else _unsavedPopup.ShowOver(_pauseMenu, isOn: true);
    }

    public void SaveAndExit()
    {
        _unsavedPopup.ShowOver(_pauseMenu, isOn: false);
        if (TrySave(_pauseMenu.CustomGameData)) ExitToCustomGameMenu();
    }

    public void ExitToCustomGameMenu()
    {
        TogglePauseMenu(false);
        SceneController.RestartCurrentScene();
    }

    /// <summary>Stores the unsaved edits, in case the game is cut off.</summary>
    private void KeepEdits()
    {
        _nextLookAtEdits = Time.RealNow + SecondsBetweenLooksAtEdits;
        var game = _pauseMenu.CustomGameData;
        var text = CustomGameFormat.Write(game);
        if (text.SequenceEqual(_savedGame)) CustomGameManager.ForgetEdits();
        else CustomGameManager.KeepEdits(game.saveName, text);
    }

    private void ShowWarnings(CustomGameData game)
    {
        UpdateWarningsText(game);
        ToggleWarningsPopup(true);
    }

    private void BeginGame(CustomGameData game)
    {
        _isTransitioningScene = true;
        TogglePauseMenu(false);
        ScreenBehindBoxes.DisableInteraction();
        Log.Info($"Playing game: {game.saveName}");
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        PlayerAbilities.InitialiseAllPlayersWithData(game, LevelInfo.NormalTowerStartup);
        CustomGameManager.saveToLoad = game.saveName;
        _sceneTransition.StartTransition();
    }
}
