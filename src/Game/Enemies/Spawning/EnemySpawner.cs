namespace CornerOffice.Enemies;

/// <summary>
/// Sends waves of enemies into the tower. Whenever few enemies are left, a regular wave comes from the spawn points near the camera.
/// Points where the way up is free are left out, and a point may have a limited number of waves. Bonus waves come when other code asks
/// for them, out of a floor's highest elevator.
/// </summary>
public sealed class EnemySpawner : SingletonBehaviour<EnemySpawner>
{
    private const int FewEnemies = 3;
    private const int SmallWaves = 5;
    private const int SmallWaveSize = 3;
    private const int MaxWavesWhilePromotionWaits = 7;
    private const float SecondsBetweenWaves = 3;
    private const float SecondsBetweenPasses = 1.6f;
    private const float SecondsBetweenBonusEnemies = 0.5f;

    /// <summary>
    /// Seconds for which the way up stays closed, until the enemies of a bonus wave have stepped out and count as the floor's staff.
    /// </summary>
    private const float WayUpShutSeconds = 4;

    /// <summary>
    /// A bonus wave sends nobody else to a floor that has this many enemies. In a custom game, many bosses on one floor can each call a
    /// wave, which would make the game very slow.
    /// </summary>
    private const int Crowd = 25;

    private const float SlowestTimeScale = 0.2f;

    private const int DeathsThatBringMourners = 9;
    private const int DeathsBetweenMourners = 15;
    private const int MaxDeathsCarriedOver = 7;

    // Only the first template of each list is used.
    [Template] public GameObject[] enemyPrefab = [];
    [Template] public GameObject[] enemyRangedPrefab = [];
    [Template] public GameObject[] enemyToughGuyPrefab = [];
    [Template] public GameObject[] neutralPrefabs = [];
    [Template] public GameObject[] enemyMournersPrefab = [];
    [Template] public GameObject? enemySecurityPrefab;

    /// <summary>The size of a wave, from the sixth wave on: the smallest number of enemies, and the greatest number plus one.</summary>
    [Authored] private Vector2 _enemyCountRange = new(3, 6);

    /// <summary>The state with which the enemies of a bonus wave step out of the elevator.</summary>
    [Authored] private CharacterMovementState _exitElevatorState = null!;

    private readonly List<EnemySpawnPoint> _spawnPoints = [];

    /// <summary>The number of enemies that are still to be created. Waves that overlap share this number.</summary>
    private int _enemyCount;

    private int _wavesPastPromotion;
    private int _mourningTriggerCount;
    private float _spawnDelay = 1;

    /// <summary>The number of regular waves so far.</summary>
    public int CurrentWave { get; private set; }

    private static bool AreFewLeft => UnitManager.Instance is { NoOfEnemies: <= FewEnemies, LivingHeroes.Count: > 0 };

    protected override void OnCreate()
    {
        base.OnCreate();
        _mourningTriggerCount = Random.Range(2, 10);
    }

    protected override void OnFrame()
    {
        if (Time.Scale < SlowestTimeScale || StoryMomentController.HoldsEnemies) _spawnDelay = 1;
        else if (_spawnDelay > 0) _spawnDelay -= Time.Delta;
        else if (AreFewLeft) ConsiderWave();
    }

    /// <summary>
    /// Returns whether a floor can still get a regular wave. The wave may have to wait until the heroes move away from the spawn point.
    /// </summary>
    public bool IsWaveDueOn(FloorHolder floor) =>
        Enabled && AreFewLeft && _wavesPastPromotion <= MaxWavesWhilePromotionWaits && HasWavesLeft(floor);

    public void RegisterSpawnPoint(EnemySpawnPoint spawnPoint) => _spawnPoints.Add(spawnPoint);

    /// <summary>Sends a bonus wave to a floor. Ignored if the floor has no elevator, or if the run is won.</summary>
    public void SpawnBonusWave(FloorHolder? floor, GameObject? spawnEnemyPrefab, int count, float extraDelay)
    {
        if (VictoryScreen.IsWon) return;
        if (floor == null || floor.HighestElevator is not { } elevator || spawnEnemyPrefab == null) return;

        // This must not wait for the wave, or the heroes would leave before it comes.
        ShutWayUp(elevator, extraDelay + WayUpShutSeconds);
        StartRoutine(SpawnBonusEnemies(spawnEnemyPrefab, floor, elevator, count, extraDelay));
    }

    public void SpawnBonusWave(FloorHolder? floor, int count, float extraDelay) =>
        SpawnBonusWave(floor, enemyPrefab.FirstOrDefault(), count, extraDelay);

    public void SpawnSecurity(FloorHolder? floor, int count) => SpawnBonusWave(floor, enemySecurityPrefab, count, extraDelay: 0);

    public void SpawnNeutralWave(FloorHolder? floor, int count) =>
        SpawnBonusWave(floor, neutralPrefabs.FirstOrDefault(), count, extraDelay: 0);

