/*
 * Runs a menu whose state is held in _toggledButton: null means that nothing is open, the new game
 * button means the name form, and the play or edit button means the list of saved games. Open
 * enters a state and OnEscapePressed leaves it. Play and edit share one list, so LoadGame looks at
 * the button that opened it to decide what a click on a save does. Editing passes the save's name
 * on through static fields and restarts the scene.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>The menu in which players create a company, or choose a saved one to play or edit it.</summary>
public sealed partial class CustomGameMenuScreen : CustomGameScreen
{
    private const float SlideSeconds = 0.25f;

    /// <summary>How far the buttons below the open list move down.</summary>
    private const float ListHeight = 390;

    /// <summary>
    /// How far below its opener the list is placed.
    /// </summary>
    private const float ListDrop = 50;

    [Authored] private SceneReference _previousMenuScene = null!;
    [Authored] private Button _newGameButton = null!;
    [Authored] private Button _playGameButton = null!;
    [Authored] private Button _editGameButton = null!;
    [Authored] private Button _folderButton = null!;
    [Authored] private CanvasGroup _savedGamesScrollView = null!;
    [Authored] private Transform _savedGamesButtonContainer = null!;
    [Authored, Template] private Button _savedGameButtonPrefab = null!;
    [Authored] private EffectSoundBank? _buttonSubmitSound;

    private readonly List<Button> _savedGameButtons = [];

    /// <summary>The button whose list or name form is open.</summary>
    private Button? _toggledButton;

    /// <summary>
    /// The latest slide of the list. SlideList completes it before it starts another.
    /// </summary>
    private Tween? _slide;

    private bool IsListOpen => _toggledButton == _playGameButton || _toggledButton == _editGameButton;

    protected override void OnBegin()
    {
        // This comes before Select, because it also decides which buttons are interactable.
        LoadSavedGamesList();
        // A height of 0 is the closed state, the same in which SlideList leaves the list when it
        // closes.
        _savedGamesScrollView.Transform.LocalScale = new(1, 0, 1);
        _savedGamesScrollView.Interactable = false;
        _newGameButton.Select();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_toggledButton == _newGameButton) ReadNameKeys();
    }

    /// <summary>
    /// Updates the list of saved games when the window gets the focus, because the player may have added a file to the folder.
    /// </summary>
    protected override void OnFocus(bool focused)
    {
        if (focused && GameObject.ActiveInHierarchy) LoadSavedGamesList();
    }

    public override GameObject? FindFirstSelectedObject()
    {
        // Null if the list has become empty while it was open.
        if (IsListOpen) return _savedGameButtons.FirstOrDefault()?.GameObject;
        return _toggledButton == null ? _newGameButton.GameObject : _saveNameInputField.GameObject;
    }

    public override void OnEscapePressed()
    {
        if (_toggledButton is not { } opener)
        {
            SceneController.LoadScene(_previousMenuScene);
            return;
        }
        // SlideList and IsListOpen read _toggledButton, so it is cleared only after this.
        if (IsListOpen) SlideList(isOpen: false);
        else ShowNameForm(false);
        _toggledButton = null;
        // Open has disabled the opener, so the buttons are enabled again before it is selected.
        SetAllButtonsInteractable(true);
        opener.Select();
    }

    public void LoadSavedGamesList()
    {
        // Destroyed at once, so that the old buttons are gone from the container before the new
        // ones are added.
        foreach (var button in _savedGameButtons) DestroyImmediate(button.GameObject);
        _savedGameButtons.Clear();
        foreach (var name in CustomGameManager.GetSavedGames())
        {
            var button = Instantiate(_savedGameButtonPrefab, _savedGamesButtonContainer);
            var label = button.RequireComponentInChildren<Text>();
            label.IsPlain = true;
            label.Value = CustomGameData.WriteOut(name);
            // The label shows the written-out name, but the click passes on the name as
            // GetSavedGames gave it, because the game is loaded by that name.
            button.Clicked += () => LoadGame(name);
            _savedGameButtons.Add(button);
        }
        // The list can be reloaded while it or the name form is open, and then the menu's buttons
        // must stay disabled.
        SetAllButtonsInteractable(_toggledButton == null);
    }

    public void SetAllButtonsInteractable(bool interactable)
    {
        _newGameButton.Interactable = _folderButton.Interactable = interactable;
        // Playing and editing need at least one saved game.
        _playGameButton.Interactable = _editGameButton.Interactable = interactable && _savedGameButtons.Count > 0;
    }

    public void HandleNewGameButtonClicked() => Open(_newGameButton);
    public void HandlePlayGameButtonClicked() => Open(_playGameButton);
    public void HandleEditGameButtonClicked() => Open(_editGameButton);

    public void LoadGame(string saveName)
    {
        _buttonSubmitSound.Play();
        // Without this, a click after the list has closed would count as a click for playing,
        // because only the edit button is tested below.
        if (!IsListOpen) return;
        if (CustomGameManager.LoadCustomGameData(saveName) is not { } game)
        {
            Log.Error($"Custom game data with save name {saveName} couldn't load, for some reason...");
            CustomGameSetupUI.Instance.ShowProblem("UI_Label_Startup_Unreadable");
        }
        else if (_toggledButton == _editGameButton) Edit(saveName, showWarnings: false);
        else if (game.GetWarnings().Count > 0) Edit(saveName, showWarnings: true);
        else CustomGameSetupUI.Instance.PlayGame(game);
    }

    /// <summary>
    /// Opens a saved game in the editor, also one that TryCreateNewGame has just saved. The static
    /// fields outlive the scene, so they must be set before the restart.
    /// </summary>
    private static void Edit(string saveName, bool showWarnings)
    {
        CustomGameSetupUI.saveToLoad = saveName;
        CustomGameSetupUI.showWarningsOnLoad = showWarnings;
        SceneController.RestartCurrentScene();
    }

    private void Open(Button opener)
    {
        _buttonSubmitSound.Play();
        // Set first, because IsListOpen, SlideList and FindFirstSelectedObject all depend on it.
        _toggledButton = opener;
        SetAllButtonsInteractable(false);
        if (IsListOpen) SlideList(isOpen: true);
        else ShowNameForm(true);
        EventSystem.Selected = FindFirstSelectedObject();
    }

    /// <summary>
    /// Opens or closes the list under the button in _toggledButton, which must not be null. The
    /// buttons below move by a distance, not to a fixed place, so each opening needs one closing
    /// with the same opener.
    /// </summary>
    private void SlideList(bool isOpen)
    {
        // A slide that was cut off halfway would leave the buttons in the wrong place: after
        // moving down 195 of 390, moving up 390 would put them 195 too high.
        _slide?.Complete();
        var list = _savedGamesScrollView.Transform;
        list.LocalPosition = _toggledButton!.Transform.LocalPosition + Vector3.Down * ListDrop;
        _savedGamesScrollView.Interactable = isOpen;

        // The opener itself stays where it is. Under the play button, the edit and folder buttons
        // make room; under the edit button, only the folder button does.
        Button[] below = _toggledButton == _playGameButton ? [_editGameButton, _folderButton] : [_folderButton];
        var way = (isOpen ? Vector3.Down : Vector3.Up) * ListHeight;
        var moves = below.Select(button => Tween.MoveBy(button.Transform, way, SlideSeconds));
        _slide = Tween.Together([Tween.Scale(list, new(1, isOpen ? 1 : 0, 1), SlideSeconds), .. moves]).InRealTime();
    }
}
