/*
 * Runs the title screen through coroutines. OnBegin settles which buttons are there, hides the
 * panels and starts Open, which waits for a first player before it reveals the buttons. The
 * settings button swaps the two panels, and going back swaps them again. Play fades the menu,
 * sends the hero off and ends in MoveToScene, which the quit button also uses and which the
 * question about deleting progress receives as a callback.
 */
namespace CornerOffice.Presentation;

/// <summary>The first menu. When a player chooses Play, a hero gets up and runs off to town.</summary>
public sealed class TitleMenu : Behaviour
{
    private const float OpeningDelaySeconds = 1.5f;
    private const float SecondsPerButton = 0.02f;
    private const float PanelFadeSeconds = 0.2f;
    private const float WalkOffSeconds = 2;

    public CharacterMovement character = null!;
    public EffectSoundBank? getUpSound;
    public CanvasGroup mainGroup = null!;
    public CanvasGroup baseButtonsPanel = null!;
    public CanvasGroup settingsWrapperPanel = null!;
    public SettingsMenu settings = null!;

    // Buttons that some builds don't have.
    [Authored] private WorldSpaceSpringReveal? _wishlistButton;
    [Authored] private WorldSpaceSpringReveal? _quitButton;

    private WorldSpaceSpringReveal[] _baseButtons = [];
    private WorldSpaceSpringReveal[] _settingsButtons = [];
    private IEnumerator? _panelRoutine;

    protected override void OnBegin()
    {
        if (_wishlistButton != null) _wishlistButton.GameObject.SetActive(UISettings.IsOpenable(GameSettings.UISettings.storeAddress));
        if (_quitButton != null) _quitButton.GameObject.SetActive(GameSettings.AppInfo.AllowedToQuit);
        // Must come after the two SetActive calls, because this search leaves out inactive
        // objects, and so the buttons that were just hidden.
        _baseButtons = baseButtonsPanel.GetComponentsInChildren<WorldSpaceSpringReveal>();
        _settingsButtons = settings.GetRows();
        baseButtonsPanel.SetShown(false);
        settingsWrapperPanel.SetShown(false);
        MenuSteps.HideQuietly([.. _baseButtons, .. _settingsButtons]);
        StartRoutine(_panelRoutine = Open());
    }

    protected override void OnFrame()
    {
        // Once Play has made the main group unusable, a back press no longer reaches the settings.
        if (mainGroup.Interactable && settings.HandleBackPress()) OnBackFromSettingsPressed();
    }

    public void OnSettingsPressed() => SetSettingsVisible(true);
    public void OnBackFromSettingsPressed() => SetSettingsVisible(false);
    public void OnWishlistPressed() => UISettings.Open(GameSettings.UISettings.storeAddress);
    public void OnQuitPressed() => MoveToScene(GameSettings.SceneLoadSettings.QuitScene);
    public void OnClearSaveDataPressed() => MenuSteps.AskToDeleteProgress(mainGroup, MoveToScene);

    public void OnPlayPressed()
    {
        MenuSteps.DropCursors(this);
        // Done before the coroutine starts, so that a second press during the fade can't start
        // another one.
        mainGroup.SetUsable(false);
        StartRoutine(Play());
    }

    public void MoveToScene(SceneReference? sceneToLoad)
    {
        MenuSteps.DropCursors(this);
        Page.Close(settings);
        StartRoutine(RoutineUtils.Assign(this, ref _panelRoutine, MenuSteps.LeaveFor(sceneToLoad, mainGroup)));
    }

    private IEnumerator Open()
    {
        ScreenTransitionOverlay.Instance.Transition(
            toBlack: false, ETransitionType.Hole, withSound: true, character.Head.Transform, delay: OpeningDelaySeconds);
        while (PlayerManager.PlayerCount == 0) yield return null;
        // The callback takes the button at index 0, so at least one base button must be active in
        // every build.
        yield return MenuSteps.ShowPanel(baseButtonsPanel, _baseButtons, SecondsPerButton,
            () => PlayerUIController.AllPlayersFocusFirstIn(_baseButtons[0]));
    }

    private IEnumerator Play()
    {
        yield return MiscUtils.Fade(mainGroup, 0);
        character.Unit.AI!.SetJustHoldLeftTrue();
        if (character.IsBusyWorking()) character.ExitState();
        getUpSound.Play();
        // Gives the hero two seconds to run off before the scene changes.
        yield return Wait.Seconds(WalkOffSeconds);

        var scenes = GameSettings.SceneLoadSettings;
        var isVersus = GameSettings.AppInfo.IsPvpOnlyBuild;
        // A versus build sets the number of players to two before it leaves for the arena. Other
        // builds keep the players they have.
        if (isVersus) PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        MoveToScene(isVersus ? scenes.PvpArena : scenes.OpenWorld);
    }

    private void SetSettingsVisible(bool visible)
    {
        // The page opens before the swap starts, but closes only in the callback of the swap back,
        // so it isn't closed as soon as the player presses back.
        if (visible) Page.Open(settings);
        settings.SetVisible(visible);
        MenuSteps.DropCursors(settings);
        StartRoutine(RoutineUtils.Assign(this, ref _panelRoutine, visible
            ? MenuSteps.SwapPanels(baseButtonsPanel, _baseButtons, settingsWrapperPanel, _settingsButtons, SecondsPerButton,
                PanelFadeSeconds, () => PlayerUIController.AllPlayersFocusFirstIn(_settingsButtons[0]))
            : MenuSteps.SwapPanels(settingsWrapperPanel, _settingsButtons, baseButtonsPanel, _baseButtons, SecondsPerButton,
                PanelFadeSeconds, () => Page.Close(settings))));
    }
}
