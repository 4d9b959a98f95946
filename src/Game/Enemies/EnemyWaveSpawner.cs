namespace CornerOffice.Enemies;

/// <summary>Lets waves of enemies in.</summary>
public class EnemyWaveSpawner : SingletonBehaviour<EnemyWaveSpawner>
{
    public void SpawnGuarenteedEnemies(EnemyWaveInfo wave) => throw new NotImplementedException();
}
