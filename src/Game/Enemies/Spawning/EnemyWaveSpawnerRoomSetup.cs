namespace CornerOffice.Enemies;

/// <summary>Passes the waves and the spawn points of a hand-made room to the wave spawner.</summary>
public sealed class EnemyWaveSpawnerRoomSetup : Behaviour
{
    public EnemyWaveInfo[] enemyWaves = [];

    protected override void OnBegin()
    {
        // Promotions are counted for each room, and the choice of cards depends on that count, so the run needs an entry for this room.
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetRunRooms([DataAsset.Create<RoomInfo>()]);
        EnemyWaveSpawner.Instance.AssignWaveSpawnPoints([.. GetComponentsInChildren<WaveSpawnPoint>()]);
        EnemyWaveSpawner.Instance.AssignNewWaves(enemyWaves);
    }
}