    /// <summary>Counts the death of an enemy on a storey. After a certain number of deaths, mourners come there.</summary>
    public void ConsiderSpawningMourners(int floorIndex)
    {
        _mourningTriggerCount++;
        Log.Info($"ConsiderSpawningMourners {_mourningTriggerCount}");
        if (_mourningTriggerCount < DeathsThatBringMourners || !LevelGenerator.HasInstance) return;
        if (LevelGenerator.Instance.GetFloor(floorIndex) is not { HighestElevator: not null } floor) return;
        _mourningTriggerCount = Math.Min(_mourningTriggerCount - DeathsBetweenMourners, MaxDeathsCarriedOver);
        SpawnBonusWave(floor, enemyMournersPrefab.FirstOrDefault(), Random.Range(1, 5), extraDelay: 0);
    }

    private void ConsiderWave()
    {
        if (UnitManager.Instance.AreAllHeroesWorking)
        {
            _spawnDelay = 1.5f;
            return;
        }
        var isPromotionWaiting = ExperienceUI.HasInstance && ExperienceUI.Instance.AnyPromotionDoorsActive;
        _wavesPastPromotion = isPromotionWaiting ? _wavesPastPromotion + 1 : 0;
        if (_wavesPastPromotion > MaxWavesWhilePromotionWaits)
        {
            _spawnDelay = 1;
            return;
        }
        _spawnDelay = SecondsBetweenWaves;
        StartRoutine(SpawnMoreEnemies());
    }

    private IEnumerator SpawnMoreEnemies()
    {
        yield return Wait.Seconds(0.5f);
        var points = GetAvailableSpawnPoints();
        if (points.Count == 0) yield break;

        CurrentWave++;
        points.ForEach(static point => point.CountWave());
        var least = Mathf.RoundToInt(_enemyCountRange.X);
        var tooMany = Mathf.RoundToInt(_enemyCountRange.Y);
        _enemyCount = CurrentWave <= SmallWaves ? SmallWaveSize : Random.Range(least, tooMany);
        var slots = WaveSlots.Choose(CurrentWave, _enemyCount);
        foreach (var point in points) point.Elevator.OpenDoorsForDuration(2.5f, glow: false);
        yield return Wait.Seconds(0.5f);

        var firstPoint = Random.Range(0, points.Count);
        for (var slot = 0; _enemyCount > 0; slot++)
        {
            if (TemplatesFor(slot, slots) is not [var template, ..]) yield break;
            var point = points.GetWrapped(firstPoint + slot);
            // The last enemy on the point's floor may have died since the wave was started.
            if (!IsWayUpFree(point)) Instantiate(template, point.Transform.Position.WithZ(0), Transform.Rotation);
            _enemyCount--;
            if ((slot + 1) % points.Count == 0) yield return Wait.Seconds(SecondsBetweenPasses);
        }
    }

    private bool HasWavesLeft(FloorHolder floor)
    {
        foreach (var point in _spawnPoints)
            if (point != null && point.HasWavesLeft && point.Elevator.FloorHolder == floor) return true;
        return false;
    }

    private GameObject[] TemplatesFor(int slot, WaveSlots slots)
    {
        if (slot == slots.Ranged) return enemyRangedPrefab;
        return slot == slots.Tough ? enemyToughGuyPrefab : enemyPrefab;
    }

    private static bool IsWayUpFree(EnemySpawnPoint point) => ElevatorController.HasInstance && point.Elevator.FloorHolder is { } floor
        && ElevatorController.Instance.IsWayUpFree(floor, FloorHolder.StoreyOfGroundAt(point.Transform.Position.Y));

    private static bool IsCrowded(FloorHolder floor) => floor != null && floor.CountEnemies() >= Crowd;

    private static void ShutWayUp(Elevator elevator, float seconds)
    {
        elevator.CloseDoorsImmediate();
        if (ElevatorController.HasInstance) ElevatorController.Instance.DelayOpenElevatorUntil(Time.Now + seconds);
    }

    private IEnumerator SpawnBonusEnemies(GameObject template, FloorHolder floor, Elevator elevator, int count, float extraDelay)
    {
        if (extraDelay > 0) yield return Wait.Seconds(extraDelay);
        ShutWayUp(elevator, WayUpShutSeconds);
        _spawnDelay = SecondsBetweenWaves;
        elevator.AnnounceStaff();
        yield return Wait.Seconds(1);

        elevator.OpenDoorsForDuration(count * SecondsBetweenBonusEnemies + 1.5f, glow: false);
        for (var i = 0; i < count && !IsCrowded(floor) && !VictoryScreen.IsWon; i++)
        {
            var enemy = Instantiate(template, elevator.StaffPosition, Transform.Rotation);
            enemy.RequireComponent<CharacterMovement>().PlayMovementState(_exitElevatorState, forceInterrupt: false);
            yield return Wait.Seconds(SecondsBetweenBonusEnemies);
        }
    }

    /// <summary>
    /// Returns the spawn points that are about as high as the camera and not close to the heroes. Points where the way up is free are
    /// left out.
    /// </summary>
    private List<EnemySpawnPoint> GetAvailableSpawnPoints()
    {
        var heroes = UnitManager.Instance.GetHeroCenter();
        var camera = Camera.Main!.Transform.Position;
        return _spawnPoints.FindAll(point =>
        {
            if (point == null || !point.HasWavesLeft || point.Elevator.IsLevelExit || IsWayUpFree(point)) return false;
            var way = point.Transform.Position - heroes;
            var height = point.Transform.Position.Y - camera.Y;
            return MathF.Abs(height) < 6.5f && (MathF.Abs(way.X) > 6 || MathF.Abs(way.Y) > 2);
        });
    }
}
