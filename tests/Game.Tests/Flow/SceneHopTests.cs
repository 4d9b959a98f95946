/*
 * Follows the small screens and objects that lead from one scene to another, and the restart, idle
 * and analytics rules around them. Tests either enter a scene directly or use Begin, which puts
 * one object from the "scene-hops" prefab into the bare floor. They then let time pass or press
 * something, and check the active scene, the players or the log.
 */
namespace CornerOffice.Tests.Flow;

public sealed class SceneHopTests : GameTest
{
    [Fact]
    public void TheQuitScreenQuitsAfterTwoSeconds()
    {
        Enter(players: 1, "quit");
        // The quit screen counts each of these long frames as only a thirtieth of a second.
        for (var i = 0; i < 10; i++) Stage.Frame(0.5f);
        // The ten frames last 5 seconds but count as about 0.33, so about 1.33 have been counted
        // after this run, still short of two.
        Stage.Run(1);
        Assert.False(Application.IsQuitting);
        Stage.Run(0.6f);
        Assert.True(Application.IsQuitting);
    }

    [Fact]
    public void InAnExhibitionBuildAnAbandonedLevelLeadsBackToAnEmptyTown()
    {
        GameSettings.AppInfo.BuildMode = EBuildMode.Exhibition;
        Enter(players: 1, "bare-floor");
        Idle(60);
        Press(Key.A);
        // Together with the 60 seconds before the key press this makes 129, so the press must have
        // restarted the count. The limit lies between 69 and about 71 seconds after it.
        Idle(69);
        Assert.Equal("bare-floor", Scenes.Active.Name);
        AwaitScene("quit", 2);
        AwaitScene("town");
        // In this build the quit screen leads on to the town instead of ending the application,
        // and the player has been removed.
        Assert.Equal((0, false), (PlayerManager.PlayerCount, Application.IsQuitting));

        void Idle(float seconds)
        {
            for (var end = Time.Now + seconds; Time.Now < end;) Stage.Frame(0.1f);
        }
    }

    /// <summary>Both objects lead to another scene: the timer after a second, and the walker as soon as it has passed x 3.</summary>
    [Theory]
    [InlineData("Timer", 1)]
    [InlineData("Walker", 0.5f)]
    public void ASceneHopLoadsItsSceneOnceAndNotTooEarly(string name, float earliest)
    {
        var hop = Begin(name);
        var loads = 0;
        Log.Written += (_, line) => loads += line.Contains("Loading Scene") ? 1 : 0;
        Stage.Run(earliest);
        // Takes the walker past x 3, while the timer runs out by itself. No frame runs before the
        // next check, so that check covers only the time up to the earliest moment.
        hop.Position = new(3.1f, 0, 0);
        Assert.Equal(0, loads);
        AwaitScene("quit");
        Assert.Equal(1, loads);
    }

    [Fact]
    public void AModeScreenLeavesForItsSceneBehindAGrowingDisc()
    {
        var hop = Begin("Mode Screen");
        hop.RequireComponent<GameModeScreen>().LoadNextScene();
        Stage.Run(1.9f);
        Assert.InRange(hop.Find("Disc")!.LocalScale.X, 4.9f, 5);
        AwaitScene("quit", 0.5f);
    }

    [Theory]
    [InlineData(EBuildMode.Normal, 1, false)]
    [InlineData(EBuildMode.Exhibition, 0, true)]
    public void TheResolutionScreenUnlocksEverythingInAnExhibitionBuild(EBuildMode build, int players, bool isUnlocked)
    {
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        Begin("Resolution Screen");
        // Set after the screen has opened and before the click, so the outcome has to follow the
        // mode at the time of the click.
        GameSettings.AppInfo.BuildMode = build;
        hands.Click("Play");
        AwaitScene("town");
        Assert.Equal((players, isUnlocked),
            (PlayerManager.PlayerCount, GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.HasExpansion(ExpansionData.Overtime)));
    }

    [Fact]
    public void BackspaceRestartsOnlyWithControl()
    {
        Enter(players: 1, "town");
        var hero = First.VontelHero;
        Press(Key.Backspace);
        Assert.Same(hero, First.VontelHero);
        Stage.Hands.Hold(Key.LeftControl);
        Press(Key.Backspace);
        // The old hero compares equal to null once destroyed, though the variable still refers to
        // it; a living hero must have taken its place.
        Stage.WaitFor(() => hero == null && First.HasLivingHero, 1);
    }

    [Fact]
    public void AnalyticsNameThePlayersCareersAndCountDefeatsUntilAVictory()
    {
        var lines = new List<string>();
        Enter(players: 1, "bare-floor");
        // A line without the tag splits into one piece, which Skip(1) drops. A tagged line leaves
        // just the text after the tag.
        Log.Written += (_, line) => lines.AddRange(line.Split("[ANALYTICS] - ").Skip(1));
        var analytics = new GameObject("Analytics").AddComponent<LogDataToAnalytics>();
        analytics.OnGamePlayDefeat();
        analytics.OnGamePlayVictory();
        // Removes the archetype, so the cancel that follows reports Null where the two events
        // before it report The Temp.
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        analytics.OnGamePlayCancel();

        const string Start = "SceneName = bare-floor, ArchetypePlayer_1 = The Temp, ArchetypePlayer_2 = Not Playing";
        // The count is sent before it changes: the defeat reports 0, the victory after it reports
        // 1, and the cancel reports 0 again because the victory has reset it.
        Assert.Equal(
        [
            $"FailLevel: {Start}, DefeatsInARow = 0, FloorReached = -1, FloorReachedName = Null",
            $"WinLevel: {Start}, DefeatsInARow = 1",
            $"CancelLevel: {Start.Replace("The Temp", "Null")}, DefeatsInARow = 0, FloorReached = -1",
        ], lines);
    }

    /// <summary>
    /// Returns the transform of the chosen child so that a test can move it or reach its
    /// components. Its time starts with SetActive, after the floor has been entered.
    /// </summary>
    private Transform Begin(string hopName)
    {
        Enter(players: 1, "bare-floor");
        var hop = EngineObject.Instantiate(Assets.Find<GameObject>("scene-hops")!).Transform.Find(hopName)!;
        hop.GameObject.SetActive(true);
        return hop;
    }
}
