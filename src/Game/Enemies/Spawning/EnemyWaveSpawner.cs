namespace CornerOffice.Enemies;

/// <summary>Runs the timed waves of a room that is seen from above, and reports when all of them are defeated.</summary>
public sealed class EnemyWaveSpawner : SingletonBehaviour<EnemyWaveSpawner>
{
    private const float OpeningSeconds = 3;
    private const float SecondsWithoutWaves = 10000;
    private const float SecondsBeforeSearch = 5;
    private const float Scatter = 0.5f;
    private const float SlowestLaunch = 0.1f;
    private static readonly Vector3 _bossEntrance = new(6, 12, 0);

    public EnemyWaveInfo[] enemyWaves = [];

    /// <summary>Seconds at the start of a room's first wave in which no enemy comes yet. Counts down to 0.</summary>
    public float delay = OpeningSeconds;
    [Authored] private WaveSpawnPoint[] _spawnPositions = [];

    private Routine? _waveTimer;
    private int _currentWave;
    private int _lastRandomPositionIndex = -1;
    private int _fillerSpawnCount;
    private float _spawnRate = 0.5f;
    private float _currentRoomWaveTime;
    private bool _canSpawnFillerEnemies;
    private bool _hasSpawnedBoss;
    private bool _hasAssignedWaves;
    private bool _hasDefeatedAllWaves;

    /// <summary>
    /// Whether all waves of the room are defeated. Always false before the first room is known, and after a boss has come.
    /// </summary>
    public bool DefeatedAllWaves => (_hasAssignedWaves || enemyWaves.Length > 0)
        && _currentWave >= enemyWaves.Length && UnitManager.Instance.NoOfEnemies == 0 && !_hasSpawnedBoss;

    public float TotalWaveTime { get; private set; } = 100;
    public float WaveProgress => _currentRoomWaveTime / TotalWaveTime;

    private EnemyWaveInfo? CurrentWave => _currentWave >= 0 && _currentWave < enemyWaves.Length ? enemyWaves[_currentWave] : null;
    private static int RoomIndex => LevelGeneratorXZ.HasInstance ? LevelGeneratorXZ.Instance.RoomIndex : 0;

    protected override void OnBegin()
    {
        if (!_hasAssignedWaves && CurrentWave is { } first)
        {
            SpawnGuarenteedEnemies(first);
            StartWaveTimer(first.timeUntilNextWave);
        }
        CalculateTotalWaveTime();
    }

    protected override void OnFrame()
    {
        _currentRoomWaveTime += Time.Delta;
        if (_canSpawnFillerEnemies && delay <= 0 && CurrentWave is { } wave && UnitManager.Instance.NoOfEnemies < MinimumOf(wave))
        {
            Announce();
            StartRoutine(StartSpawningFillerEnemies(wave));
        }
        if (_hasDefeatedAllWaves || !DefeatedAllWaves) return;

        _hasDefeatedAllWaves = true;
        StartRoutine(ExpandCollectionRange());
        ForceInputTrigger.DestroyAllForceInputs();
    }

    public void AssignWaveSpawnPoints(WaveSpawnPoint[] spawnPositions) => _spawnPositions = spawnPositions;

    /// <summary>Starts the waves of a new room. The spawn points must be assigned before.</summary>
    public void AssignNewWaves(EnemyWaveInfo[] newEnemyWaves)
    {
        _hasAssignedWaves = true;
        _hasDefeatedAllWaves = false;
        delay = OpeningSeconds;
        enemyWaves = newEnemyWaves;
        _currentWave = -1;
        CalculateTotalWaveTime();
        StartWaveTimer(OpeningSeconds);
    }

    public void SpawnGuarenteedEnemies(EnemyWaveInfo enemyWaveInfo) => StartRoutine(StartSpawningGuarenteedEnemies(enemyWaveInfo));

    private static int MinimumOf(EnemyWaveInfo wave)
    {
        var minimum = wave.minimumNumberOfEnemies;
        if (minimum <= 0 || !PassiveManager.Current.HasMoreEnemiesXZ()) return minimum;
        return Math.Max(minimum, Math.Min(minimum + 3, wave.maxNumberOfFillerEnemies - 4));
    }

    private static void Announce()
    {
        if (IntercomSystem.HasInstance) IntercomSystem.Instance.WarnAboutNewWave();
    }

    private void CalculateTotalWaveTime()
    {
        _currentRoomWaveTime = 0;
        TotalWaveTime = enemyWaves.Length == 0 ? SecondsWithoutWaves : enemyWaves.Sum(static wave => wave.timeUntilNextWave);
    }

    /// <summary>
    /// Starts the only timer for waves. The timer of the previous room is stopped, since it must not start the waves of the new one.
    /// </summary>
    private void StartWaveTimer(float seconds)
    {
        StopRoutine(_waveTimer);
        _waveTimer = StartRoutine(WaveTimer(seconds));
    }

    private IEnumerator WaveTimer(float timeUntilNextWave)
    {
        yield return Wait.Seconds(timeUntilNextWave);
        _waveTimer = null;
        if (_currentWave < enemyWaves.Length - 1)
        {
            NextWave();
            yield break;
        }
        StartRoutine(WaitBeforeForcingAIToAct());
        _canSpawnFillerEnemies = false;
        _currentWave++;
    }

