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

    /// <summary>Returns the buttons that are shown in this scene, without those of <see cref="GetFurtherButtons"/>.</summary>
    public List<WorldSpaceSpringReveal> GetBaseMenuButtonsThatShouldBeVisible()
    {
        List<WorldSpaceSpringReveal> buttons = [resumeButton];
        if (LevelManager.Level == LevelInfo.OpenWorld) return buttons;
        if (_isGameplay && !_isIntro && ChooseNewRunButton() is { } newRun) buttons.Add(newRun);
        buttons.Add(mainMenuButton);
        return buttons;
    }

    /// <summary>
    /// Closes the menu, unless another player is reading their <see cref="PersonnelFile"/>. The pause button closes the menu even then.
    /// </summary>
    public void OnResumePressed()
    {
        if (!_file.IsKeptFrom(PlayerUIController.LastPresser)) TogglePauseMenu();
    }

    public void OnSettingsPressed() => SetSettingsMenuVisible(true);

    /// <summary>Shows or hides the <see cref="PersonnelFile"/> of the player who pressed the button.</summary>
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
    public void OnChangeCareerTo1PPressed() => ChangeCareerFor(players: 1);
    public void OnChangeCareerTo2PPressed() => ChangeCareerFor(players: 2);
    public void OnChangeCareerTo3PPressed() => ChangeCareerFor(players: 3);
    public void OnChangeCareerTo4PPressed() => ChangeCareerFor(players: 4);

    public void OnRestructureCompanyPressed() => AskToGiveRunUp(() =>
    {
        CustomGameSetupUI.saveToLoad = CustomGameManager.Game?.saveName ?? "";
        GiveRunUp(LevelInfo.NormalTowerStartup.spArchetypeSelectScreen);
    });

    /// <summary>
    /// Helps a hero who is stuck. An enemy who holds the hero lets go, and the hero is moved to the highest elevator that was reached.
    /// </summary>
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
        var question = Say("UI_Label_Pause_QuitQuestion");
        if (LosesRun) question += $"\n{Say(FindLoss())}";
        if (AreYouSurePanel.HasInstance) MenuSteps.Ask(question, pauseMenuGroup, Quit);
        else Quit();
    }

    private void Quit() => MoveToScene(GameSettings.SceneLoadSettings.QuitScene);

    private WorldSpaceSpringReveal? ChooseNewRunButton()
    {
        if (CustomGameManager.HasInstance) return restructureCompanyButton;
        if (GameSettings.AppInfo.IsPvpOnlyBuild) return null;

        // A mode that sets the career itself names its own scene as the scene for choosing careers. Such a mode only offers to start over.
        if (LevelManager.Level!.GetArchetypeSelectScreen()?.SceneName == SceneController.CurrentActiveScene.Name) return startOverButton;
        return GameSettings.AppInfo.IsExhibitionBuild ? restart1PButton : changeCareerButton;
    }

    /// <summary>
    /// Returns the buttons that are shown besides those of <see cref="GetBaseMenuButtonsThatShouldBeVisible"/>, such as the buttons for
    /// settings, quitting and the number of players.
    /// </summary>
    private IEnumerable<WorldSpaceSpringReveal> GetFurtherButtons()
    {
        var app = GameSettings.AppInfo;
        var ui = GameSettings.UISettings;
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
        var leaving = ChooseLeavers(PlayerManager.PlayerCount - players);
        AskFirst(DescribeNewParty(players, leaving), () =>
        {
            leaving.ForEach(PlayerManager.Instance.RemovePlayer);
            if (players > PlayerManager.PlayerCount && PlayerInput.FindPadOfNewcomer() is { } pad)
                PlayerManager.Instance.AddPlayer(pad, autoSpawnVontel: false);
            PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
            ChangeCareer();
        });
    }

    /// <summary>
    /// Returns the players who have to leave, in the order of their numbers. Players with a disconnected gamepad are chosen first, then
    /// those who have not pressed anything for longest. The player who pressed the button is chosen last.
    /// </summary>
    private static List<Player> ChooseLeavers(int count) => PlayerManager.AllPlayers
        .OrderByDescending(static player => player.Input.HasLostPad)
        .ThenBy(static player => player == PlayerUIController.LastPresser)
        .ThenBy(static player => player.Input.ControlSet.LastInputAt)
        .ThenByDescending(static player => player.Details.PlayerIndex)
        .Take(count).OrderBy(static player => player.Details.PlayerIndex).ToList();

    /// <summary>Leaves the run to choose another career. A custom company brings its own careers, so it is simply started again.</summary>
    private void ChangeCareer() =>
        GiveRunUp(CustomGameManager.HasInstance ? LevelManager.Level!.gameplayScene : LevelManager.Level!.GetArchetypeSelectScreen());

    /// <summary>Whether players are paid for the run, even if they give it up. Only modes with a performance review pay.</summary>
    private static bool IsPaid => PlayerManager.Main is { Stats.RunStats.AwaitsReview: true };

    /// <summary>Whether leaving ends a run. In town, or after the end of a run, there is nothing to lose.</summary>
    public bool LosesRun => (_isGameplay || _isIntro) && !LevelManager.Instance.IsOver
        && LevelManager.Level is { } level && level != LevelInfo.OpenWorld;

    private void AskToGiveRunUp(Action giveUp)
    {
        if (!LosesRun)
        {
            AskFirst("", giveUp);
            return;
        }
        var cash = PlayerManager.Main!.Stats.RunStats.CountCashSoFar();
        AskFirst(Say(FindGiveUpQuestion(cash), $"{cash}"), giveUp);
    }

    private void AskFirst(string question, Action giveUp)
    {
        if (question.Length > 0 && AreYouSurePanel.HasInstance) MenuSteps.Ask(question, pauseMenuGroup, GiveUp);
        else GiveUp();

        // The run must be booked while all players who earned the money are still there.
        void GiveUp()
        {
            RunBooking.BookUnbookedRun();
            giveUp();
        }
    }

    /// <summary>
    /// Returns the question that names the players who come or leave, and what is lost. It is empty if nobody leaves and nothing is lost.
    /// </summary>
    private string DescribeNewParty(int players, List<Player> leaving)
    {
        var leavers = string.Join(' ', leaving.Select(static player => player.Details.Sign));
        if (!LosesRun) return leaving.Count > 0 ? Say("UI_Label_Pause_SendHomeQuestion", leavers) : "";
        var loss = Say(FindLoss());
        if (leaving.Count == 0) return $"{Say("UI_Label_Pause_NewRunWithQuestion", NameNewcomers(players))}\n{loss}";
        var question = $"{Say("UI_Label_Pause_NewRunWithoutQuestion", leavers)}\n{loss}";
        return LevelGenerator.HasInstance ? $"{question}\n{Say("UI_Label_Pause_TakenAlong")}" : question;
    }

    private static string NameNewcomers(int players) => string.Join(' ', Enumerable.Range(0, players)
        .Where(static index => PlayerManager.GetPlayer(index) == null)
        .Take(players - PlayerManager.PlayerCount).Select(PlayerDetails.SignOf));

    /// <summary>
    /// Returns the text key of the question that is asked before a run is given up. The question says what the players keep or lose.
    /// </summary>
    private static string FindGiveUpQuestion(int cash)
    {
        if (CustomGameManager.HasInstance) return "UI_Label_Pause_LeaveCompanyQuestion";
        if (!IsPaid) return "UI_Label_Pause_LeaveQuestion";
        return cash > 0 ? "UI_Label_Pause_GiveUpQuestion" : "UI_Label_Pause_GiveUpUnpaidQuestion";
    }

    private static string FindLoss()
    {
        if (CustomGameManager.HasInstance) return "UI_Label_Pause_CompanyLoss";
        return IsPaid ? "UI_Label_Pause_RunLoss" : "UI_Label_Pause_StayLoss";
    }

    private static string Say(string key, string detail = "") => string.Format(LocalisationManager.LocaliseKey(key), detail);

    private void GiveRunUp(SceneReference? nextScene)
    {
        GameSaveDataController.TrySave();
        MoveToScene(nextScene);
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
    }
}
