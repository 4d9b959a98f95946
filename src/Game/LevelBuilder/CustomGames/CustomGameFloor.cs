namespace CornerOffice.LevelBuilder;

/// <summary>Lets a custom game's waves into a floor, and says when they have all been beaten. In other modes it removes itself.</summary>
public sealed partial class CustomGameFloor : Behaviour
{
    private const float FirstWaveSeconds = 3;
    private const float RetrySeconds = 1;
    private const float SpawnerDelaySeconds = 0.01f;

    /// <summary>Somebody who has only just come in is not counted on any storey yet.</summary>
    private const float EmptySeconds = 0.3f;

    /// <summary>With so many on the floor or on their way, the next wave waits: a game must not be able to ask for hundreds.</summary>
    private const int Crowd = 20;

    /// <summary>For staff who stand ready, between the elevators. Those without a place come in with a wave.</summary>
    private const int StandingPlaces = 12;
    private const float StandingSpacing = 1.3f;

    /// <summary>Above the highest table.</summary>
    private const float StandingHeight = 0.65f;

    [Authored] private bool _hideLadders;

    /// <summary>What is heard of the weather. There is none under the ground.</summary>
    [Authored] private GameObject? _weather;

    private readonly List<EnemyWave> _waves = [];
    private bool _isSpawningWaves;
    private int _numWavesSpawned;
    private int _standingCount;
    private float _lastOccupiedTime;

    public bool HideLadders => _hideLadders;
    public FloorHolder FloorHolder { get; private set; } = null!;
    public bool IsComplete { get; private set; }

    /// <summary>In a wave, or called by their boss.</summary>
    private bool IsAnybodyToCome => _waves.Count > 0 || IsAnySpawnerBusy || ElevatorController.Instance.AwaitsEnemies;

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

    /// <summary>Every delay counts from now: waves without a pause between them are due together.</summary>
    public void SetupWavesAndStartSpawning(CustomFloorData floorData)
    {
        Log.Info($"{Name} floor is starting spawning waves");
        var (delay, pause) = (FirstWaveSeconds, 0);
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

    /// <summary>From the middle outward, facing the heroes' elevator.</summary>
    private void Stand(EnemyType kind)
    {
        var side = _standingCount % 2 == 0 ? 1 : -1;
        var x = side * (_standingCount / 2 + 0.5f) * StandingSpacing;
        var facing = Quaternion.Euler(0, FloorHolder.LowestElevator is { Transform.Position.X: > 0 } ? 90 : -90, 0);
        Instantiate(kind.prefab!, new Vector3(x, FloorHolder.Bottom + StandingHeight, 0), facing, Transform.Parent);
        _standingCount++;
    }

    /// <summary>At most one wave comes in a frame.</summary>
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
