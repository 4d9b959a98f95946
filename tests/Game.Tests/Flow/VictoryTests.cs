/*
 * Plays the end of a tower run through the shared VictoryScreen and checks the win count, the
 * offer of the gym, the way there and the camera's rise. The constructor begins a run on the
 * test's own Stage, and Dispose ends that stage. In between, Stage.Run lets a fixed time pass and
 * WaitFor runs until a condition holds, so the checks depend on the order of these steps.
 */
namespace CornerOffice.Tests.Flow;

public sealed class VictoryTests : IDisposable
{
    private readonly Stage _stage = new();

    public VictoryTests() => TowerRun.Begin(_stage.Run);

    private static int Wins => GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.TimesCompleted;

    public void Dispose() => _stage.End();

    [Fact]
    public void AWinCountsOnceAndLeavesTheTower()
    {
        // The second call must change nothing: Wins is still expected to be 1 when the review
        // scene is active.
        VictoryScreen.Instance.StartVictory();
        VictoryScreen.Instance.StartVictory();
        Assert.True(VictoryScreen.Instance.HasWon);
        _stage.WaitFor(() => Scenes.Active.Name == LevelInfo.NormalTower.performanceReviewScene!.SceneName, 8);
        Assert.Equal(1, Wins);
    }

    [Theory]
    [InlineData(1, false, false)]
    [InlineData(2, false, true)]
    [InlineData(2, true, false)]
    public void TheGymIsOfferedAtTheHighestDifficultyUntilItsCareerIsEarned(int difficulty, bool isEarned, bool isOffered)
    {
        var progress = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
        progress.SetDifficultyLevel(difficulty);
        if (isEarned) progress.SetArchetypeUnlocked(OfficeArchitype.Saitama);
        var (old, gym) = (new GameObject("Old"), new GameObject("Gym"));
        // The old object starts active and the gym inactive, so in the one case with an offer,
        // difficulty 2 and not yet earned, the option has to switch both.
        gym.SetActive(false);
        var option = new GameObject("Option").AddComponent<VictoryScreenGymOption>();
        option.Author("_oldButton", old);
        option.Author("_gymButton", gym);

        _stage.Run(0.1f);

        Assert.Equal((!isOffered, isOffered), (old.ActiveSelf, gym.ActiveSelf));
    }

    [Fact]
    public void TheWayToTheGymEndsTheRun()
    {
        VictoryScreen.Instance.Author("_sceneGym", new SceneReference("gym"));
        VictoryScreen.Instance.GoToGym();
        Assert.Null(PlayerManager.Main!.Abilities.Archetype);
        _stage.WaitFor(() => Scenes.Active.Name == "gym", 2);
    }

    [Fact]
    public void TheVictoryScrollSlowsTimeAndThenLiftsTheCamera()
    {
        var camera = CameraFloorMovement.Instance.Transform;
        var start = camera.Position.Y;
        VictoryScreen.Instance.DoVictoryScroll(skipLogic: true);
        _stage.Run(2.5f);
        // Time is already slowed here while the camera still stands at its start, which pins down
        // the order of the two effects.
        Assert.Equal((0.1f, start), (TimeManager.Instance.TargetScale, camera.Position.Y));

        _stage.WaitFor(() => camera.Position.Y > start + 1, 4);
        var height = camera.Position.Y;
        // The camera must hold its height through a whole second of pause, then climb on to
        // exactly 10 above its start.
        PauseMenu.Instance.TogglePauseMenu();
        _stage.Run(1);
        Assert.Equal(height, camera.Position.Y);
        PauseMenu.Instance.TogglePauseMenu();
        _stage.WaitFor(() => camera.Position.Y == start + 10, 10);
        var voices = MusicManager.Instance.GetComponents<AudioSource>();
        Assert.Equal(["The View"], voices.Where(voice => voice.IsPlaying).Select(voice => voice.Clip!.Name));
        // With skipLogic, nothing follows once the camera has reached the top, so the run isn't counted as won.
        Assert.Equal((1, 0), (Time.Scale, Wins));
    }
}