    private void NextWave()
    {
        var wave = enemyWaves[++_currentWave];
        Log.Info($"Setup wave {_currentWave}  enemyWaves.Length {enemyWaves.Length}");
        _spawnRate = wave.spawnRate;
        SpawnGuarenteedEnemies(wave);
        StartWaveTimer(wave.timeUntilNextWave);
        if (wave.numberOfGuaranteedEnemies > 0 || wave.minimumNumberOfEnemies > 0) Announce();
    }

    private IEnumerator StartSpawningGuarenteedEnemies(EnemyWaveInfo wave)
    {
        _canSpawnFillerEnemies = false;
        for (; delay > 0; delay -= Time.Delta) yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;

        var count = wave.numberOfGuaranteedEnemies;
        var rate = wave.spawnRate;
        if (count > 0 && PassiveManager.Current.HasMoreEnemiesXZ()) (count, rate) = (Mathf.CeilToInt(1.3f * count), 0.8f * rate);
        for (var i = 0; i < count; i++)
        {
            yield return Wait.Seconds(rate);
            SpawnEnemy(wave.guaranteedEnemies!);
        }
        if (wave.bossUnit != null)
        {
            SpawnEnemy(wave.bossUnit);
            _hasSpawnedBoss = true;
        }
        _canSpawnFillerEnemies = true;
    }

    private IEnumerator StartSpawningFillerEnemies(EnemyWaveInfo wave)
    {
        _canSpawnFillerEnemies = false;
        var count = wave.maxNumberOfFillerEnemies - wave.minimumNumberOfEnemies;
        var rate = _spawnRate;
        if (count > 0 && PassiveManager.Current.HasMoreEnemies(UnitManager.Instance.GetLeadingHero()?.Hero))
            (count, rate) = (count + 2, rate * count / (count + 2));
        for (var i = 0; i < count; i++)
        {
            yield return Wait.Seconds(rate);
            if (CurrentWave is { fillerEnemies: { Length: > 0 } kinds }) SpawnEnemy(kinds[_fillerSpawnCount++ % kinds.Length]);
        }
        _canSpawnFillerEnemies = true;
    }

    private void SpawnEnemy(Unit enemyType)
    {
        if (_spawnPositions.Length == 0) return;
        var marker = ChooseMarker();
        if (marker == null) return;

        var place = marker.Transform.Position + new Vector3(Random.Range(-Scatter, Scatter), 0, Random.Range(-Scatter, Scatter));
        var enemy = Instantiate(enemyType, enemyType.IsBoss ? _bossEntrance : place, marker.Transform.Rotation);
        if (!enemyType.IsBoss && marker.StartVelocity.Magnitude > SlowestLaunch) Launch(enemy, marker);
        enemy.AI?.LookForEnemy();
    }

    /// <summary>Returns a random spawn point. It is never the same one twice in a row, unless there is no other.</summary>
    private WaveSpawnPoint ChooseMarker()
    {
        var index = Random.Range(0, _spawnPositions.Length);
        if (index == _lastRandomPositionIndex) index = (index + 1) % _spawnPositions.Length;
        _lastRandomPositionIndex = index;
        return _spawnPositions[index];
    }

    private static void Launch(Unit enemy, WaveSpawnPoint marker)
    {
        enemy.Movement.ForceFacingDirection(marker.StartVelocity.Normalized);
        enemy.Movement.AddVelocityToAllBodies(marker.StartVelocity);
        if (enemy.AI is not { } ai) return;

        // The AI sets this by itself only in its first frame, which has not come yet.
        ai.SetMoveOnXZPlane(onXZ: true);
        ai.TransitionToRunningForwardState(marker.ExitDoorRunDuration);
    }

    private IEnumerator WaitBeforeForcingAIToAct()
    {
        var room = RoomIndex;
        if (DefeatedAllWaves) yield break;
        yield return Wait.Seconds(SecondsBeforeSearch);
        if (!DefeatedAllWaves && room == RoomIndex) TellIdleAIToPatrol();
    }

    /// <summary>
    /// Makes enemies who sit get up, so that they notice the heroes and the room can end. Despite its name, nobody starts to patrol.
    /// </summary>
    private static void TellIdleAIToPatrol()
    {
        foreach (var enemy in UnitManager.Instance.GetAllEnemies(includeDead: false))
        {
            if (enemy.AI is not { } ai) continue;
            var body = enemy.Movement;
            if (body.SittingOnChair != null) body.CurrentMovementState?.ExitChair(body, body.CharacterPhysics, time: 0.1f);
            ai.SetCanPatrol(canPatrol: true);
            ai.TransitionToIdleState(forced: false);
        }
    }

    /// <summary>
    /// Gives the heroes all pickups in the room, and a longer reach for what still drops. The next room resets the reach.
    /// </summary>
    private static IEnumerator ExpandCollectionRange()
    {
        yield return Wait.EndOfFrame;
        var heroes = UnitManager.Instance.LivingHeroes.ToArray();
        foreach (var hero in heroes)
        {
            hero.Movement.AddExtraCollectRange(34);
            hero.Movement.TryCollectAllCollectibles();
        }
        yield return Wait.Seconds(1.5f);

        // This doesn't shorten the reach: once the extra reach is above 6.5, AddExtraCollectRange no longer changes it.
        foreach (var hero in heroes)
            if (hero != null) hero.Movement.AddExtraCollectRange(-32);
    }
}
