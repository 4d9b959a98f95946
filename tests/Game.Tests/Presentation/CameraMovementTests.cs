using CornerOffice.Flow;
using CornerOffice.Presentation;
using CornerOffice.Units;

namespace CornerOffice.Tests.Presentation;

/// <summary>Where the camera stands for heroes who stand here or there.</summary>
public sealed class CameraMovementTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly PlayerManager _players;

    public CameraMovementTests()
    {
        Figures.LayFloor();
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        new GameObject("Units").AddComponent<UnitManager>();
        _players = EngineObject.Instantiate(Assets.Find<GameObject>("players")!).RequireComponent<PlayerManager>();
        _stage.Frame();
    }

    public void Dispose()
    {
        Assert.Empty(_stage.Errors);
        _stage.Dispose();
    }

    [Theory]
    [InlineData(-2, 2)]
    [InlineData(-12, 4)]
    [InlineData(9, 14)]
    public void AllHeroesAreInThePictureAndNoNearerThanTheyMustBe(float left, float right)
    {
        var camera = SpawnRig().MainCamera;
        SpawnHeroes(left, right);
        _stage.Run(3);
        Assert.All(new[] { left, right }, x =>
        {
            var seenAt = camera.WorldToViewportPoint(new(x, 1, 0));
            Assert.True(seenAt.X is > 0.05f and < 0.95f && seenAt.Y is > 0.05f and < 0.95f);
        });
        Assert.Equal(right - left > 6, -camera.Transform.Position.Z > 14);
    }

    [Fact]
    public void ItRunsAheadOfARunnerWithoutAJolt()
    {
        var camera = SpawnRig().MainCamera.Transform;
        SpawnHeroes(-8);
        _stage.Run(1);
        var torso = PlayerManager.Main!.VontelHero!.Movement.Torso;
        var (last, fastest) = (camera.Position.X, 0f);
        for (var i = 0; i < 90; i++)
        {
            torso.Velocity = new(8, 0, 0);
            _stage.Frame();
            fastest = MathF.Max(fastest, MathF.Abs(camera.Position.X - last));
            last = camera.Position.X;
        }
        Assert.InRange(camera.Position.X - torso.Position.X, -1, 3);
        Assert.InRange(fastest, 0, 0.3f);
    }

    [Fact]
    public void TheRigFollowsTheFirstHeroToTheSideUntilItIsLocked()
    {
        var rig = SpawnRig().RequireComponent<CameraFloorMovement>();
        SpawnHeroes(2);
        _stage.Run(0.5f);
        Assert.Equal(0, rig.Transform.Position.X);

        SpawnHeroes(10);
        _stage.Run(2);
        Assert.Equal(8, rig.Transform.Position.X, 0.2f);
        rig.SetLockX(-4, true);
        _stage.Run(3);
        Assert.Equal(-4, rig.Transform.Position.X);
    }

    private static CameraManager SpawnRig() => EngineObject.Instantiate(Assets.Find<GameObject>("camera-rig")!).RequireComponent<CameraManager>();

    private void SpawnHeroes(params float[] places)
    {
        _players.AddOrRemovePlayersUntilAmount(places.Length, false);
        for (var i = 0; i < places.Length; i++) PlayerManager.GetPlayer(i)!.CreateVontelForCurrentLevel(new(places[i], 0, 0), true, true);
    }
}
