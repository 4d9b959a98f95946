namespace CornerOffice.LevelBuilder;

/// <summary>A wave that is still to come to a floor in play.</summary>
public sealed class EnemyWave
{
    /// <summary>Seconds until it may come.</summary>
    public float delay;

    public EnemyType enemyType = null!;
    public int enemyCount;
    public SpawnLocationType spawnLocationType;
}
