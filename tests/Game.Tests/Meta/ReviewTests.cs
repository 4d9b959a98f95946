/*
 * Plays the review scene on a Stage and compares its texts, and the save that remains, with sums
 * worked out by hand. Most tests fill in a run with PlayedRun, since the review needs the
 * statistics before Open loads it, then go through it with WatchToTheEnd or break it off. Others
 * end a run in a level scene, to check that the money arrives without a review. CutOff replaces
 * the shared stage in the middle of a test, so helpers built on the old one, such as a MenuHands,
 * must not be kept across it.
 */
namespace CornerOffice.Tests.Meta;

/// <summary>Tests of the performance review, and of what a run adds to the save.</summary>
public sealed class ReviewTests : IDisposable
{
    /// <summary>
    /// Not readonly, because CutOff puts a new stage here; Dispose then ends whichever stage is
    /// current.
    /// </summary>
    private Stage _stage = new();

    /// <summary>
    /// xUnit creates the class anew for each test case, so this setup is repeated for each row of a
    /// theory.
    /// </summary>
    public ReviewTests()
    {
        Scenes.Load("persistent");
        _stage.Run(0.2f);
    }

    /// <summary>
    /// Reads the stored save on each use and not the game's state in memory, so the assertions see
    /// only what has really been written.
    /// </summary>
    private static MainGameData Stored => PlayerPrefs.GetObj<MainGameData>(GameSaveDataController.MainSaveKey, null)!;
    private static TPRStatsScreen Review => TPRStatsScreen.Instance;
    private static OfficeArchitype Career => ScriptableEnum.GetValue<OfficeArchitype>("Task Dodger");

    public void Dispose() => _stage.End();

    /// <summary>
    /// The wording of a case steers the test: its beginning, end or a word within it selects the
    /// steps below. Rewording a row can therefore silently skip a step. The totals at the end are
    /// the same for all rows, which is the point of the test.
    /// </summary>
    [Theory]
    [InlineData("watched")]
    [InlineData("skipped")]
    [InlineData("skipped, and the window closed")]
    [InlineData("left early")]
    [InlineData("left at its end")]
    [InlineData("the window closed")]
    [InlineData("the window closed at once")]
    [InlineData("the game cut off")]
    public void ARunIsBookedExactlyOnceHoweverItsReviewEnds(string end)
    {
        // The heroes have passed nine floors: the boss's floor pays $150k, and each of the others $50k. With the $130k that they have
        // picked up, that is enough for three expansion points.
        var run = PlayedRun.UpTo(9);
        run.AddCashEarned(130);
        run.SetArchetypeUnlocked(7, Career);
        // With 0 seconds, the window closes when the review has only just appeared; 1.6 seconds
        // lead into the middle of it.
        Open(seconds: end.EndsWith("at once") ? 0 : 1.6f);

        if (end.StartsWith("skipped")) _stage.Hands.Tap(Key.Space);
        // Only these three cases reach the end. The others go on from the middle of the review,
        // where the texts may still be incomplete.
        if (end is "watched" or "skipped" or "left at its end")
        {
            // Skipping must not swallow the unlock page, so the career is expected here after a
            // skip too.
            Assert.Equal([Career], WatchToTheEnd());
            Assert.Equal(("+$680k", "3"), (Review.cashEarnedThisRunText.Value, Review.expansionPointsValue.Value));
            Assert.Contains(Review.GetComponentsInChildren<Text>(), static text => text.Value == "floors: $550k\npicked up: $130k");
        }
        if (end.StartsWith("left"))
        {
            MenuHands.Find("Restart")!.RequireComponent<Button>().Click();
            _stage.WaitFor(() => Scenes.Active.Name == LevelInfo.NormalTower.gameplayScene!.SceneName, 3);
        }
        // Gives the tap a moment to act, so that in the closing case the window closes just after
        // the skip.
        if (end.StartsWith("skipped")) _stage.Run(0.1f);
        if (end.Contains("closed")) Application.Quit();
        if (end.EndsWith("cut off")) CutOff();

        var tower = Stored.GetLevelData(LevelInfo.NormalTower)!;
        // Eight floors at $50k and one at $150k make 550, and 130 picked up make 680. A second
        // booking would give 1360.
        Assert.Equal((680, 680, 3), (Stored.OwnedMetaCurrency, Stored.StockExchangeState.CashEarnedToAnimate, Stored.OwnedExpansionPoints));
        // The run reached rooms 0 to 9. Odd rooms bring a promotion (1, 3, 5, 7, 9), and ten rooms
        // with two coworkers each make 20.
        Assert.Equal((5, 20, 1), (tower.TotalPromotionsEarned, tower.TotalCoworkersFired, tower.TotalBossesDefeated));
        Assert.True(tower.HasArchetypeUnlocked(Career));
        Assert.False(Stored.StockMarketUnlocked);
    }

