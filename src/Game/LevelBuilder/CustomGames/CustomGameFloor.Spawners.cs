namespace CornerOffice.LevelBuilder;

/// <content>The spawners of the floor: one for each window, one for all windows together, and one in the elevator.</content>
public sealed partial class CustomGameFloor
{
    /// <summary>The positions of the windows. Each faces into the room.</summary>
    [Authored] private List<Transform> _windowSpawnPositions = [];

    /// <summary>The window that is created at each position. Null for a floor without walls.</summary>
    [Authored, Template] private GameObject? _windowPrefab;

    /// <summary>The window that is created at each position if the tower is underground.</summary>
    [Authored, Template] private GameObject? _dugWindowPrefab;

    [Authored] private CharacterMovementState? _windowSpawnStartState;
    [Authored] private Vector3 _windowSpawnVelocity = new(6, 4, 0);
    [Authored] private bool _includeElevatorSpawner = true;
    [Authored] private CharacterMovementState? _elevatorSpawnStartState;
    [Authored] private Vector3 _elevatorSpawnVelocity = new(0, 0.2f, -1);

    private readonly List<DelayedSpawnEnemies> _leftWindowSpawners = [];
    private readonly List<DelayedSpawnEnemies> _rightWindowSpawners = [];
    private readonly List<DelayedSpawnEnemies> _allSpawners = [];
    private DelayedSpawnEnemies? _elevatorSpawner;
    private DelayedSpawnEnemies? _allWindowsSpawner;

    private bool IsAnySpawnerBusy => _allSpawners.Exists(static spawner => !spawner.HasFinished);

    /// <summary>
    /// Returns a free spawner for a wave, or null if all suitable ones are busy. If the floor doesn't have the place that the wave asks
    /// for, another place that suits its enemies is used, or else any place.
    /// </summary>
    public DelayedSpawnEnemies? FindSpawnerForEnemyWave(EnemyWave wave)
    {
        Log.Info($"Finding spawner for wave with spawn location type: {wave.spawnLocationType}");
        var fitting = SpawnersAt(wave.spawnLocationType);
        if (fitting.Count == 0) fitting = [.. wave.enemyType.allowedSpawnLocationTypes.SelectMany(SpawnersAt)];
        if (fitting.Count == 0) fitting = _allSpawners;
        var free = fitting.FindAll(static spawner => spawner.HasFinished);
        return free.Count > 0 ? free.ChooseRandom() : null;
    }

    private List<DelayedSpawnEnemies> SpawnersAt(SpawnLocationType location) => location switch
    {
        SpawnLocationType.LeftWindow => _leftWindowSpawners,
        SpawnLocationType.RightWindow => _rightWindowSpawners,
        SpawnLocationType.AllWindows when _allWindowsSpawner != null => [_allWindowsSpawner],
        SpawnLocationType.Elevator when _elevatorSpawner != null => [_elevatorSpawner],
        _ => [],
    };

    private void AddSpawners()
    {
        if (_includeElevatorSpawner && FloorHolder.HighestElevator is { } elevator) AddElevatorSpawner(elevator);
        var windowPrefab = CustomGameManager.Game is { makeTowerUnderground: true } ? _dugWindowPrefab : _windowPrefab;
        if (_windowSpawnPositions.Count > 0) _allWindowsSpawner = AddWindowSpawner(_windowSpawnPositions);
        foreach (var window in _windowSpawnPositions)
        {
            (window.Position.X < 0 ? _leftWindowSpawners : _rightWindowSpawners).Add(AddWindowSpawner([window]));
            if (windowPrefab != null) Instantiate(windowPrefab, window.Position, window.Rotation, window);
        }
    }

    private void AddElevatorSpawner(Elevator elevator)
    {
        var cabin = new GameObject("In Cabin").Transform;
        cabin.SetParent(elevator.Transform);
        cabin.Position = elevator.StaffPosition;
        _elevatorSpawner = AddSpawner([cabin], elevator, _elevatorSpawnStartState, _elevatorSpawnVelocity);
    }

    private DelayedSpawnEnemies AddWindowSpawner(List<Transform> windows) =>
        AddSpawner(windows, elevator: null, _windowSpawnStartState, _windowSpawnVelocity);

    private DelayedSpawnEnemies AddSpawner(List<Transform> places, Elevator? elevator, CharacterMovementState? state, Vector3 velocity)
    {
        var spawner = GameObject.AddComponent<DelayedSpawnEnemies>();
        spawner.SetupForCustomGame(places, elevator, state, velocity);
        _allSpawners.Add(spawner);
        return spawner;
    }
}
