namespace CornerOffice.Tests.Tower;

/// <summary>The floors below ground, each played in the real tower.</summary>
public sealed class CellarFloorTests : IDisposable
{
    private readonly Stage _stage = new();

    public static TheoryData<string> Templates => [.. SingleFloor.InCellar().Select(static floor => floor.Template.Name)];

    public void Dispose() => _stage.End();

    [Theory]
    [MemberData(nameof(Templates))]
    public void AHeroGetsInClearsItAndGetsOut(string template)
    {
        var floor = SingleFloor.Build(_stage.Run, template);
        TowerRun.Put(TowerRun.Hero(), new(10, TowerRun.Floors[0].Bottom));
        TowerRun.CancelWaves(floor, keep: 0);
        Climber.LeadAll();

        Assert.True(_stage.RunUntil(() => TowerRun.Hero().Floor >= TowerRun.Floors[2].FloorNumber, 50), Whereabouts(floor));
    }

    [Theory]
    [InlineData("archive-stacks")]
    [InlineData("archive-drift")]
    [InlineData("archive-film")]
    [InlineData("archive-dig")]
    [InlineData("it")]
    [InlineData("stationery")]
    [InlineData("former-staff")]
    public void StaffGetPastWhatStandsInTheLaneUnhurt(string template)
    {
        var floor = SingleFloor.Enter(_stage.Run, template);
        TowerRun.Empty(floor);
        TowerRun.Hero().Health.SetInvulnerable(20);
        var intern = Figures.Spawn(9, floor.Bottom, "intern").RequireComponent<Unit>();

        Assert.True(_stage.RunUntil(() => intern.X < -9, 14), Whereabouts(floor));
        Assert.Equal(1, intern.Health.NormalizedHealth);
    }

    [Fact]
    public void ACarLetsStaffGoAndOnlyBruisesAHero()
    {
        var floor = SingleFloor.Enter(_stage.Run, "parking");
        TowerRun.Empty(floor);
        var roads = floor.GetComponentsInChildren<LoopingCar>().Select(static car => car.Transform.Position.X).ToList();
        var hero = TowerRun.Hero();
        TowerRun.Put(hero, new(roads[0], floor.Bottom));
        var guard = Figures.Spawn(roads[1], floor.Bottom, "guard").RequireComponent<Unit>();
        guard.AI!.Enabled = false;

        Assert.True(_stage.RunUntil(() => !guard.Health.IsAlive, 8));
        Assert.InRange(hero.Health.NormalizedHealth, 0.6f, 0.95f);
    }

    private static string Whereabouts(FloorHolder floor) => string.Join("; ", TowerRun.StaffOn(floor).Append(TowerRun.Hero().Unit)
        .Select(unit => $"{unit.Name} {unit.Position.X:0.0},{unit.Position.Y - floor.Bottom:0.0}"));
}
