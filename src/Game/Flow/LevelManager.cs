namespace CornerOffice.Flow;

/// <summary>
/// Knows the current game mode, starts the level when the players are there, notices when it is lost, and loads the next scene. Every
/// level and menu has one.
/// </summary>
public sealed class LevelManager : SingletonBehaviour<LevelManager>
{
    private const float GraceAfterLoad = 1;
    private const float SlowTimeScale = 0.02f;

    /// <summary>Whether the scene is a level instead of a menu.</summary>
    [Authored] private bool _isLevel;

    [Authored] private LevelInfo? _thisObjectsLevel;

    /// <summary>The mode that counts as the current one while none is played or loaded.</summary>
    [Authored] private LevelInfo? _fallBackLevel;

    /// <summary>The sound that plays while time slows down at the end of the level.</summary>
    [Authored] private EffectSoundBank? _endSound;

    [Authored] private PersistentVersionTextAdapter.ETextPosition _versionTextPosInLevel;

    /// <summary>Whether players who were left out of a menu because their hero was dead can use menus again in this scene.</summary>
    [Authored] private bool _shouldReenableAllPlayerUI = true;

    /// <summary>
    /// Whether the last boss is beaten, but the win doesn't count yet. It counts once a story has told of it, or when somebody leaves
    /// before that.
    /// </summary>
    private bool _isWinPending;

    private Routine? _leaving;

    [PerRun] private static LevelInfo? _levelBeingLoaded;
    [PerRun] private static LevelInfo? _lastLoadedLevel;
    [PerRun] private static bool _friendlyFireOn;

    /// <summary>Called when a level or a menu has started.</summary>
    [PerRun] public static Action<LevelInfo?>? OnLevelDidStart;

    /// <summary>
    /// The mode that is being played or loaded. If there is none, the scene's fallback mode, or else the mode that was played last.
    /// </summary>
    public static LevelInfo? Level
    {
        get
        {
            if (LevelIsLoaded) return Instance._thisObjectsLevel;
            if (_levelBeingLoaded is not null) return _levelBeingLoaded;
            return HasInstance && Instance._fallBackLevel is { } fallBack ? fallBack : _lastLoadedLevel;
        }
    }

    public static bool LevelIsLoaded => HasInstance && Instance._isLevel && Instance._thisObjectsLevel is not null;
    public static bool HasFacilityRules => Level is { hasFacilityRules: true };
    public static bool MovingOnXZ => Level is { moveOnXZ: true };
    public static bool GroundLevelNeutralWithoutTargetMustKillThemself =>
        Level is { groundLevelNeutralsKillThemselvesWithoutATarget: true };

    /// <summary>Whether characters can hurt their friends.</summary>
    public static bool FriendlyFire { get => _friendlyFireOn; set => _friendlyFireOn = value; }

    /// <summary>Whether the level has started. Nobody can move before that.</summary>
    public bool LevelHasStarted { get; private set; }

    /// <summary>The shared progress of all players in this level.</summary>
    public RunProgress Progress { get; } = new();

    /// <summary>Whether the level has been counted as won.</summary>
    public bool IsWon { get; private set; }

    /// <summary>
    /// Whether the players have done everything that the level asks for. This stays true if <see cref="GiveUpWin"/> takes the win back.
    /// </summary>
    public bool IsGoalReached { get; private set; }

    /// <summary>Whether the level is won or lost, and its last moment is playing.</summary>
    public bool IsEnding { get; private set; }

    /// <inheritdoc cref="_isWinPending"/>
    public static bool IsWinPending => HasInstance && Instance._isWinPending;

    /// <summary>Whether the level is decided. A player who leaves now loses nothing.</summary>
    public bool IsOver => IsEnding || _isWinPending;

    private static bool IsIntro =>
        Array.Exists(LevelInfo.AllLevelInfos, static level => level.IsAnIntroScene(SceneController.CurrentActiveScene));

    /// <summary>
    /// Whether players are asked to try again. They aren't if a performance review follows, since the way back into the building is short
    /// then.
    /// </summary>
    private bool OffersAnotherTry => !IsWon && !LeadsToReview && !IsIntro && !GameSettings.AppInfo.RestartReturnsToArchetypes;

