namespace CornerOffice.Meta;

/// <summary>What a player has done since they joined.</summary>
public sealed class PlayerSessionStats
{
    private readonly Dictionary<LevelInfo, int> _runsPerMode = [];

    public IReadOnlyDictionary<LevelInfo, int> RunsPerMode => _runsPerMode;

    public int BrawlsWon { get; private set; }

    public void SetStartedRun(LevelInfo levelStarted) => _runsPerMode[levelStarted] = _runsPerMode.GetValueOrDefault(levelStarted) + 1;
    public void CountBrawlWon() => BrawlsWon++;
}