    /// <summary>
    /// Floors of the same type that follow each other are one block in the review, so there are fewer blocks than floors.
    /// </summary>
    [Theory]
    [InlineData(false, 2, 1)]
    [InlineData(true, 8, 0)]
    public void TheReviewShowsTheFloorsThatTheRunReached(bool isVictory, int passed, int failed)
    {
        // Room 4 is where the lost run ends, so its block counts as failed; a victory leaves no
        // failed block.
        PlayedRun.UpTo(isVictory ? 13 : 4, isVictory);
        Open(seconds: 1);
        Review.OnSkipPressed();
        WatchToTheEnd();

        var markers = Scenes.FindAll<WorldSpaceSpringReveal>().Select(marker => marker.Name).ToList();
        Assert.Equal(passed, markers.Count(name => name.Contains("floor-passed")));
        Assert.Equal(failed, markers.Count(name => name.Contains("floor-failed")));
        var blocks = TPRTowerHolder.Instance.FloorObjects;
        Assert.Equal(passed + failed, blocks.Count(block => block.Dropped));
        Assert.Equal((-4, 0), (blocks[0].Transform.Position.Y, blocks[1].Transform.Position.Y));
        // Holds for both rows: the third block stands for three floors in a row of the same type.
        Assert.EndsWith("x3</size>", blocks[2].floorText.Text);
        Assert.False(Stored.StockMarketUnlocked, "The stock exchange has opened without the contract");
    }

    [Fact]
    public void TheReviewSaysHowManyCoworkersEachPlayerHasFired()
    {
        // The second player must exist before the run is filled in, because UpTo writes only to
        // the players present at that moment.
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        PlayedRun.UpTo(3);
        PlayerManager.AllPlayers[1].Stats.RunStats.SetCoworkerFired(0);
        Open(seconds: 1);
        Review.OnSkipPressed();
        WatchToTheEnd();
        var shares = Scenes.FindObject("By Player")!.GetComponentsInChildren<Text>().Select(static text => text.Value);
        // Rooms 0 to 3 with two coworkers each make 8; the extra one gives the second player 9.
        Assert.Equal(["8", "9"], shares);
    }

    [Theory]
    [InlineData("given up")]
    [InlineData("cut off")]
    [InlineData("given up, and all progress deleted")]
    public void TheNextReviewShowsTheEarningsOfARunWithoutAReview(string end)
    {
        var run = PlayedRun.UpTo(4);
        // PlayedRun fills in statistics only, so the mark of a run whose review is still to come
        // is set by hand.
        run.AwaitsReview = true;
        run.SetArchetypeUnlocked(2, Career);
        // Has to be read now, because the next step takes the run away.
        var cash = run.CountCashSoFar();
        if (end == "cut off") CutOff(starts: 1);
        else PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        var isDeleted = end.EndsWith("deleted");
        if (isDeleted) UnlockManager.DeleteAllProgress();
        // A run that is still on its first floor has left none and earns $0k, so money that shows
        // up below must come from the earlier run.
        PlayedRun.UpTo(0);
        Open(seconds: 1);
        Review.OnSkipPressed();
        Assert.Equal(isDeleted ? [] : [Career], WatchToTheEnd());
        Assert.Equal("+$0k", Review.cashEarnedThisRunText.Value);
        Assert.Equal(!isDeleted, Array.Exists(Review.GetComponentsInChildren<Text>(),
            text => text.Value.Contains($"${cash}k") && text.Value.Contains("earned")));
        // The earlier cash is shown in this review but must be in the save only once.
        Assert.Equal(isDeleted ? 0 : cash, Stored.OwnedMetaCurrency);
    }

    [Theory]
    [InlineData("review left early")]
    [InlineData("window closed during the run")]
    [InlineData("game cut off twice")]
    public void ACareerThatNobodyHasSeenIsShownInTheNextReview(string end)
    {
        var run = PlayedRun.UpTo(4);
        run.AwaitsReview = true;
        run.SetArchetypeUnlocked(3, Career);
        if (end == "review left early")
        {
            Open(seconds: 1);
            Review.OnChangeCareerPressed();
            _stage.WaitFor(static () => Scenes.Active.Name == "career", 3);
        }
        else
        {
            // The window case goes through both endings: the game quits first, and the restarts in
            // CutOff follow.
            if (end.StartsWith("window")) Application.Quit();
            CutOff();
        }
        PlayedRun.UpTo(0);
        Open(seconds: 1);
        Assert.Equal([Career], WatchToTheEnd());
    }

