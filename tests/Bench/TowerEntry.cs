using CornerOffice.Engine.Tests;

namespace CornerOffice.Bench;

/// <summary>
/// The time to enter the tower for the first time, divided by the time to enter it again. Only the first entry creates the templates of
/// the floors. During both, the player sees a black screen.
/// </summary>
internal sealed class TowerEntry : Benchmark
{
    private const int Rounds = 12;

    public override string Name => "Entering the tower the first time / again";
    public override double Limit => 12;

    /// <summary>
    /// Returns the shortest first entry of several rounds, divided by the shortest second one. Longer times don't count: in the early
    /// rounds, the runtime is still optimising the code, and in any round, other programs on the same core can slow an entry down.
    /// </summary>
    public override double Measure()
    {
        var (first, again) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            using var content = TestContent.OfTheGameAlone();
            // The game does this on another thread, before players reach the tower.
            Assets.Library.ReadAllFiles();
            using var stage = new Stage();
            Scenes.Load("persistent");
            stage.Run(0.2f);
            first = Math.Min(first, Enter(stage));
            again = Math.Min(again, Enter(stage));
        }
        return first / again;
    }

    private static double Enter(Stage stage)
    {
        SceneController.LoadScene("town");
        stage.Run(1);
        // Each change of scene starts a garbage collection on another thread. The one for the town must not reach into the measurement.
        GC.Collect();
        SceneController.LoadScene(TowerRun.SceneName);
        return Milliseconds(() => stage.RunUntil(static () => LevelGenerator.HasInstance && LevelGenerator.Instance.Floors.Count > 0, 2));
    }
}
