namespace CornerOffice.Enemies;

/// <summary>Keeps a level busy: whenever few enemies are left, the elevators near the heroes bring more.</summary>
public sealed class EnemySpawner : SingletonBehaviour<EnemySpawner>
{
    private const int FewEnemies = 3;
    private const int SmallWaves = 5;
    private const int EnemiesOfASmallWave = 3;
    private const float TimeBetweenWaves = 3;
    private const float TimeBetweenEnemies = 1.6f;
    private const float SlowestTimeScale = 0.2f;

    /// <summary>How far behind the doors they wait.</summary>
    private const float CabinDepth = 1.1f;

    /// <summary>How many come at once, from the sixth wave on. The second number is one too many.</summary>
    [Authored] private Vector2 _enemyCountRange = new(3, 6);

    /// <summary>Who comes: one of them at a time.</summary>
    [Authored, Template] private GameObject[] _enemyPrefab = [];

    /// <summary>How they step out.</summary>
    [Authored] private CharacterMovementState _exitElevatorState = null!;

    private readonly List<EnemySpawnPoint> _spawnPoints = [];
    private int _currentWave;
    private float _spawnDelay = 1;

    public void RegisterSpawnPoint(EnemySpawnPoint spawnPoint) => _spawnPoints.Add(spawnPoint);

    protected override void OnFrame()
    {
        if (Time.Scale < SlowestTimeScale) _spawnDelay = 1;
        _spawnDelay -= Time.Delta;
        if (_spawnDelay > 0 || UnitManager.Instance.NoOfEnemies > FewEnemies || UnitManager.Instance.GetHero() == null) return;
        _spawnDelay = TimeBetweenWaves;
        _currentWave++;
        StartRoutine(SpawnMoreEnemies());
    }

    private IEnumerator SpawnMoreEnemies()
    {
        var (least, most) = (Mathf.RoundToInt(_enemyCountRange.X), Mathf.RoundToInt(_enemyCountRange.Y));
        var count = _currentWave <= SmallWaves ? EnemiesOfASmallWave : Random.Range(least, most);
        var points = GetAvailableSpawnPoints();
        var next = Random.Range(0, points.Count);
        while (points.Count > 0 && count > 0)
        {
            for (var i = 0; i < points.Count && count > 0; i++, count--) Spawn(points[next++ % points.Count]);
            yield return Wait.Seconds(TimeBetweenEnemies);
        }
    }

    private void Spawn(EnemySpawnPoint point)
    {
        var place = point.Transform.Position + Vector3.Forward * CabinDepth;
        var enemy = Instantiate(_enemyPrefab.ChooseRandom(), place, Transform.Rotation);
        enemy.RequireComponent<CharacterMovement>().PlayMovementState(_exitElevatorState, false);
        point.Elevator.OpenDoorsForDuration(TimeBetweenEnemies);
    }

    /// <summary>Those that the heroes can see, but do not stand at.</summary>
    private List<EnemySpawnPoint> GetAvailableSpawnPoints()
    {
        var (heroes, camera) = (UnitManager.Instance.GetHeroCenter(), Camera.Main!.Transform.Position);
        return _spawnPoints.FindAll(point =>
        {
            var (way, height) = (point.Transform.Position - heroes, point.Transform.Position.Y - camera.Y);
            return MathF.Abs(height) < 6.5f && (MathF.Abs(way.X) > 6 || MathF.Abs(way.Y) > 2);
        });
    }
}