    private static bool LeadsToReview => Level == LevelInfo.NormalTower && !IsIntro && !GameSettings.AppInfo.RestartReturnsToArchetypes;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var player in PlayerManager.AllPlayers)
        {
            player.Input.SetInputPaused(false);
            if (_shouldReenableAllPlayerUI) player.UIController.SetDisabled(false);
        }
        if (_isLevel) (_levelBeingLoaded, _lastLoadedLevel) = (null, _thisObjectsLevel);
    }

    protected override void OnBegin() => StartRoutine(StartLevel());

    protected override void OnFrame()
    {
        if (!LevelHasStarted || !LevelIsLoaded || Time.SinceSceneLoad <= GraceAfterLoad) return;
        if (!IsDecided(Level!)) return;
        if (Level!.isAPvpBrawl) EndPVPLevel();
        else EndLevel();
    }

    /// <summary>Sets the mode that counts as the current one until the next level scene is loaded. That scene names its own mode.</summary>
    public static void SetLevelBeingLoaded(LevelInfo level) => _levelBeingLoaded = level;

    public static void CacheLevelVariables() => _friendlyFireOn = Level is { friendlyFire: true };

    public void LevelDidStart()
    {
        LevelHasStarted = true;
        OnLevelDidStart?.Invoke(Level);
        if (LevelIsLoaded) Instantiate(GameSettings.UISettings.pauseMenuPrefab);
        if (PersistentVersionTextAdapter.HasInstance) PersistentVersionTextAdapter.Instance.SetTextPosition(_versionTextPosInLevel);
    }

    /// <summary>
    /// Announces that a story will end the level in victory. The story gets the time for that, even if the last hero has just died.
    /// </summary>
    public void AnnounceWin()
    {
        if (IsWon) return;
        _isWinPending = IsGoalReached = true;
        RunBooking.KeepUnbookedRun();
        // If the game is closed at this very moment, the win is saved, too.
        Preferences.SaveNow();
        if (IsEnding && _leaving is { HasEnded: false }) StayInLevel();
    }

    /// <summary>
    /// Takes back an announced win, because the players have refused to sign the shareholders' contract after the last boss.
    /// </summary>
    public void GiveUpWin()
    {
        _isWinPending = false;
        RunBooking.KeepUnbookedRun();
    }

    /// <summary>Counts an announced win. Players who leave before the story is over have won, too.</summary>
    public static void CountPendingWin()
    {
        if (!HasInstance || !Instance._isWinPending) return;
        Instance.CountWin();
        HandRunOver();
    }

    /// <summary>Ends the level as won. This works even after a defeat has begun to end the level, but only once.</summary>
    public void EndLevelInVictory()
    {
        if (IsWon) return;
        CountWin();
        EndLevel();
    }

    public void EndLevelInDefeat() => EndLevel();

    /// <summary>Ends the level: slows time down, may offer another try, and loads the next scene. Further calls are ignored.</summary>
    public void EndLevel()
    {
        if (IsEnding) return;
        IsEnding = true;
        HandRunOver();
        _leaving = StartRoutine(LeaveLevel());
    }

    /// <summary>Slows time down, and leaves the result and the next round to the brawl's HUD. Further calls are ignored.</summary>
    public void EndPVPLevel()
    {
        if (IsEnding) return;
        IsEnding = true;
        StartRoutine(EndBrawl());
    }

    private IEnumerator StartLevel()
    {
        yield return Wait.Seconds(0.1f);
        while (PlayerManager.PlayerCount == 0) yield return null;
        if (LevelIsLoaded && Level!.UsesHudUI) OpenLevel(Level);

        CacheLevelVariables();
        LevelDidStart();
    }

    private void CountWin()
    {
        _isWinPending = false;
        IsWon = IsGoalReached = true;
        if (LogDataToAnalytics.HasInstance) LogDataToAnalytics.Instance.OnGamePlayVictory();
        GameSaveDataController.GetLevelData(Level!)?.SetRunCompleted();
        if (UnlockManager.HasInstance) UnlockManager.Instance.UnlockTrophy();
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetRunVictory(true);
        GameSaveDataController.TrySave();
    }

    private static void HandRunOver()
    {
        MarkForReview();
        if (LevelGeneratorXZ.HasInstance) RunBooking.BookWithoutReview(Level!);
    }

    /// <summary>
    /// Marks the run as one that a review will pay, if its mode has a review. From then on, each save includes what the run has earned,
    /// even if the player leaves.
    /// </summary>
    private static void MarkForReview()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.AwaitsReview = LeadsToReview;
        RunBooking.KeepUnbookedRun();
    }

    private void StayInLevel()
    {
        _leaving?.Stop();
        IsEnding = false;
        TimeManager.Instance.LerpTimeScaleTo(1, this);
        if (MainUICanvas.HasInstance) MainUICanvas.Instance.FadeHud(hide: false);
    }

    private static void OpenLevel(LevelInfo level)
    {
        if (!level.IsAnIntroScene(SceneController.CurrentActiveScene))
        {
            GameSaveDataController.GetLevelData(level)?.SetLevelHasBeenVisited();
            GameSaveDataController.TrySave();
        }
        if (ExperienceUI.HasInstance) ExperienceUI.Instance.GameObject.SetActive(level.hasExperience);
        if (SpecialAbilities.HasInstance) SpecialAbilities.Instance.SwitchOnWhereOffered();
        foreach (var player in PlayerManager.AllPlayers) player.Stats.SessionStats.SetStartedRun(level);
        MarkForReview();
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(0.5f, PlayerManager.MainHead);
    }

    /// <summary>
    /// Returns whether the level is won or lost. It is undecided while players can still come back, and while a story plays.
    /// </summary>
    private bool IsDecided(LevelInfo level)
    {
        if (_isWinPending || StoryMomentController.PlayingSequence) return false;
        var playersLeft = PlayerManager.PlayersAliveCount();
        return level.isAPvpBrawl ? playersLeft <= 1 : playersLeft == 0 && !level.playerDeathDoesntEndGame;
    }

    private IEnumerator SlowDown()
    {
        TimeManager.Instance.LerpTimeScaleTo(SlowTimeScale, this);
        _endSound.Play();
        return PauseMenu.WaitUnpaused(1);
    }

    private IEnumerator EndBrawl()
    {
        yield return SlowDown();
        if (MainUICanvas.HasInstance) yield return MainUICanvas.Instance.FadeAbilityHud(hide: true);
        yield return PauseMenu.WaitUnpaused(1);
        if (PVPBrawlHUD.HasInstance) PVPBrawlHUD.Instance.ShowResult();
    }

    private IEnumerator LeaveLevel()
    {
        yield return SlowDown();
        if (MainUICanvas.HasInstance) yield return MainUICanvas.Instance.FadeHud(hide: true);
        yield return PauseMenu.WaitUnpaused(2);
        if (!LeadsToReview && UnlockScreen.HasInstance)
            yield return UnlockScreen.Instance.Present(UnlockScreen.FindUnpresented(Level!));
        if (OffersAnotherTry && AreYouSurePanel.HasInstance) OfferAnotherTry();
        else CloseOn(LoadNextScene);
    }

    private static void CloseOn(Action next) =>
        ScreenTransitionOverlay.Instance.Leave(ETransitionType.Hole, PlayerManager.GetUnitTransformOrCorpse(), next);

    private static void OfferAnotherTry()
    {
        foreach (var player in PlayerManager.AllPlayers) player.UIController.SetDisabled(false);
        var wayOut = CustomGameManager.HasInstance ? "UI_Label_Lost_Restructure" : "UI_Label_Lost_Town";
        AreYouSurePanel.Instance.SetShowing(LocalisationManager.LocaliseKey("UI_Label_Lost_Question"),
            yesAction: static () => CloseOn(LoadNextScene),
            noAction: static () => CloseOn(static () => SceneController.RestartCurrentScene()),
            LocalisationManager.LocaliseKey(wayOut), LocalisationManager.LocaliseKey("UI_Label_Lost_Again"), canCancel: false);
    }

    private static void LoadNextScene()
    {
        CustomGameSetupUI.saveToLoad = CustomGameManager.Game?.saveName ?? "";
        // The review needs the run, and clears the players when they leave it.
        if (!LeadsToReview) PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        if (GameSettings.AppInfo.RestartReturnsToArchetypes) SceneController.LoadScene(Level!.GetArchetypeSelectScreen());
        else SceneController.LoadScene(IsIntro ? GameSettings.SceneLoadSettings.OpenWorld : Level!.performanceReviewScene);
    }
}
