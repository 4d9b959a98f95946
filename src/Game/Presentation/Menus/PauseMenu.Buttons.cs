namespace CornerOffice.Presentation;

public sealed partial class PauseMenu
{
    public WorldSpaceSpringReveal resumeButton = null!;
    public WorldSpaceSpringReveal mainMenuButton = null!;
    public WorldSpaceSpringReveal? changeCareerButton;
    public WorldSpaceSpringReveal? startOverButton;
    public WorldSpaceSpringReveal? restructureCompanyButton;
    public WorldSpaceSpringReveal? elevatorButton;
    public WorldSpaceSpringReveal? restart1PButton;
    public WorldSpaceSpringReveal? restart2PButton;
    public WorldSpaceSpringReveal? restart3PButton;
    public WorldSpaceSpringReveal? restart4PButton;
    public WorldSpaceSpringReveal? fileButton;
    public WorldSpaceSpringReveal? settingsButton;
    public WorldSpaceSpringReveal? palvexButton;
    public WorldSpaceSpringReveal? steamButton;
    public WorldSpaceSpringReveal? quitButton;

    /// <summary>Those that depend on the scene.</summary>
    public List<WorldSpaceSpringReveal> GetBaseMenuButtonsThatShouldBeVisible()
    {
        List<WorldSpaceSpringReveal> buttons = [resumeButton];
        if (LevelManager.Level == LevelInfo.OpenWorld) return buttons;
        if (_isGameplay && !_isIntro && ChooseCompanyButton() is { } company) buttons.Add(company);
        buttons.Add(mainMenuButton);
        return buttons;
    }

    /// <summary>Whoever reads is not interrupted by a stray press. The pause button goes on all the same.</summary>
    public void OnResumePressed()
    {
        if (!_file.IsKeptFrom(PlayerUIController.LastPresser)) TogglePauseMenu();
    }

    public void OnSettingsPressed() => SetSettingsMenuVisible(true);

    /// <summary>Of whoever pressed it.</summary>
    public void OnFilePressed()
    {
        if (PlayerUIController.LastPresser is { } player) _file.Toggle(player);
    }

    public void OnBackFromSettingsPressed() => SetSettingsMenuVisible(false);
    public void OnToggleUIPressed() => HideUI.ToggleUI();
    public void OnPalvexPressed() => UISettings.Open(GameSettings.UISettings.communityAddress);
    public void OnSteamPressed() => UISettings.Open(GameSettings.UISettings.storeAddress);
    public void OnClearSaveDataPressed() => MenuSteps.AskToDeleteProgress(pauseMenuGroup, MoveToScene);

    public void OnMainMenuPressed() => AskToGiveRunUp(() => GiveRunUp(GameSettings.SceneLoadSettings.OpenWorld));
    public void OnChangeCareer() => AskToGiveRunUp(ChangeCareer);
    public void OnChangeCareerTo2PPressed() => ChangeCareerFor(players: 2);
    public void OnChangeCareerTo3PPressed() => ChangeCareerFor(players: 3);
    public void OnChangeCareerTo4PPressed() => ChangeCareerFor(players: 4);

    public void OnRestructureCompanyPressed() => AskToGiveRunUp(() =>
    {
        CustomGameSetupUI.saveToLoad = CustomGameManager.Game?.saveName ?? "";
        GiveRunUp(LevelInfo.NormalTowerStartup.spArchetypeSelectScreen);
    });

    /// <summary>Whoever pressed it stays.</summary>
    public void OnChangeCareerTo1PPressed()
    {
        var staying = PlayerUIController.LastPresser;
        SendHome(PlayerManager.AllPlayers.FindAll(player => player != staying));
    }

    /// <summary>For a hero who is stuck: whoever holds it lets go, and it stands in the highest elevator reached.</summary>
    public void OnResetToElevatorPressed()
    {
        if (PlayerUIController.LastPresser is not { HasLivingHero: true } player || Elevator.HighestElevator == null) return;
        Log.Info($"Teleport back {Name}");
        TeleportPlayerToHighestElevator.Rescue(player.VontelHero!.Movement);
        TogglePauseMenu();
    }

    public void OnQuitPressed()
    {
        Log.Info("[PAUSE MENU] - OnQuitPressed");
        var question = LocalisationManager.LocaliseKey("UI_Label_Pause_QuitQuestion");
        if (AreYouSurePanel.HasInstance) MenuSteps.Ask(question, pauseMenuGroup, Quit);
        else Quit();
    }

    private void Quit() => MoveToScene(GameSettings.SceneLoadSettings.QuitScene);

