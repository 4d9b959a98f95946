namespace CornerOffice.Enemies;

/// <summary>Sends waves of enemies while a boss is alive. The waves that fit the boss's current health take turns.</summary>
public sealed class SpawnWavesOfEnemies : ScriptedSpawner
{
    private const float ShortestPauseSeconds = 0.5f;
    private const float RetrySeconds = 1;

    [Authored] private Health _untilDead = null!;
    [Authored] private EnemyWaveData[] _enemyWaves = [];

    private EnemyWaveData? _currentWave;
    private int _waveCount;

    protected override void OnFrame()
    {
        if (!_isSpawning) _isSpawning = IsTimeToCheckForHero() && IsHeroOnFloor;
        else if (_currentWave is null) AwaitNextWave();
        else if (IsTimeToSpawn()) Spawn(_currentWave);
    }

    private void AwaitNextWave()
    {
        if (_untilDead == null || !_untilDead.IsAlive)
        {
            Enabled = false;
            return;
        }
        _delay -= Time.Delta;
        if (IsAnyEligible()) AnnounceInTime();
        if (_delay > 0) return;

        var eligible = Array.FindAll(_enemyWaves, Fits);
        if (eligible.Length == 0)
        {
            _delay = RetrySeconds;
            return;
        }
        _currentWave = eligible.GetWrapped(_waveCount++);
        (_spawnCount, _spawnCounter, _isAnnounced) = (0, 0, false);
        if (_spawnOutElevator != null) _spawnOutElevator.HoldDoorsOpen(isPlayer: false);
    }

    private bool IsAnyEligible()
    {
        foreach (var wave in _enemyWaves)
            if (Fits(wave)) return true;
        return false;
    }

    private bool Fits(EnemyWaveData wave) =>
        _untilDead.NormalizedHealth >= wave.whileNormalizedHealthAbove && _untilDead.NormalizedHealth <= wave.whileNormalizedHealthBelow;

    private void Spawn(EnemyWaveData wave)
    {
        if (wave.enemyPrefabs.Length > 0 && _spawnPositions.Length > 0 && _spawnCount < wave.count)
        {
            SpawnNext(wave.enemyPrefabs);
            if (_spawnCount < wave.count) return;
        }
        _delay = wave.delay > 0 ? wave.delay : ShortestPauseSeconds;
        _currentWave = null;
        if (_spawnOutElevator != null) _spawnOutElevator.CloseDoors(1);
    }
}
