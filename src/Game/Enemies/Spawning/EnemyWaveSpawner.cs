namespace CornerOffice.Enemies;

/// <summary>Lets waves of enemies in.</summary>
public abstract class EnemyWaveSpawner : SingletonBehaviour<EnemyWaveSpawner>
{
    public abstract void SpawnGuarenteedEnemies(EnemyWaveInfo wave);
}
