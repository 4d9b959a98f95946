/*
 * Checks when pigeons take off, which perch they choose and whether they settle again. Most tests
 * build a bare floor with perches and pigeons at chosen x positions, so that distances can be read
 * from the numbers. The constructor lays that floor before each test, and the test of the boss
 * fight loads the real tower on top.
 */
namespace CornerOffice.Tests.Tower;

public sealed class PigeonTests : IDisposable
{
    private readonly Stage _stage = new();

    public PigeonTests() => Figures.LayFloor();

    public void Dispose() => _stage.End();

    [Fact]
    public void ScaredPigeonsLandOnTheNearestFreePerchesFarEnoughAway()
    {
        // The perch at 2 is too close to both pigeons. The pigeon at 0 takes the one at -5, which
        // is 5 away. For the pigeon at 0.5 this perch would be nearest, too, but it is taken, so
        // the pigeon goes to 9.
        var (near, first, second) = (AddPerch(2), AddPerch(-5), AddPerch(9));
        Pigeon[] pigeons = [AddPigeon(0), AddPigeon(0.5f)];
        foreach (var pigeon in pigeons) pigeon.Disturb();

        _stage.WaitFor(() => !pigeons.Any(pigeon => pigeon.IsFlying), 10);
        _stage.Run(1);
        Assert.False(near.IsOccupied);
        Assert.InRange(Vector3.Distance(pigeons[0].Transform.Position, first.Transform.Position), 0, 0.1f);
        Assert.InRange(Vector3.Distance(pigeons[1].Transform.Position, second.Transform.Position), 0, 0.1f);
        Assert.All(pigeons, pigeon => Assert.InRange(pigeon.Transform.Up.Y, 0.8f, 1));

        // A perch exactly at the edge of the range, 7 of 7 units away, is not disturbed, but one
        // 6.9 away is. The pigeon gives up its perch and claims the next at once, while it still
        // flies. The perch at 2 is now far enough away.
        PigeonPerchPoint.DisturbInRange(first.Transform.Position.PlusX(-7), 7);
        Assert.False(pigeons[0].IsFlying);
        PigeonPerchPoint.DisturbInRange(first.Transform.Position.PlusX(-6.9f), 7);
        Assert.Equal((true, false, true), (pigeons[0].IsFlying, first.IsOccupied, near.IsOccupied));
    }

    [Theory]
    [InlineData(3, true, true)]
    [InlineData(4.5f, true, false)]
    [InlineData(3, false, false)]
    public void AHeroScaresAPigeonThatIsNearAndHasSomewhereToGo(float distance, bool hasPerch, bool flies)
    {
        new GameObject("Managers").AddComponent<UnitManager>();
        if (hasPerch) AddPerch(-9);
        var pigeon = AddPigeon(0);
        Figures.Spawn(distance);
        _stage.Run(0.3f);
        Assert.Equal(flies, pigeon.IsFlying);
    }

    [Fact]
    public void AHeroScaresAPigeonFromItsNewPerch()
    {
        new GameObject("Managers").AddComponent<UnitManager>();
        var perch = AddPerch(-9);
        AddPerch(9);
        var pigeon = AddPigeon(0);
        Figures.Spawn(0.5f);
        _stage.WaitFor(() => perch.IsOccupied && !pigeon.IsFlying, 10);

        // The second hero appears one unit from the occupied perch at -9. The perch at 9 is free,
        // so the pigeon has somewhere to go.
        Figures.Spawn(-8);
        _stage.Run(0.3f);
        Assert.True(pigeon.IsFlying);
    }

    [Fact]
    public void PigeonsOnTheRoofComeToRestDuringTheBossFight()
    {
        var boss = TowerRun.BeginAtBoss(_stage.Run, "acting-chief");
        boss.AI!.Enabled = false;
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var floor = LevelGenerator.Instance.GetFloor(boss.Position.Y)!;
        // The hero turns up at ten places for 2 seconds each, to chase the pigeons around before
        // they get time to settle.
        foreach (var x in (float[])[-6, 4, 11, -8, 8, -14, 0, 14, -5, 5])
        {
            TowerRun.Put(TowerRun.Hero(), new(x, floor.Bottom));
            _stage.Run(2);
        }
        TowerRun.Put(TowerRun.Hero(), new(0, floor.Bottom));
        _stage.RunUntil(static () => !Scenes.FindAll<Pigeon>().Any(static pigeon => pigeon.IsFlying), 12);
        // Selecting the positions makes a failure show where pigeons still fly.
        Assert.Empty(Scenes.FindAll<Pigeon>().Where(static pigeon => pigeon.IsFlying).Select(static pigeon => pigeon.Transform.Position));
    }

    private static PigeonPerchPoint AddPerch(float x)
    {
        var perch = new GameObject("Perch").AddComponent<PigeonPerchPoint>();
        perch.Transform.Position = new(x, 2, 2);
        return perch;
    }

    private Pigeon AddPigeon(float x)
    {
        var pigeon = Figures.Spawn(x, 0.04f, "live-pigeon").RequireComponent<Pigeon>();
        _stage.Frame();
        return pigeon;
    }
}
