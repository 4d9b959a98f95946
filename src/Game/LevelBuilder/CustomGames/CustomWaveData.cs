namespace CornerOffice.LevelBuilder;

/// <summary>Where a wave comes in. Files keep these by number.</summary>
public enum SpawnLocationType
{
    Random,
    LeftWindow,
    RightWindow,
    AllWindows,
    Elevator,

    /// <summary>They stand there when the heroes arrive.</summary>
    WaitingOnFloor,
}

/// <summary>Some enemies of one kind, or a pause before those that follow.</summary>
public sealed class CustomWaveData(string enemyType, int enemyCount, SpawnLocationType spawnLocationType)
{
    private const int MostEnemies = 20;
    private const int LongestPauseSeconds = 99;

    /// <summary>The name of an <see cref="EnemyType"/>.</summary>
    public string enemyType = enemyType;

    /// <summary>Of a pause, its seconds.</summary>
    public int enemyCount = enemyCount;

    public SpawnLocationType spawnLocationType = spawnLocationType;

    public bool IsPause => enemyType == nameof(EnemyType.Wait);

    /// <summary>As near to it as a wave of this kind may be.</summary>
    public void SetCount(int count) => enemyCount = Math.Clamp(count, 1, IsPause ? LongestPauseSeconds : MostEnemies);
}