    private WorldSpaceSpringReveal? ChooseCompanyButton()
    {
        if (CustomGameManager.HasInstance) return restructureCompanyButton;
        if (GameSettings.AppInfo.IsPvpOnlyBuild) return null;

        // A mode that imposes its career names its own scene for the choice.
        if (LevelManager.Level!.GetArchetypeSelectScreen()?.SceneName == SceneController.CurrentActiveScene.Name) return startOverButton;
        return GameSettings.AppInfo.IsExhibitionBuild ? restart1PButton : changeCareerButton;
    }

    /// <summary>After the title there is no other way to the settings, out of the game, or in for a third and a fourth player.</summary>
    private IEnumerable<WorldSpaceSpringReveal> GetDesktopButtons()
    {
        var (app, ui) = (GameSettings.AppInfo, GameSettings.UISettings);
        var admitsPlayers = (_isGameplay && !_isIntro) || LevelManager.Level == LevelInfo.OpenWorld;
        (WorldSpaceSpringReveal? button, bool isShown)[] offers =
        [
            (restart1PButton, admitsPlayers && Admits(1) && LevelManager.Level is not { isAPvpBrawl: true }),
            (restart2PButton, admitsPlayers && Admits(2)),
            (restart3PButton, admitsPlayers && Admits(3)),
            (restart4PButton, admitsPlayers && Admits(4)),
            (fileButton, _isGameplay && !_isIntro),
            (settingsButton, true),
            (palvexButton, app.ShowSocialLinks && UISettings.IsOpenable(ui.communityAddress)),
            (steamButton, app.ShowSocialLinks && UISettings.IsOpenable(ui.storeAddress)),
            (quitButton, app.AllowedToQuit),
        ];
        return offers.Where(offer => offer.isShown && offer.button != null).Select(offer => offer.button!);
    }

    private static bool Admits(int players) =>
        players <= GameSettings.AppInfo.MaxPlayersForBuild && players != PlayerManager.PlayerCount;

    private void ChangeCareerFor(int players)
    {
        if (players < PlayerManager.PlayerCount) SendHome(FindLeaving(PlayerManager.PlayerCount - players));
        else AskToGiveRunUp(() =>
        {
            PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
            ChangeCareer();
        });
    }

    /// <summary>Whoever has taken their pad along is gone already. Otherwise the last to come go first.</summary>
    private static List<Player> FindLeaving(int count) =>
    [
        .. PlayerManager.AllPlayers.OrderByDescending(static player => player.Input.IsLeftWithoutPad)
            .ThenByDescending(static player => player.Details.PlayerIndex).Take(count).OrderBy(static player => player.Details.PlayerIndex),
    ];

    private void SendHome(List<Player> players) => AskToGiveRunUp(() =>
    {
        players.ForEach(PlayerManager.Instance.RemovePlayer);
        ChangeCareer();
    }, players);

    /// <summary>A company brings its careers with it, and is played again as it is.</summary>
    private void ChangeCareer() =>
        GiveRunUp(CustomGameManager.HasInstance ? LevelManager.Level!.gameplayScene : LevelManager.Level!.GetArchetypeSelectScreen());

    /// <summary>In town and after a run's end there is nothing to lose.</summary>
    private bool LosesRun => (_isGameplay || _isIntro) && !LevelManager.Instance.IsOver
        && LevelManager.Level is { } level && level != LevelInfo.OpenWorld;

    private void AskToGiveRunUp(Action giveUp, List<Player>? leaving = null)
    {
        var question = string.Join('\n', ListLosses(leaving ?? []));
        if (question.Length > 0 && AreYouSurePanel.HasInstance) MenuSteps.Ask(question, pauseMenuGroup, GiveUp);
        else GiveUp();

        // While all who earned it are still there.
        void GiveUp()
        {
            RunBooking.BookIfAwaitingReview();
            giveUp();
        }
    }

    private IEnumerable<string> ListLosses(List<Player> leaving)
    {
        if (leaving.Count > 0)
        {
            var names = string.Join(' ', leaving.Select(static player => player.Details.Sign));
            yield return string.Format(LocalisationManager.LocaliseKey("UI_Label_Pause_SendHomeQuestion"), names);
        }
        if (LosesRun) yield return LocalisationManager.LocaliseKey(FindGiveUpQuestion());
    }

    /// <summary>It says what is kept.</summary>
    private static string FindGiveUpQuestion()
    {
        if (CustomGameManager.HasInstance) return "UI_Label_Pause_LeaveCompanyQuestion";

        // Only a level with a record counts and pays its runs.
        return LevelManager.Level is { hasSaveData: true } ? "UI_Label_Pause_GiveUpQuestion" : "UI_Label_Pause_LeaveQuestion";
    }

    private void GiveRunUp(SceneReference? nextScene)
    {
        GameSaveDataController.TrySave();
        MoveToScene(nextScene);
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
    }
}
