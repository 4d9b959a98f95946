namespace CornerOffice.Tests.Tower;

/// <summary>Players who share the health have little each, and first have to find out which hero is theirs.</summary>
public sealed class FirstFloorTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void OfFourWhoStandAboutHalfAreLeftAfterTwelveSeconds(int floor)
    {
        TowerRun.Begin(_stage.Run, players: 4);
        TowerRun.SkipTo(TowerRun.Floors[floor]);
        _stage.Run(12);
        Assert.InRange(PlayerManager.NumberOfPlayersWithAliveVontels(), 2, 4);
    }
}
