namespace CornerOffice.Presentation;

/// <summary>The pause menu, which looks like a memo. The level manager creates one for every level.</summary>
public sealed partial class PauseMenu : SingletonBehaviour<PauseMenu>
{
    private const float CooldownSeconds = 0.3f;
    private const float UnfoldSeconds = 1;
    private const float SecondsPerButton = 0.05f;
    private const float ToSettingsFadeSeconds = 0.1f;
    private const float FromSettingsFadeSeconds = 0.2f;

    /// <summary>The content of the menu, which is active only while the menu is open.</summary>
    public GameObject pauseMenuWrapper = null!;

    public CanvasGroup pauseMenuGroup = null!;
    public CanvasGroup basePausePanel = null!;
    public CanvasGroup settingsPausePanel = null!;
    public PaperFoldBackground paperFoldBg = null!;
    public SettingsMenu settingsMenu = null!;

    // The keys or buttons of each player.
    public WorldSpaceSpringReveal p1ControlGuide = null!;
    public WorldSpaceSpringReveal p2ControlGuide = null!;
    public WorldSpaceSpringReveal p3ControlGuide = null!;
    public WorldSpaceSpringReveal p4ControlGuide = null!;

    [Authored] private PersonnelFile _file = null!;

    private bool _isPaused;
    private bool _isIntro;
    private bool _isGameplay;
    private bool _isLeaving;
    private float _cooldownEnd;
    private int _closedInFrame = -1;
    private List<WorldSpaceSpringReveal> _buttonsBeingShown = [];
    private WorldSpaceSpringReveal[] _settingsButtonsBeingShown = [];
    private IEnumerator? _settingsMenuDisplayRoutine;

    /// <summary>Called with true when the menu opens, and with false when it closes.</summary>
    [PerRun] public static Action<bool>? OnPauseScreenChangedEvent;

    [PerRun] public static Action? OnPauseScreenLoadScene;

    /// <summary>
    /// The real time at which the menu last checked whether a gamepad was disconnected. The next level's menu goes on from there, so that
    /// each loss pauses the game once.
    /// </summary>
    [PerRun] private static float _padsCheckedAt;

    public static bool IsPaused => HasInstance && Instance._isPaused;

    /// <summary>
    /// Whether the game must ignore input. This is true while it is paused, and in the frame in which it resumes, because the press that
    /// closed the menu is not meant for a hero.
    /// </summary>
    public static bool HoldsInput => HasInstance && (Instance._isPaused || Instance._closedInFrame == Time.Frame);

    /// <summary>The player who paused the game, or null if no player did.</summary>
    public Player? Caller { get => field.OrNull(); private set; }

    /// <summary>The touch controls, or null while the level has none.</summary>
    public static CanvasGroup? JoyObj => JoyManager.instance.OrNull()?.RequireComponent<CanvasGroup>();

    private WorldSpaceSpringReveal[] ControlGuides => [p1ControlGuide, p2ControlGuide, p3ControlGuide, p4ControlGuide];

    private static bool IsAnotherScreenOpen => PhoneActivity.IsShowingNotice || ScreenTransitionOverlay.Instance.IsBlackScreen
        || AreYouSurePanel.HoldsInput || UpgradeMenuContoller.IsOpen || (UnlockScreen.HasInstance && UnlockScreen.Instance.IsActive);

    /// <summary>
    /// Whether a player presses pause. During a story or in a shop, heroes ignore their controls, but the game can still be paused. A pause
    /// that began by itself can be ended at any time.
    /// </summary>
    private static bool IsPausePressed => IsPaused || StoryMomentController.PlayingSequence || ShopManager.InUse != null
        ? PlayerManager.AllPlayers.Exists(static player => player.Input.PressPauseForUI())
        : PlayerInput.AnyPlayerPressesPause(gamePadOnly: false, keyboardOnly: false);

    protected override void OnBegin()
    {
        var scene = SceneController.CurrentActiveScene;
        _isIntro = Array.Exists(LevelInfo.AllLevelInfos, level => level.IsAnIntroScene(scene));
        _isGameplay = Array.Exists(LevelInfo.AllLevelInfos, level => level.gameplayScene?.SceneName == scene.Name);
        _settingsButtonsBeingShown = settingsMenu.GetRows();
        MenuSteps.HideQuietly([.. ControlGuides, .. basePausePanel.GetComponentsInChildren<WorldSpaceSpringReveal>(includeInactive: true)]);
        MenuSteps.HideQuietly(_settingsButtonsBeingShown);

        // The settings panel is inactive until the first pause, but the level needs the settings now.
        settingsMenu.ApplySettings();
    }

    protected override void OnFrame()
    {
        if (Application.IsDevelopment && Input.IsHeld(Key.LeftControl) && Input.WasReleased(Key.U)) UnlockManager.UnlockEverything();
        if (_isLeaving || IsAnotherScreenOpen) return;
        if (settingsMenu.HandleBackPress()) OnBackFromSettingsPressed();
        else if (!settingsMenu.IsShowing && IsPausePressed) TogglePauseMenu();
        else PauseIfInterrupted();
    }

    /// <summary>
    /// Pauses the game when a gamepad is disconnected or when the window loses focus, so that no hero is beaten meanwhile. For a moment,
    /// the menu can't be closed, because the other players may still press hit and jump.
    /// </summary>
    private void PauseIfInterrupted()
    {
        var isPadLost = PlayerManager.AllPlayers.Exists(static player =>
            player.Input.IsLeftWithoutPad && player.Input.LostPadAt >= _padsCheckedAt);
        _padsCheckedAt = Time.RealNow;
        if (_isPaused || (!isPadLost && Application.IsFocused)) return;
        _cooldownEnd = Time.RealNow + CooldownSeconds;
        SetPauseMenuEnabled(true);
        if (!Application.IsFocused) Application.GoOnUnfocused(UnfoldSeconds);
    }

