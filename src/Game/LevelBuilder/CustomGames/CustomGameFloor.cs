namespace CornerOffice.LevelBuilder;

/// <summary>
/// Brings the waves of a custom game to a floor, and reports when all of them have been beaten. In other modes it removes itself.
/// </summary>
public sealed partial class CustomGameFloor : Behaviour
{
    private const float FirstWaveSeconds = 3;
    private const float RetrySeconds = 1;
    private const float SpawnerDelaySeconds = 0.01f;

    /// <summary>
    /// Seconds for which the floor must be empty before it is complete. Enemies who have just come in aren't counted on any storey yet.
    /// </summary>
    private const float EmptySeconds = 0.3f;

    /// <summary>
    /// While this many enemies are on the floor or on their way, the next wave has to wait. Without this limit, a custom game could ask
    /// for hundreds.
    /// </summary>
    private const int Crowd = 20;

    /// <summary>
    /// The number of enemies who can stand on the floor from the start, between the elevators. Any others come in with a wave.
    /// </summary>
    private const int StandingPlaces = 12;
    private const float StandingSpacing = 1.3f;

    /// <summary>Standing enemies are created this high above the floor, so that they land on a table if there is one.</summary>
    private const float StandingHeight = 0.65f;

    [Authored] private bool _hideLadders;

    /// <summary>The sounds of the weather, which can't be heard underground.</summary>
    [Authored] private GameObject? _weather;

    private readonly List<EnemyWave> _waves = [];
    private bool _isSpawningWaves;
    private int _numWavesSpawned;
    private int _standingCount;
    private float _lastOccupiedTime;

    public bool HideLadders => _hideLadders;
    public FloorHolder FloorHolder { get; private set; } = null!;
    public bool IsComplete { get; private set; }

    /// <summary>Whether more enemies will come, in a wave of the custom game or in a bonus wave, such as one that a boss calls.</summary>
    public bool IsAnybodyToCome => _waves.Count > 0 || IsAnySpawnerBusy || ElevatorController.Instance.AwaitsEnemies;

    protected override void OnBegin()
    {
        if (!CustomGameManager.HasInstance)
        {
            Destroy(this);
            return;
        }
        FloorHolder = RequireComponent<FloorHolder>();
        if (_weather != null && CustomGameManager.Game is { makeTowerUnderground: true }) _weather.SetActive(false);
        AddSpawners();
    }

    protected override void OnFrame()
    {
        if (!_isSpawningWaves) return;
        if (IsAnybodyToCome || FloorHolder.CountEnemies() > 0) _lastOccupiedTime = Time.Now;
        CountDownWaves();
        if (Time.Now - _lastOccupiedTime < EmptySeconds) return;
        _isSpawningWaves = false;
        IsComplete = true;
        CustomGameManager.Instance.OnFloorCompleted();
    }

    /// <summary>
    /// Prepares the waves of a floor and starts them. All delays count from now, so waves without a pause between them start together.
    /// The <see cref="CustomWaveData.enemyCount"/> of a pause is its length in seconds.
    /// </summary>
    public void SetupWavesAndStartSpawning(CustomFloorData floorData)
    {
        Log.Info($"{Name} floor is starting spawning waves");
        var delay = FirstWaveSeconds;
        var pause = 0;
        foreach (var entry in floorData.waves)
        {
            if (!entry.IsPause) AddWave(entry, delay += pause);
            pause = entry.IsPause ? entry.enemyCount : 0;
        }
        _isSpawningWaves = true;
        _lastOccupiedTime = Time.Now;
    }

    public string GetWaveDebugInfo() => string.Concat(_waves.Select(static (wave, i) =>
        $"UPCOMING WAVE {i}: {wave.enemyCount} X {Texts.Get(wave.enemyType.enemyName)}\nDelay: {wave.delay}\n"));

    private void AddWave(CustomWaveData entry, float delay)
    {
        if (CustomGameManager.Instance.GetEnemyTypeByName(entry.enemyType) is not { } kind) return;
        var count = entry.enemyCount;
        if (entry.spawnLocationType == SpawnLocationType.WaitingOnFloor)
            for (; count > 0 && _standingCount < StandingPlaces; count--) Stand(kind);
        if (count == 0) return;
        _waves.Add(new() { delay = delay, enemyType = kind, enemyCount = count, spawnLocationType = entry.spawnLocationType });
    }

    /// <summary>
    /// Creates an enemy who stands on the floor. The first ones are in the middle, and all face the elevator of the heroes.
    /// </summary>
    private void Stand(EnemyType kind)
    {
        var side = _standingCount % 2 == 0 ? 1 : -1;
        var x = side * (_standingCount / 2 + 0.5f) * StandingSpacing;
        var facing = Quaternion.Euler(0, FloorHolder.LowestElevator is { Transform.Position.X: > 0 } ? 90 : -90, 0);
        Instantiate(kind.prefab!, new Vector3(x, FloorHolder.Bottom + StandingHeight, 0), facing, Transform.Parent);
        _standingCount++;
    }

    /// <summary>Counts down to the waves and starts them, at most one per frame.</summary>
    private void CountDownWaves()
    {
        for (var i = 0; i < _waves.Count; i++)
        {
            var wave = _waves[i];
            wave.delay -= Time.Delta;
            if (i == 0) ShowLunchBreak(wave.isDue ? 0 : wave.delay);
            if (wave.delay > 0 || !TrySpawn(wave)) continue;
            _waves.RemoveAt(i);
            ShowLunchBreak(0);
            return;
        }
    }

    /// <summary>Shows the players how long it is until the next wave, once the first enemies are there. 0 hides the clock.</summary>
    private void ShowLunchBreak(float seconds)
    {
        var hasBegun = _numWavesSpawned > 0 || _standingCount > 0;
        if (hasBegun && LunchBreakTimer.HasInstance) LunchBreakTimer.Instance.ShowTime(seconds);
    }

    private bool TrySpawn(EnemyWave wave)
    {
        var isCrowded = FloorHolder.CountEnemies() + _allSpawners.Sum(static spawner => spawner.EnemiesToCome) >= Crowd;
        if (isCrowded || FindSpawnerForEnemyWave(wave) is not { } spawner)
        {
            (wave.delay, wave.isDue) = (RetrySeconds, true);
            return false;
        }
        spawner.ChangePropertiesAndRespawn(SpawnerDelaySeconds, wave.enemyCount, wave.enemyType.prefab!);
        Log.Info("Spawned enemy wave!");
        _numWavesSpawned++;
        return true;
    }
}
