namespace CornerOffice.Tests.States;

public sealed class SeatTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void AHeroMayBeginOnTheChairBehindItsPlaceIfNobodySitsThere()
    {
        Figures.LayFloor();
        EngineObject.Instantiate(Assets.Find<GameObject>("workplace")!, new(0, 0, 2.2f), Quaternion.Identity);
        var spawner = new GameObject("Spawner").AddComponent<PlayerVontelSpawner>();
        spawner.Author("_attachToSeat", true);
        spawner.Author("_customStateToStartIn", Assets.Find<CharacterMovementState>("Sit At Work")!);
        var hero = Figures.Spawn(0).RequireComponent<CharacterMovement>();

        spawner.PlayStartState(hero, true);
        _stage.Run(1);

        Assert.True(hero.IsBusyWorking());
        Assert.Null(OfficeChair.FindBehind(spawner.Transform));
    }
}