    [Fact]
    public void EventsInTheTowerReachTheSave()
    {
        SceneController.LoadScene(TowerRun.SceneName);
        _stage.Run(2);
        TowerRun.Fell(TowerRun.StaffOn(TowerRun.Floors[0])[0]);
        // Floors 0 and 1 now lie behind the hero, who falls on floor 2. Two floors at $50k give
        // the 100 expected below.
        TowerRun.SkipTo(TowerRun.Floors[2]);
        _stage.Run(0.5f);
        TowerRun.Fell(TowerRun.Hero().Unit);
        Assert.Equal(1, PlayerManager.Main!.Stats.RunStats.GetPlayerDeathsInRoom(2));
        _stage.WaitFor(() => TPRStatsScreen.HasInstance, 10);
        WatchToTheEnd();

        var tower = Stored.GetLevelData(LevelInfo.NormalTower)!;
        Assert.Equal((100, 1, 0, true),
            (Stored.OwnedMetaCurrency, tower.TotalCoworkersFired, tower.TimesCompleted, tower.LevelHasBeenVisited));
    }

    /// <summary>
    /// Each floor that the heroes have left pays $50k, or $150k if it is a boss's. After a victory, the last floor pays $300k.
    /// </summary>
    [Theory]
    [InlineData("won", "the window closed", 1050)]
    [InlineData("lost", "the window closed", 150)]
    [InlineData("lost", "the window closed between the scenes", 150)]
    [InlineData("lost", "left by the pause menu", 150)]
    [InlineData("still going", "the window closed", 150)]
    [InlineData("still going", "left by the pause menu", 150)]
    [InlineData("won", "cut off", 1050)]
    [InlineData("lost", "cut off", 150)]
    [InlineData("lost", "cut off between the scenes", 150)]
    [InlineData("still going", "cut off", 150)]
    public void ARunCountsEvenWhenItNeverReachesItsReview(string run, string end, int cash)
    {
        SceneController.LoadScene("bare-floor");
        _stage.Run(0.5f);
        // The victory isn't passed to UpTo: ending the level has to record it. Room 3 means three
        // floors left, 3 x 50 = 150.
        PlayedRun.UpTo(run == "won" ? 13 : 3);
        if (run == "won") LevelManager.Instance.EndLevelInVictory();
        if (run == "lost") LevelManager.Instance.EndLevelInDefeat();
        // Waits until the level is gone, so that the end falls into the gap before the review.
        if (end.EndsWith("scenes")) _stage.WaitFor(() => !LevelManager.HasInstance, 8);

        if (run == "still going") Assert.Equal(cash, PlayerManager.Main!.Stats.RunStats.CountCashSoFar());
        if (end.StartsWith("left")) PauseMenu.Instance.OnMainMenuPressed();
        // The else belongs to this condition alone, so the pause menu cases also quit the game
        // after leaving.
        if (end.StartsWith("cut off")) CutOff();
        else Application.Quit();

        // The won run gets 750 for the floors below the last and 300 for the last. After a
        // cut-off, two starts have passed, and the sum must still be there just once.
        Assert.Equal((cash, run == "won" ? 1 : 0), (Stored.OwnedMetaCurrency, Stored.GetLevelData(LevelInfo.NormalTower)!.TimesCompleted));
    }

