namespace CornerOffice.Enemies;

/// <summary>
/// A wave of <see cref="SpawnWavesOfEnemies"/>. It comes while the health of that spawner's boss is between two limits, each from 0 to 1.
/// </summary>
public sealed class EnemyWaveData
{
    /// <summary>A name for developers who read the content.</summary>
    public string name = "Wave1";

    public int count = 4;
    public float whileNormalizedHealthAbove = 0.5f;
    public float whileNormalizedHealthBelow = 1;

    /// <summary>Seconds between the last enemy of the wave and the next wave.</summary>
    public float delay;

    [Template] public GameObject[] enemyPrefabs = [];
}
