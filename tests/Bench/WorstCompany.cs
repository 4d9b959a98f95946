using CornerOffice.LevelBuilder;

namespace CornerOffice.Bench;

/// <summary>
/// The heaviest game that a custom company's file can ask for: a roof full of staff, and clouds of gas from their corpses.
/// </summary>
internal sealed class WorstCompany : Benchmark
{
    private const int Seconds = 60;
    private const int FallenPerSecond = 4;

    /// <summary>
    /// Staff are killed only while more than this many are on the roof. Without the limit, the roof would soon be empty until the next
    /// wave.
    /// </summary>
    private const int FewestStaff = 12;

    public override string Name => "The worst company / 25 fighting";
    public override double Limit => 2.5;

    /// <summary>Divides the time for half a second on the roof by the time for half a second with 25 fighters.</summary>
    public override double Measure() => MeasureSecond() / 2 / Crowd.MeasureFight(25);

    private static double MeasureSecond()
    {
        using var stage = new Stage();
        EnterRoof(stage);
        var roof = TowerRun.Floors[1];
        var second = Median(() =>
        {
            if (TowerRun.StaffOn(roof) is { Count: > FewestStaff } staff) staff.Take(FallenPerSecond).ToList().ForEach(TowerRun.Fell);
            return Milliseconds(() => stage.Run(1));
        }, Seconds);
        if (Physics.World.StepsTakenBack > 0) throw new InvalidOperationException("A body became too fast, so the physics undid a step");
        return second;
    }

    private static void EnterRoof(Stage stage)
    {
        var game = new CustomGameData { saveName = "worst", playerMoves = ["Kick"] };
        string[] passives = ["Toxic Culture", "Gas Leak", "Burnout"];
        game.playerPassives.AddRange([.. passives, .. passives, .. passives]);
        game.floors.Add(new());
        for (var i = 0; i < CustomFloorData.MaxWaves; i++)
        {
            var place = i == 0 ? SpawnLocationType.WaitingOnFloor : default;
            game.floors[0].waves.Add(new(nameof(EnemyType.BasicEnemy), enemyCount: 20, place));
        }

        Scenes.Load("persistent");
        stage.Run(0.2f);
        CustomGameManager.SaveCustomGameData(game);
        CustomGameManager.saveToLoad = game.saveName;
        SceneController.LoadScene("startup");
        stage.Run(1.8f);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        // The game would pause, because no key is pressed.
        PauseMenu.Instance.Enabled = false;
        TowerRun.SkipTo(TowerRun.Floors[1]);
        CustomGameManager.Instance.OnNextFloorEntered();
    }
}
