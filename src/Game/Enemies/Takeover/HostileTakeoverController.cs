namespace CornerOffice.Enemies;

/// <summary>Hands the waves that the players buy to the elevators of their side.</summary>
public sealed class HostileTakeoverController : SingletonBehaviour<HostileTakeoverController>
{
    [Authored] private HostileTakeoverSpawner[] _spawners = [];

    /// <summary>The whole wave comes out of each of them.</summary>
    public void SpawnPlayerWave(EnemyWaveInfo waveData)
    {
        foreach (var spawner in _spawners)
            if (spawner.IsPlayerSpawner) spawner.AddWave(waveData);
    }
}
