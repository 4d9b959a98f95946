namespace CornerOffice.LevelBuilder;

/// <summary>A wave that is still to come to a floor in play.</summary>
public sealed class EnemyWave
{
    /// <summary>Seconds until it may come.</summary>
    public float delay;

    /// <summary>Its time has come, but the way in is taken.</summary>
    public bool isDue;

    public EnemyType enemyType = null!;
    public int enemyCount;
    public SpawnLocationType spawnLocationType;
}
