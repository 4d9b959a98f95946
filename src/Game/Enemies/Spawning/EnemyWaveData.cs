namespace CornerOffice.Enemies;

/// <summary>A wave that comes while the boss's share of its health lies between two bounds.</summary>
public sealed class EnemyWaveData
{
    /// <summary>For a developer who reads the content.</summary>
    public string name = "Wave1";

    public int count = 4;
    public float whileNormalizedHealthAbove = 0.5f;
    public float whileNormalizedHealthBelow = 1;

    /// <summary>The pause after its last enemy, in seconds.</summary>
    public float delay;

    [Template] public GameObject[] enemyPrefabs = [];
}
