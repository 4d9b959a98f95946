namespace CornerOffice.LevelBuilder;

/// <summary>The place where a wave comes in. Files store it by number, so the order must stay the same.</summary>
public enum SpawnLocationType
{
    Random,
    LeftWindow,
    RightWindow,
    AllWindows,
    Elevator,

    /// <summary>The enemies are already on the floor when the heroes arrive.</summary>
    WaitingOnFloor,
}

/// <summary>A wave of enemies of one kind, or a pause before the next wave.</summary>
public sealed class CustomWaveData(string enemyType, int enemyCount, SpawnLocationType spawnLocationType)
{
    private const int MaxEnemies = 20;
    private const int LongestPauseSeconds = 99;

    /// <summary>The name of an <see cref="EnemyType"/>.</summary>
    public string enemyType = enemyType;

    /// <summary>The number of enemies, or the seconds of a pause.</summary>
    public int enemyCount = enemyCount;

    public SpawnLocationType spawnLocationType = spawnLocationType;

    public bool IsPause => enemyType == nameof(EnemyType.Wait);

    /// <summary>Sets the number of enemies or seconds, within the limits for this kind of wave.</summary>
    public void SetCount(int count) => enemyCount = Math.Clamp(count, 1, IsPause ? LongestPauseSeconds : MaxEnemies);
}
