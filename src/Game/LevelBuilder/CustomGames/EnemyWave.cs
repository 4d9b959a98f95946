namespace CornerOffice.LevelBuilder;

/// <summary>A wave that has not come to its floor yet.</summary>
public sealed class EnemyWave
{
    /// <summary>Seconds until the wave can come.</summary>
    public float delay;

    /// <summary>Whether the wave should have come already, but has to wait because the floor is full or its spawner is busy.</summary>
    public bool isDue;

    public EnemyType enemyType = null!;
    public int enemyCount;
    public SpawnLocationType spawnLocationType;
}
