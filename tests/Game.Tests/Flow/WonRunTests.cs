/*
 * Ends runs at awkward moments, through the menus, Application.Quit or CutOff, or with heroes who
 * die beside the boss, and checks which wins, trophies and cash remain. The tests set up a run
 * with StoryRun or Enter, let time pass on the inherited Stage, and compare the outcome with
 * numbers noted beforehand or known from the set-up. Cash is compared through PlayerPrefs after
 * the exit, because what counts is what was stored and not what the controller holds in memory.
 */
using System.Text.Json;

namespace CornerOffice.Tests.Flow;

/// <summary>
/// A run is won as soon as its last boss is dead, even if a story follows. Only players who refuse the shareholders in that story lose
/// the win.
/// </summary>
public sealed class WonRunTests : GameTest
{
    /// <summary>
    /// Reads PlayerPrefs anew at each use, so a value taken before the exit has to be kept in a
    /// local variable to be compared later.
    /// </summary>
    private static MainGameData Stored => PlayerPrefs.GetObj<MainGameData>(GameSaveDataController.MainSaveKey, null)!;

    /// <summary>
    /// The second text steers the test by its beginning and its end. For example, "refused, and the
    /// game cut off" first refuses in the story, then calls CutOff, while "the window closed" goes
    /// straight to Application.Quit.
    /// </summary>
    [Theory]
    [InlineData("The View", "the window closed")]
    [InlineData("The View", "left for town")]
    [InlineData("The View", "quit by the menu")]
    [InlineData("The Request", "the window closed")]
    [InlineData("The Request", "refused, and the window closed")]
    [InlineData("The Request", "the game cut off")]
    [InlineData("The Request", "refused, and the game cut off")]
    public void LeavingDuringTheFinalStoryKeepsTheWinUnlessRefused(string story, string end)
    {
        StoryRun.Begin(story, Stage.Run, players: 1);
        var career = PlayerManager.Main!.Abilities.Archetype!;
        Stage.WaitFor(static () => StoryRun.Choices.Length > 0, 40);
        // The run's win isn't in this count yet, although the boss is dead: the stored count must
        // come out one higher, or the same after a refusal.
        var wins = StoryRun.Tower.TimesCompleted;
        var cash = Stored.OwnedMetaCurrency;
        var isRefused = end.StartsWith("refused");
        if (isRefused)
        {
            // Choice 1 is taken twice before "Refused" is expected to play. The time after each
            // choice matters, because the next wait would end at once if the old choices were
            // still listed.
            foreach (var _ in Enumerable.Range(0, 2))
            {
                Stage.WaitFor(static () => StoryRun.Choices.Length > 0, 3);
                StoryRun.Choose(1);
                Stage.Run(0.7f);
            }
            Assert.Equal("Refused", StoryRun.Playing);
        }

        if (end == "left for town") PauseMenu.Instance.OnMainMenuPressed();
        if (end == "quit by the menu") SceneController.LoadQuitScene();
        // The else belongs to this condition alone, so leaving for town and quitting by the menu
        // get three seconds to finish, and a closed window gets none.
        if (end.EndsWith("cut off")) CutOff();
        else if (!end.EndsWith("closed")) Stage.Run(3);
        Application.Quit();

        var tower = Stored.GetLevelData(LevelInfo.NormalTower)!;
        Assert.Equal(isRefused ? wins : wins + 1, tower.TimesCompleted);
        // Cash is paid even after a refusal, which costs only the win and the trophy.
        Assert.True(Stored.OwnedMetaCurrency > cash);
        Assert.Equal(!isRefused, tower.GetTrophyLevel(career) > 0);
    }

