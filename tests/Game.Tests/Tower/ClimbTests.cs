using Xunit.Abstractions;

namespace CornerOffice.Tests.Tower;

/// <summary>Complete runs with a player's controls.</summary>
public sealed class ClimbTests(ITestOutputHelper output) : IDisposable
{
    private const float LongestFloorSeconds = 60;

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    public void HeroesReachTheRoofAndFloorsBelowAreDisabled(int players)
    {
        TowerRun.Begin(_stage.Run, players);
        var loads = ClimbToTheTop();

        Assert.Equal(14, TowerRun.Floors.Count);
        Assert.All(PlayerManager.AllPlayers, player => Assert.Equal(13, player.Stats.RunStats.FurthestReachedRoom));
        Assert.False(TowerRun.Floors[0].GameObject.ActiveSelf);

        // The climbers beat the last boss, too.
        _stage.WaitFor(() => VictoryScreen.IsWon, 20);

        // From the first boss on, floors are disabled below as fast as new ones are built above, so the load no longer grows.
        var full = loads[7];
        Assert.All(loads.Skip(8), load => Assert.True(load.objects < full.objects * 1.15f && load.bodies < full.bodies * 1.15f, $"{load}"));
    }

    /// <summary>Returns how many objects and bodies there were when the heroes reached each floor.</summary>
    private List<(int objects, int bodies)> ClimbToTheTop()
    {
        Climber.LeadAll();
        List<(int, int)> loads = [];
        for (var index = 0; index < LevelGenerator.Instance.FloorInfos.Count; index++)
        {
            var floor = TowerRun.Floors[index];
            // With all its waves, the climb would take ten minutes. ./playtest plays all of them.
            TowerRun.CancelWaves(floor, keep: 1);
            var isReached = _stage.RunUntil(() => PlayerManager.GetAllPlayerHeros().All(hero => IsOn(floor, hero)), LongestFloorSeconds);
            var below = TowerRun.Floors[Math.Max(index - 1, 0)];
            Assert.True(isReached, $"{floor.Name} (floor {index}) was not reached. {FloorWaits.Describe(below)}");
            loads.Add((Scenes.FindAll<Transform>().Length, Physics.World.Solver.RigidBodies.Count));
            output.WriteLine($"{Time.SinceSceneLoad:0} s {floor.Name} {loads[^1]}");
        }
        return loads;
    }

    private static bool IsOn(FloorHolder floor, Hero hero) => hero.Movement.MaxFloor >= floor.FloorNumber;
}
