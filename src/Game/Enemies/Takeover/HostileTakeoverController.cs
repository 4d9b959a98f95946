namespace CornerOffice.Enemies;

/// <summary>Sends the waves that players buy to the elevators of the players' side.</summary>
public sealed class HostileTakeoverController : SingletonBehaviour<HostileTakeoverController>
{
    [Authored] private HostileTakeoverSpawner[] _spawners = [];

    /// <summary>Sends a wave. The whole wave comes out of each elevator.</summary>
    public void SpawnPlayerWave(EnemyWaveInfo waveData)
    {
        foreach (var spawner in _spawners)
            if (spawner.IsPlayerSpawner) spawner.AddWave(waveData);
    }
}