    [Theory]
    [InlineData("BuildingScene Tower", false, true)]
    [InlineData("BuildingScene Tower", true, true)]
    [InlineData("facility", false, true)]
    [InlineData("facility", true, true)]
    [InlineData("warehouse", true, false)]
    [InlineData("takeover", true, false)]
    [InlineData("arena", false, false)]
    public void ARunEarnsTheSameWhetherTheGameIsKilledOrQuit(string scene, bool isLastBossDown, bool bringsAnything)
    {
        Enter(players: 2, scene);
        Stage.Run(1.5f);
        foreach (var (index, player) in PlayerManager.AllPlayers.Index())
        {
            var run = player.Stats.RunStats;
            run.AddCashEarned(300);
            run.SetRoomReached(4);
            run.SetPromotionEarned(1);
            // The index gives the two players different bosses, 0 and 1, so their statistics
            // aren't identical.
            run.SetBossKilled(index);
        }
        if (isLastBossDown) LevelManager.Instance.AnnounceWin();
        Stage.Run(2.1f);

        string[] keys = [GameSaveDataController.MainSaveKey, RunBooking.UnbookedRunKey];
        // Notes what a killed game would leave behind, before quitting changes it. Keys that
        // aren't stored are skipped, but the main save must be there, since it is looked up below.
        var left = keys.Where(PlayerPrefs.HasKey).ToDictionary(static key => key, static key => PlayerPrefs.GetString(key)!);
        Application.Quit();
        var paid = PlayerPrefs.GetString(keys[0]);
        Assert.Equal(bringsAnything, paid != left[keys[0]]);

        // Puts the stored texts back as they were before the quit, so that CutOff starts from the
        // same state. It must then arrive at exactly the same save, compared as a whole text and
        // not just by its cash.
        foreach (var (key, text) in left) PlayerPrefs.SetString(key, text);
        CutOff();
        Assert.Equal(paid, PlayerPrefs.GetString(keys[0]));
    }

