namespace CornerOffice.Bench;

/// <summary>The cost of 200 staples in a frame of the tower, compared with that of ten fighters.</summary>
internal sealed class ProjectilesInFlight : Benchmark
{
    private const int Projectiles = 200;
    private const int Fighters = 10;
    private const float FlightSeconds = 0.5f;

    public override string Name => "200 projectiles in flight / ten fighters";
    public override double Limit => 1;

    /// <summary>Returns the median of five rounds, so that the slow first one, which includes compilation, has little influence.</summary>
    public override double Measure() => Median(MeasureOnce, rounds: 5);

    private static double MeasureOnce()
    {
        using var stage = new Stage();
        var floor = BusyTower.Enter(stage);
        TowerRun.Empty(floor);
        stage.Run(10);
        var flying = Median(() => MeasureVolley(stage));
        var idle = Median(() => Milliseconds(() => stage.Run(FlightSeconds)));
        BusyTower.StartFight(stage, floor, Fighters);
        var fighting = Median(() => Milliseconds(() => stage.Run(FlightSeconds)));
        return (flying - idle) / (fighting - idle);
    }

    /// <summary>Measures staples that fly in the open air beside the tower, where they hit nothing.</summary>
    private static double MeasureVolley(Stage stage)
    {
        var hero = UnitManager.Instance.GetLeadingHero()!;
        var volley = new List<Projectile>();
        for (var i = 0; i < Projectiles; i++)
        {
            var place = new Vector3(40 + i % 20, hero.Position.Y + i / 20 * 0.3f);
            volley.Add(EngineObject.Instantiate(Assets.Find<Projectile>("staple")!, place, Quaternion.LookRotation(Vector3.Right)));
            volley[^1].Setup(hero.Movement);
        }
        stage.Frame();
        var time = Milliseconds(() => stage.Run(FlightSeconds));
        if (volley.Exists(static shot => shot == null)) throw new InvalidOperationException("A projectile has landed");
        foreach (var shot in volley) EngineObject.Destroy(shot.GameObject);
        stage.Frame();
        return time;
    }
}
