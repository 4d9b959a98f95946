namespace CornerOffice.Enemies;

/// <summary>Hands the waves and the spawn points of a hand-made room to the wave spawner.</summary>
public sealed class EnemyWaveSpawnerRoomSetup : Behaviour
{
    public EnemyWaveInfo[] enemyWaves = [];

    protected override void OnBegin()
    {
        EnemyWaveSpawner.Instance.AssignWaveSpawnPoints([.. GetComponentsInChildren<WaveSpawnPoint>()]);
        EnemyWaveSpawner.Instance.AssignNewWaves(enemyWaves);
    }
}