    /// <summary>The win is written to the disk at once, and other changes only half a second later.</summary>
    [Fact]
    public void AGameThatIsKilledRightAfterTheLastBossHasFallenCountsTheWin()
    {
        var file = Path.Combine(Application.DataFolder, "preferences.json");
        Stage.KeepPreferencesIn(file);
        StoryRun.Win(Stage.Run, players: 1, wins: 1, "The Board");
        // This must stay below the half second after which other changes are written, or the file
        // would no longer show that the win was written at once.
        Stage.Run(0.2f);
        var stored = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))!;
        // Feeds the file's content back into PlayerPrefs, so the count of 2, from 1 win before,
        // has to follow from what had reached the disk.
        foreach (var (key, text) in stored) PlayerPrefs.SetString(key, text);
        CutOff();
        Assert.Equal(2, StoryRun.Tower.TimesCompleted);
    }

    /// <summary>If leaving paid nothing, players would rather let their hero die first.</summary>
    [Theory]
    [InlineData("Career", 2)]
    [InlineData("Three Players", 2)]
    [InlineData("Quit", 1)]
    public void ARunThatIsLeftInTheMiddleIsPaidOnce(string wayOut, int players)
    {
        Enter(players, LevelInfo.NormalTower.gameplayScene!.SceneName!);
        Stage.Run(2);
        First.Stats.RunStats.AddCashEarned(5000);
        // The 5000 belong to the run and aren't part of this amount yet.
        var cash = GameSaveDataController.Current!.OwnedMetaCurrency;
        PauseMenu.Instance.TogglePauseMenu();
        Stage.Run(0.6f);
        new MenuHands(Stage, MenuDevice.Keyboard).Click(wayOut);
        // The click only brings up the question. Nothing may be paid until it is answered with
        // yes.
        Assert.Equal(cash, GameSaveDataController.Current!.OwnedMetaCurrency);
        AreYouSurePanel.Instance.OnYesPressed();
        Stage.Run(4);
        // Quitting after the run has been left is a second occasion to pay it. Paid twice, it
        // would bring 10000 instead of 5000.
        Application.Quit();
        Assert.Equal(cash + 5000, Stored.OwnedMetaCurrency);
    }

    [Fact]
    public void APlayerWhoIsRemovedDuringTheEndingStillWins()
    {
        StoryRun.Win(Stage.Run, players: 2, wins: 3);
        OfficeArchitype[] careers = [.. LevelInfo.NormalTower.archetypes.Take(2)];
        // Each player gets a career of their own, so the trophies below show that both won,
        // including the one who was removed.
        foreach (var (player, career) in PlayerManager.AllPlayers.Zip(careers)) player.Abilities.InitialiseForOfficeArchetype(career);
        var cash = Stored.OwnedMetaCurrency;
        First.Stats.RunStats.AddCashEarned(5000);
        Stage.WaitFor(static () => StoryMomentController.PlayingSequence, 6);
        Stage.Hands.Tap(Key.Escape);
        Stage.Run(0.6f);
        PlayerManager.GetPlayer(1)!.UIController.SetFocus(MenuHands.Find("One Player"));
        Stage.Run(1);
        Stage.Hands.Tap(Key.Return);
        Stage.Run(1);
        AreYouSurePanel.Instance.OnYesPressed();
        Stage.Run(3);
        Application.Quit();

        Assert.Equal((1, 4), (PlayerManager.PlayerCount, StoryRun.Tower.TimesCompleted));
        Assert.All(careers, static career => Assert.True(StoryRun.Tower.GetTrophyLevel(career) > 0));
        // The run pays a little more than the 5000. From 10000 on, it would have been paid twice.
        Assert.InRange(Stored.OwnedMetaCurrency - cash, 5001, 9999);
    }

    [Theory]
    [InlineData("takeover", "rival-chief")]
    [InlineData("warehouse", "site-head-of-growth")]
    [InlineData("yard", "yard-warden")]
    [InlineData("facility", "facilitator")]
    public void AHeroWhoDiesTogetherWithTheLastBossHasWon(string scene, string boss)
    {
        Enter(players: 2, scene);
        Stage.Run(1.5f);
        var unit = Figures.Spawn(TowerRun.Hero().Position.X + 3, template: boss).RequireComponent<Unit>();
        Stage.Run(0.1f);
        // The heroes are copied into a list first, so felling them can't disturb the loop.
        foreach (var hero in PlayerManager.GetAllPlayerHeros().ToList()) TowerRun.Fell(hero.Unit);
        Stage.WaitFor(static () => LevelManager.Instance.IsEnding, 1);
        Stage.Run(1.5f);
        // The boss falls only after the ending has begun, 1.5 seconds behind the heroes, and this
        // must still turn the defeat into a win.
        TowerRun.Fell(unit);

        // The condition also acts: whenever the story offers choices it takes the first, as the
        // story would otherwise wait for an answer.
        Stage.WaitFor(static () =>
        {
            if (StoryRun.Choices.Length > 0) StoryRun.Choose(0);
            return LevelManager.Instance.IsWon;
        }, 12);
        Stage.WaitFor(static () => !LevelManager.LevelIsLoaded || Scenes.Active.Name == "town", 12);
    }

    [Fact]
    public void TheFinalStoryAlsoPlaysForAWinnerWhoFellWithTheLastBoss()
    {
        StoryRun.RideTo(Stage.Run, players: 1, wins: 1, static kind => kind.isVictoryFloor, "Two Minutes", "The Board");
        // The chief is looked up while the hero is still alive, through the floor on which the
        // hero stands.
        var chief = TowerRun.StaffOn(TowerRun.Hero().CurrentFloorHolder!).Find(static unit => unit.IsBoss)!;
        TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.WaitFor(static () => LevelManager.Instance.IsEnding, 1);
        Stage.Run(2.5f);
        TowerRun.Fell(chief);

        Stage.WaitFor(static () => StoryRun.Choices.Length > 0, 15);
        // Time must run at normal speed again when the choices appear, despite the hero's death.
        Assert.Equal(1, Time.Scale);
        StoryRun.Choose(0);
        AwaitScene("review", 15);
        Assert.Equal(2, StoryRun.Tower.TimesCompleted);
    }
}
