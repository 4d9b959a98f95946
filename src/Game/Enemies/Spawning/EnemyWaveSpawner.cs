namespace CornerOffice.Enemies;

/// <summary>Lets waves of enemies in.</summary>
public abstract class EnemyWaveSpawner : SingletonBehaviour<EnemyWaveSpawner>
{
    public abstract bool DefeatedAllWaves { get; }

    public abstract void SpawnGuarenteedEnemies(EnemyWaveInfo wave);
}