    [Fact]
    public void AReviewWithoutARunShowsATowerAndBooksNothing()
    {
        // Comparing the raw text catches any change to the save, not only to the money.
        var before = PlayerPrefs.GetString(GameSaveDataController.MainSaveKey);
        Open(seconds: 1);
        Assert.Empty(WatchToTheEnd());
        Assert.All(TPRTowerHolder.Instance.FloorObjects, block => Assert.True(block.Dropped));
        Assert.Equal(before, PlayerPrefs.GetString(GameSaveDataController.MainSaveKey));
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard, "Continue", "board")]
    [InlineData(MenuDevice.Pad, "Career", "career")]
    [InlineData(MenuDevice.Mouse, "Town", "town")]
    [InlineData(MenuDevice.Keyboard, "Quit", "quit")]
    public void EveryWayOutWorksAtTheEndOfTheReview(MenuDevice device, string button, string scene)
    {
        var hands = new MenuHands(_stage, device);
        PlayedRun.UpTo(1);
        Open(seconds: 0);
        WatchToTheEnd();
        hands.Click(button);
        _stage.WaitFor(() => Scenes.Active.Name == scene, 3);
        // Leaving must also clear the finished run, or its rooms would still be there for the next
        // one.
        Assert.Empty(PlayerManager.Main!.Stats.RunStats.StatsPerRoom);
    }

    [Fact]
    public void WithSeveralPlayersSkippingTheExpansionsMustBeConfirmed()
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        PlayedRun.UpTo(3);
        Open(seconds: 1);
        // Pressed in the middle of the review: with two players this must not leave the scene, as
        // the test then watches to the end.
        Review.OnRestartPressed();
        WatchToTheEnd();
        var hands = new MenuHands(_stage, MenuDevice.Keyboard);
        hands.Click("Restart");
        // A further Submit right after the click must not count as a yes; otherwise the scene
        // would have changed by the check below.
        hands.Press(EControl.Submit);
        hands.Click("No");
        _stage.Run(2);
        Assert.Equal("review", Scenes.Active.Name);
        hands.Click("Restart");
        hands.Click("Yes");
        _stage.WaitFor(static () => Scenes.Active.Name == TowerRun.SceneName, 5);
    }

    [Fact]
    public void FinishingTheGymUnlocksItsCareerAndPlayGoesOn()
    {
        SceneController.LoadScene("open-plan");
        _stage.Run(0.5f);
        EngineObject.Instantiate(Assets.Find<GameObject>("unlock-screen")!, new GameObject("Canvas").AddComponent<Canvas>().Transform);
        new GameObject("Gym").AddComponent<GymCompleteTrigger>();
        _stage.Run(2.7f);
        Assert.True(UnlockScreen.Instance.IsActive && TimeManager.Instance.IsPaused);
        _stage.Hands.Tap(Key.Space);
        _stage.Run(2);

        var health = PlayerManager.Main!.VontelHero!.Unit.Health;
        var before = health.CurrentHealth;
        // One point of damage shows that the hero can be hurt again and that the pause is over
        // once the unlock screen is gone.
        health.TakeDamage(new(null, 1, DamageType.Melee, Vector3.Zero, Vector3.Zero, null));
        Assert.Equal((before - 1, false), (health.CurrentHealth, TimeManager.Instance.IsPaused));
        Assert.True(Stored.GetLevelData(LevelInfo.NormalTower)!.HasArchetypeUnlocked(OfficeArchitype.Saitama));
    }

    /// <summary>
    /// Cuts off the game and starts it again. By default, it is started twice, because the second start must not pay for the run again.
    /// </summary>
    private void CutOff(int starts = 2)
    {
        const float secondsUntilKept = 2.1f;
        // The run has to go on for a while before the cut, so that the game has stored it and the
        // next start can find it.
        _stage.Run(secondsUntilKept);
        for (var start = 0; start < starts; start++)
        {
            _stage = _stage.CutOff();
            Scenes.Load("persistent");
            _stage.Run(0.2f);
        }
    }

    private void Open(float seconds)
    {
        SceneController.LoadScene("review");
        // Waits for the screen first, so that the seconds count from its appearance and not from
        // the loading of the scene.
        _stage.RunUntil(() => TPRStatsScreen.HasInstance, 1);
        _stage.Run(seconds);
    }

    /// <summary>
    /// Waits for the end of the review, and turns the pages of the unlock screen. Returns the careers that the pages show.
    /// </summary>
    private List<OfficeArchitype> WatchToTheEnd()
    {
        var shown = new List<UnlockArchitypeUI>();
        _stage.WaitFor(() =>
        {
            // The prompt is checked first, so the wait can't end while a page is still open, even
            // if the review is already in its final state.
            if (!UnlockScreen.Instance.continuePrompt.IsVisible) return Review.IsInFinalState;
            // The same card can be met in several rounds before the tap turns it. Cards are
            // compared, not careers, so a career shown on two cards is returned twice and fails
            // the tests that expect it once.
            shown.AddIfNotContained(Scenes.FindFirst<UnlockArchitypeUI>()!);
            _stage.Hands.Tap(Key.Space);
            return false;
        }, 30);
        return shown.ConvertAll(card => card.archetype);
    }
}
