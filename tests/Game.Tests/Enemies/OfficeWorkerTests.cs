using CornerOffice.Character;
using CornerOffice.Enemies;
using CornerOffice.Flow;
using CornerOffice.Units;

namespace CornerOffice.Tests;

public sealed class OfficeWorkerTests : IDisposable
{
    private readonly Stage _stage = new();

    public OfficeWorkerTests()
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ASeatedWorkerTypesUntilAHeroComesNearThenGetsUpAndStrikes()
    {
        var worker = SpawnAtDesk(0);
        var hero = SpawnHero(-12);
        _stage.Run(3);
        Assert.True(worker.IsBusyWorking());
        Assert.InRange(worker.Torso.Position.Z, 1, 1.6f);

        hero.CharacterPhysics.TeleportPosition(new(8, 0, 0), true);
        Assert.True(_stage.RunUntil(() => worker.AI!.IsAgressive, 3));
        Assert.True(_stage.RunUntil(() => worker.IsPlayingLastAttackState, 4));
        Assert.Equal(0, worker.Torso.Position.Z, 0.1f);
        Assert.InRange(MathF.Abs(worker.Position.X - hero.Position.X), 0.3f, 1.5f);
    }

    [Fact]
    public void ACrowdQueuesAndDoesNotStandInsideItself()
    {
        var hero = SpawnHero(0);
        hero.Health.SetInvulnerable(1000);
        var crowd = Enumerable.Range(0, 5).Select(i => Spawn(2 + i * 0.9f)).ToArray();
        _stage.Run(5);
        var nearest = float.PositiveInfinity;
        for (var time = 0f; time < 5; time += 0.25f)
        {
            _stage.Run(0.25f);
            var places = crowd.Select(one => one.Position.X).Order().ToArray();
            nearest = MathF.Min(nearest, places.Zip(places.Skip(1), (a, b) => b - a).Average());
        }
        Assert.InRange(nearest, 0.45f, 2);
    }

    [Fact]
    public void WhoeverFleesRunsAwayAndComesBackWhenItIsOver()
    {
        var worker = Spawn(3);
        SpawnHero(0);
        _stage.Run(0.1f);
        worker.AI!.TransitionToFleeingState(1.5f);
        _stage.Run(1);
        Assert.True(worker.Position.X > 5);
        Assert.True(_stage.RunUntil(() => worker.AI.IsAgressive, 4));
    }

    [Fact]
    public void WhoeverIsSentForwardBeforeItBeginsRunsForwardUnlessItIsAtWork()
    {
        var (visitor, clerk) = (Spawn(0, isAtWork: false), Spawn(5));
        visitor.AI!.TransitionToRunningForwardState(1);
        clerk.AI!.TransitionToRunningForwardState(1);
        _stage.Run(0.7f);
        Assert.InRange(visitor.Position.X, 1, 8);
        Assert.Equal(5, clerk.Position.X, 0.5f);
        _stage.Run(0.6f);
        Assert.True(visitor.AI.IsIdle);
        Assert.True(clerk.AI.IsWorking);
    }

    [Fact]
    public void AWaveJumpsOverSlowFriendsWithOnePressAtATime()
    {
        var runner = Spawn(-6, isAtWork: false);
        SpawnHero(8);
        var slow = Spawn(-4.2f);
        slow.AI!.Enabled = false;
        var wave = DataAsset.Create<EnemyWaveChargerAIState>();
        wave.canJumpOver = true;
        _stage.Run(0.1f);
        runner.AI!.TransitionToState(wave.CreateInstanceFromPrefab());

        Assert.True(_stage.RunUntil(runner.Input.HoldingJump, 3));
        _stage.Run(0.2f);
        Assert.False(runner.Input.HoldingJump());
    }

    [Fact]
    public void RunningAwayEndsEvenWithoutAWay()
    {
        var worker = Spawn(3);
        _stage.Run(0.1f);
        worker.AI!.TransitionToState(DataAsset.Create<EnemyRunAwayState>());
        _stage.Run(3.2f);
        Assert.True(worker.AI.IsIdle);
    }

    private static CharacterMovement SpawnHero(float x) => Figures.Spawn(x).RequireComponent<CharacterMovement>();

    private static CharacterMovement Spawn(float x, bool isAtWork = true) =>
        Figures.Spawn(x, template: isAtWork ? "office-worker" : "visitor").RequireComponent<CharacterMovement>();

    private static CharacterMovement SpawnAtDesk(float x)
    {
        EngineObject.Instantiate(Assets.Find<GameObject>("workplace")!, new(x, 0, 2.2f), Quaternion.Identity);
        return Spawn(x);
    }
}
