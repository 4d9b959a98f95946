namespace CornerOffice.Tests.Tower;

/// <summary>Players who share the health have little each, and first have to find out which hero is theirs.</summary>
public sealed class FirstFloorTests
{
    private const int Runs = 5;

    /// <summary>One run in a few goes worse: what counts is the middle one.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void OfFourWhoStandAboutHalfAreUsuallyLeftAfterTwelveSeconds(int floor)
    {
        var left = Enumerable.Range(1, Runs).Select(seed => CountThoseLeft(floor, seed)).Order().ToList();
        Assert.InRange(left[Runs / 2], 2, 4);
    }

    private static int CountThoseLeft(int floor, int seed)
    {
        var stage = new Stage(seed);
        try
        {
            TowerRun.Begin(stage.Run, players: 4);
            TowerRun.SkipTo(TowerRun.Floors[floor]);
            stage.Run(12);
            return PlayerManager.NumberOfPlayersWithAliveVontels();
        }
        finally
        {
            stage.End();
        }
    }
}
