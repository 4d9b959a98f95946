namespace CornerOffice.Meta;

/// <summary>
/// The tower performance review. It books the run into the save. Then the camera moves up a model of the tower that was just played, and
/// the cash that the run earned fills a bar.
/// </summary>
public sealed partial class TPRStatsScreen : SingletonBehaviour<TPRStatsScreen>
{
    public CanvasGroup thisGroup = null!;

    /// <summary>The buttons that lead to other scenes.</summary>
    public CanvasGroup leftPanelGroup = null!;

    public WorldSpaceSpringReveal skipButton = null!;
    public WorldSpaceSpringReveal continueButton = null!;
    public UnlockScreen archetypeUnlockScreen = null!;

    [Authored] private ReviewTally _tally = null!;

    /// <summary>The button for the next run. The cursors start on it if there are no expansion points to spend.</summary>
    [Authored] private WorldSpaceSpringReveal _restartButton = null!;

    [Authored] private LocalisedString _restartQuestion = new();
    [Authored] private LocalisedString _careerQuestion = new();
    [Authored] private LocalisedString _townQuestion = new();
    [Authored] private LocalisedString _quitQuestion = new();

    private bool _initialised;
    private bool _canSkip;
    private bool _canContinue;
    private bool _isLeaving;
    private IEnumerator? _mainScrollRoutine;

    /// <summary>Whether the review has reached its end, or was skipped to it.</summary>
    public bool IsInFinalState => _canContinue;

    private static bool IsReady => PlayerManager.PlayerCount > 0 && GameSaveDataController.IsInitialised && TPRTowerHolder.HasInstance;

    protected override void OnBegin() => StartRoutine(Open());

    protected override void OnFrame()
    {
        if (!_initialised) return;
        MoveCamera();
        FollowBarTip();
        if (archetypeUnlockScreen.IsActive || AreYouSurePanel.HoldsInput || !IsSubmitPressedWithoutCursor()) return;
        if (_canSkip) OnSkipPressed();
        else if (_canContinue) OnExpansionsPressed();
    }

    /// <summary>Books the run, since the game may quit before the review has opened.</summary>
    protected override void OnQuit() => AggregateStatsForFinal();

    public void OnRestartPressed() => PassBoard(_restartQuestion, LevelInfo.NormalTower.gameplayScene, keepArchetypes: true);
    public void OnChangeCareerPressed() => PassBoard(_careerQuestion, LevelInfo.NormalTower.GetArchetypeSelectScreen());
    public void OnMainMenuPressed() => PassBoard(_townQuestion, LevelInfo.OpenWorld.gameplayScene);
    public void OnQuitPressed() => PassBoard(_quitQuestion, GameSettings.SceneLoadSettings.QuitScene);
    public void OnExpansionsPressed() => MoveToScene(LevelInfo.NormalTower.expansionSelectScene);

    public void OnSkipPressed()
    {
        if (!_canSkip) return;
        StopCashStreams();
        StartRoutine(RoutineUtils.Assign(this, ref _mainScrollRoutine, AutoCompleteUnAnimatedFloors()));
    }

    /// <summary>
    /// Returns whether a player without a cursor pressed Submit. If a player has a cursor, Submit presses the button under the cursor
    /// instead.
    /// </summary>
    private static bool IsSubmitPressedWithoutCursor() =>
        PlayerManager.AllPlayers.Exists(static player => player.Input.PressSubmit() && player.UIController.CurrentSelection == null);

    private static void AggregateStatsForFinal() => RunBooking.Book();

    private IEnumerator Open()
    {
        thisGroup.Alpha = 0;
        leftPanelGroup.SetUsable(false);
        continueButton.SetVisible(false, forceVisibility: true, quiet: true);
        skipButton.SetVisible(false, forceVisibility: true, quiet: true);
        while (!IsReady) yield return null;
        StartStatsReveal();
    }

    private void StartStatsReveal()
    {
        TPRTowerHolder.Instance.EnsureTowerIsBuilt();
        ResetCashBar(GameSaveDataController.Current!);
        AggregateStatsForFinal();
        PlaceCameraBelowTower();
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(delay: 0, followTransform: null);
        StartRoutine(MiscUtils.Fade(thisGroup, 1));
        StartRoutine(RoutineUtils.Assign(this, ref _mainScrollRoutine, ScrollToTopAndRevealScores()));
        StartRoutine(RoutineUtils.Assign(this, ref _barScalingRoutine, ScaleCashBarToTarget()));
        _initialised = true;
    }

    private void SetCanSkip(bool canSkip)
    {
        _canSkip = canSkip;
        skipButton.SetVisible(canSkip);
        leftPanelGroup.SetUsable(canSkip);
        if (!canSkip) PlayerUIController.DeleteAllPlayerCursors(this);
    }

    private void SetUIInFinalState()
    {
        SetCanSkip(false);
        _canContinue = true;
        _tally.StampVerdict(RunVictory);
        ShowCashSources();
        leftPanelGroup.SetUsable(true);
        continueButton.SetVisible(true);
        var hasPointsToSpend = GameSaveDataController.Current!.OwnedExpansionPoints > 0;
        PlayerUIController.AllPlayersFocusFirstIn(hasPointsToSpend ? continueButton : _restartButton);
    }

    /// <summary>
    /// Goes to another scene without showing the board of expansions. Several players are asked first. They need their cursors to answer,
    /// but the review removes the cursors when it ends. So while the review is still running, their press only skips to its end.
    /// </summary>
    private void PassBoard(LocalisedString question, SceneReference? scene, bool keepArchetypes = false)
    {
        if (PlayerManager.PlayerCount > 1 && !_canContinue) OnSkipPressed();
        else AreYouSurePanel.AskSeveral(question.Localise(), () => MoveToScene(scene, keepArchetypes));
    }

    private void MoveToScene(SceneReference? scene, bool keepArchetypes = false)
    {
        if (_isLeaving) return;
        _isLeaving = true;
        StopRoutine(_mainScrollRoutine);
        PlayerManager.ClearPlayersAfterRun(keepArchetypes);
        SetCanSkip(false);
        _canContinue = false;
        continueButton.SetVisible(false);
        StartRoutine(MiscUtils.Fade(thisGroup, 0, postFadeAction: () => ScreenTransitionOverlay.Instance.Leave(
            ETransitionType.WipeFromRight, followTransform: null, () => SceneController.LoadScene(scene))));
    }
}
