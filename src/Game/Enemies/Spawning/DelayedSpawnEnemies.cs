namespace CornerOffice.Enemies;

/// <summary>Creates some enemies a while after a hero has reached this storey. The way up stays closed until they have come.</summary>
public sealed class DelayedSpawnEnemies : ScriptedSpawner
{
    private const float RunForwardSeconds = 3;

    /// <summary>
    /// How many times as fast the delay runs down when no enemy is left on the floor, so that heroes don't have to wait in an empty room.
    /// </summary>
    private const float HasteForAnEmptyFloor = 4;

    [Authored] private int _enemyCount = 4;

    /// <summary>How many more enemies come for each hero beyond the first.</summary>
    [Authored] private int _moreForEachFriend;

    /// <summary>The templates of the enemies, used one after the other.</summary>
    [Authored, Template] private GameObject[] _enemyPrefabs = [];

    [Authored] private bool _onlySpawnOnHeroFloor = true;

    /// <summary>Whether the enemies look for a target at once, and run forward.</summary>
    [Authored] private bool _startOffAgressive;

    /// <summary>Names for enemies that have a name label. Each gets a random one.</summary>
    [Authored] private string[] _names = [];

    /// <summary>The expansion that must be owned for the enemies to come. If it is not set, they always come.</summary>
    [Authored] private ExpansionData? _requiredExpansion;

    /// <summary>Whether the elevator among the children of this object is closed at the start.</summary>
    [Authored] private bool _closeElevatorDoors;

    private Elevator? _elevator;
    private FloorHolder? _floorHolder;

    /// <summary>Whether all enemies have come. A disabled spawner has finished, too, so that nobody waits for it.</summary>
    public bool HasFinished => !Enabled || (_delay <= 0 && _spawnCount >= _enemyCount);

    /// <summary>Seconds until the enemies come. Infinite until a hero's arrival has started the countdown.</summary>
    public float SecondsToCome => _isSpawning ? _delay : float.PositiveInfinity;

    public int EnemiesToCome => HasFinished ? 0 : _enemyCount - _spawnCount;

    protected override void OnBegin()
    {
        _elevator = GetComponentInChildren<Elevator>();
        _floorHolder = GetComponentInParent<FloorHolder>();
        if (_requiredExpansion is { IsOwned: false }) (_delay, _spawnCount, Enabled) = (0, _enemyCount, false);
        if (_closeElevatorDoors && _elevator != null) _elevator.CloseDoorsImmediate();
    }

    protected override void OnFrame()
    {
        if (_elevator != null && (!_isSpawning || _delay > 0)) _elevator.DelayElevator();
        if (StoryMomentController.HoldsEnemies) return;
        if (!_isSpawning) TryBegin();
        else if (_delay > 0) RunDownDelay();
        else if (_spawnCount < _enemyCount && IsTimeToSpawn()) Spawn();
    }

    /// <summary>
    /// Turns this into a spawner of a custom game, which creates nobody until <see cref="ChangePropertiesAndRespawn"/> is called. Its waves
    /// come when they are due, on whichever storey the heroes are.
    /// </summary>
    public void SetupForCustomGame(
        List<Transform> spawnPositions, Elevator? spawnOutElevator, CharacterMovementState? playStartState, Vector3 startVelocity)
    {
        (_delay, _enemyCount, _onlySpawnOnHeroFloor) = (0, 0, false);
        _spawnPositions = [.. spawnPositions];
        _spawnOutElevator = spawnOutElevator;
        _playStartState = playStartState;
        _startVelocity = startVelocity;
    }

    /// <summary>Prepares the spawner for another wave.</summary>
    public void ChangePropertiesAndRespawn(float delay, int enemyCount, CharacterMovement enemyPrefab)
    {
        (_delay, _enemyCount) = (delay, enemyCount);
        (_spawnCount, _spawnCounter, _isSpawning, _isAnnounced) = (0, 0, false, false);
        _enemyPrefabs = [enemyPrefab.GameObject];
        Enabled = true;
    }

    /// <summary>Replaces one kind of enemy with another.</summary>
    public void Replace(GameObject template, GameObject by) =>
        _enemyPrefabs = Array.ConvertAll(_enemyPrefabs, sent => sent == template ? by : sent);

    private void TryBegin()
    {
        _isSpawning = IsTimeToCheckForHero() && (!_onlySpawnOnHeroFloor || IsHeroOnFloor);
        if (_isSpawning) _enemyCount += _moreForEachFriend * PlayerManager.FriendCount;
    }

    private void RunDownDelay()
    {
        var hurries = !_isAnnounced && _floorHolder?.CountEnemies() == 0;
        _delay -= hurries ? HasteForAnEmptyFloor * Time.Delta : Time.Delta;
        AnnounceInTime();
        if (_delay <= 0 && _spawnOutElevator != null) _spawnOutElevator.HoldDoorsOpen(isPlayer: false);
    }

    /// <summary>
    /// Creates the next enemy. If there is no template or no position, the spawner gives up, because it must not keep the way up closed.
    /// </summary>
    private void Spawn()
    {
        if (_enemyPrefabs.Length == 0 || _spawnPositions.Length == 0) _spawnCount = _enemyCount;
        else Brief(SpawnNext(_enemyPrefabs));
        if (_spawnCount < _enemyCount) return;
        Enabled = false;
        if (_spawnOutElevator != null) _spawnOutElevator.CloseDoors(0.5f);
    }

    private void Brief(CharacterMovement enemy)
    {
        if (_names.Length > 0) enemy.GetComponentInChildren<FriendsNameText>(includeInactive: true)?.SetName(_names.ChooseRandom());
        if (!_startOffAgressive || enemy.AI is not { } ai) return;
        ai.LookForEnemy();
        ai.TransitionToRunningForwardState(RunForwardSeconds);
    }
}
