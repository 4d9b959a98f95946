using CornerOffice.Engine.Tests;

namespace CornerOffice.Bench;

/// <summary>
/// The time to enter the tower for the first time, divided by the time to enter it again. Only the first entry creates the templates of
/// the floors. During both, the player sees a black screen.
/// </summary>
internal sealed class TowerEntry : Benchmark
{
    private const int Rounds = 5;

    public override string Name => "Entering the tower the first time / again";
    public override double Limit => 12;

    public override double Measure() => Median(CompareEntries, Rounds);

    private static double CompareEntries()
    {
        using var content = TestContent.OfTheGameAlone();
        using var stage = new Stage();
        Scenes.Load("persistent");
        stage.Run(0.2f);
        var first = Enter(stage);
        return first / Enter(stage);
    }

    private static double Enter(Stage stage)
    {
        SceneController.LoadScene("town");
        stage.Run(1);
        SceneController.LoadScene(TowerRun.SceneName);
        return Milliseconds(() => stage.RunUntil(static () => LevelGenerator.HasInstance && LevelGenerator.Instance.Floors.Count > 0, 2));
    }
}