    /// <summary>
    /// Waits for a number of real seconds. Seconds in which the pause menu is open don't count. If players leave the level through the
    /// menu, it stays open until the next scene is loaded, so the code after the wait never runs.
    /// </summary>
    public static IEnumerator WaitUnpaused(float seconds)
    {
        for (; seconds > 0; seconds -= IsPaused ? 0 : Time.RealDelta) yield return null;
    }

    public void TogglePauseMenu()
    {
        if (Time.RealNow < _cooldownEnd) return;
        _cooldownEnd = Time.RealNow + CooldownSeconds;
        SetPauseMenuEnabled(!_isPaused);
    }

    /// <summary>
    /// Closes the menu because promotion cards have opened. If both opened in the same frame, the menu would cover the cards, and players
    /// could leave neither.
    /// </summary>
    public static void GiveWay()
    {
        if (IsPaused) Instance.SetPauseMenuEnabled(false);
    }

    public void MoveToScene(SceneReference? sceneToLoad)
    {
        Log.Info($"[PAUSE MENU] - Move to scene: {sceneToLoad?.SceneName}");
        _isLeaving = true;
        StopRoutine(_settingsMenuDisplayRoutine);
        MenuSteps.DropCursors(this);
        Page.Close(settingsMenu);
        OnPauseScreenLoadScene?.Invoke();
        foreach (var button in _buttonsBeingShown.Concat(_settingsButtonsBeingShown)) button.SetVisible(false);
        StartRoutine(MenuSteps.LeaveFor(sceneToLoad, pauseMenuGroup));
    }

    private void SetPauseMenuEnabled(bool shouldEnable)
    {
        _isPaused = shouldEnable;
        JoyObj?.SetShown(!shouldEnable);
        StopRoutine(_settingsMenuDisplayRoutine);
        if (shouldEnable) Open();
        else Close();
    }

    private void Open()
    {
        Page.Open(this);
        OnPauseScreenChangedEvent?.Invoke(true);
        if (TimeManager.HasInstance) TimeManager.Instance.FreezeTime(this);
        if (MoveUIManager.HasInstance) MoveUIManager.Instance.SwitchOffAllMoves();
        if (HUDHolder.HasInstance) HUDHolder.Instance.SetFaded(true);

        // Players may have joined or left since the last pause.
        var offered = GetBaseMenuButtonsThatShouldBeVisible().Union(GetFurtherButtons());
        _buttonsBeingShown = [.. offered.OrderBy(button => button.Transform.SiblingIndex)];
        pauseMenuWrapper.SetActive(true);
        settingsPausePanel.SetShown(false);
        _file.Close();
        paperFoldBg.Unfold();
        basePausePanel.SetShown(true);
        foreach (var button in _buttonsBeingShown) button.SetVisible(true);
        foreach (var (index, guide) in ControlGuides.Index()) ShowControlGuide(guide, _isGameplay ? PlayerManager.GetPlayer(index) : null);
        Input.IsPointerVisible = true;
        PlayerUIController.AllPlayersFocusFirstIn(_buttonsBeingShown[0]);
        Caller = PlayerManager.AllPlayers.Find(static player => player.Input.PressPauseForUI());
    }

    private void Close()
    {
        _closedInFrame = Time.Frame;
        MenuSteps.HideQuietly(ControlGuides);
        settingsPausePanel.SetUsable(false);
        MenuSteps.DropCursors(this);
        foreach (var button in _buttonsBeingShown) button.SetVisible(false);
        paperFoldBg.FoldAway();
        basePausePanel.SetShown(false);
        if (TimeManager.HasInstance) TimeManager.Instance.UnfreezeTime(this);
        if (MoveUIManager.HasInstance) MoveUIManager.Instance.SetAllSelectableMoves();
        if (HUDHolder.HasInstance) HUDHolder.Instance.SetFaded(false);

        pauseMenuWrapper.SetActive(false);
        OnPauseScreenChangedEvent?.Invoke(false);
        Page.Close(this);
    }

    private static void ShowControlGuide(WorldSpaceSpringReveal guide, Player? player)
    {
        guide.SetVisible(player != null);
        if (player == null) return;
        foreach (var switcher in guide.spriteSwitchers) switcher.SetOverridePlayerInput(player.Input);
    }

    private void SetSettingsMenuVisible(bool visible)
    {
        if (visible) Page.Open(settingsMenu);
        settingsMenu.SetVisible(visible);
        MenuSteps.DropCursors(settingsMenu);
        StartRoutine(RoutineUtils.Assign(this, ref _settingsMenuDisplayRoutine, visible
            ? MenuSteps.SwapPanels(basePausePanel, _buttonsBeingShown, settingsPausePanel, _settingsButtonsBeingShown, SecondsPerButton,
                ToSettingsFadeSeconds, () => PlayerUIController.AllPlayersFocusFirstIn(_settingsButtonsBeingShown[0]))
            : MenuSteps.SwapPanels(settingsPausePanel, _settingsButtonsBeingShown, basePausePanel, _buttonsBeingShown, SecondsPerButton,
                FromSettingsFadeSeconds, () => Page.Close(settingsMenu))));
    }
}
