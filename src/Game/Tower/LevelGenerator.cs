namespace CornerOffice.Tower;

/// <summary>Builds the tower ahead of the heroes, disables floors far below them, and finds floors by height or number.</summary>
public sealed partial class LevelGenerator : SingletonBehaviour<LevelGenerator>
{
    private const float StoreyHeight = FloorHolder.StoreyHeight;

    /// <summary>Floors are built up to this many units above the storey of the highest hero.</summary>
    private const float FloorSpawnHeightBand = 32;

    /// <summary>Floors are disabled when they are more than this many units below the highest elevator that was reached.</summary>
    private const float FloorDespawnHeightBand = 24;

    private const int StoreysBetweenAlterations = 2;

    [Authored] private TowerUpgradeSettings? _towerUpgradeSettings;

    /// <summary>Whether the tower consists of the fixed list in the settings instead of following the recipe.</summary>
    [Authored] private bool _useOldFloorInfoList;

    /// <summary>The ground below the lowest floor.</summary>
    [Authored] private Transform? _groundTransform;

    /// <summary>The kinds of the tower's floors, from the bottom up. The recipe adds its floors to those that content sets.</summary>
    [Authored] private List<FloorInfo> _floorInfo = [];

    private readonly List<FloorHolder> _floors = [];
    private readonly FloorTemplateChooser _chooser = new();
    private FloorHolder? _floorAwaitingElevatorLink;
    private float _topY;
    private float _currentBuildingY;
    private int _randomIndex;
    private int _currentGeneratedFromFloor;
    private int _lastFloorWeConsideredAlteringLevel;
    private bool _considerAlteringTheLevel;

    /// <summary>
    /// How often the mode was started before this run. It decides which templates and texts are used, so that runs differ.
    /// </summary>
    public int GenerationCount { get; private set; }

    public IReadOnlyList<FloorInfo> FloorInfos => _floorInfo;

    /// <summary>
    /// The floors that have been built, from the bottom up. Each has the same index as its kind in <see cref="FloorInfos"/>.
    /// </summary>
    public IReadOnlyList<FloorHolder> Floors => _floors;

    public float LowestFloorWorldY { get; private set; }

    /// <summary>Despite its name, this is the height of a point one storey below the bottom of the top floor.</summary>
    public float TowerHeight => _topY - (_floorInfo is [.., var top] ? top.FloorHeight : 0) - StoreyHeight;

    protected override void OnBegin()
    {
        PopulateFloorInfo();
        LayGround(LowestFloorWorldY);
        if (CameraFloorMovement.HasInstance) CameraFloorMovement.Instance.IntialiseCameraBaseHeight(LowestFloorWorldY);
        CharacterMovement.OnHeroFloorChanged += OnHeroHeightChanged;

        _currentBuildingY = LowestFloorWorldY;
        _randomIndex = Random.Range(0, _floorInfo.Count);
        _currentGeneratedFromFloor = _lastFloorWeConsideredAlteringLevel = FloorHolder.StoreyAt(LowestFloorWorldY);
        GenerationCount = CountRun();
        GenerateBuildingUntil(LowestFloorWorldY + FloorSpawnHeightBand);
        StartRoutine(HandRoomsToPlayers());
    }

    protected override void OnFrame()
    {
        if (!_considerAlteringTheLevel || !UnitManager.HasInstance || UnitManager.Instance.GetTopHero() is not { } hero) return;
        _considerAlteringTheLevel = false;
        if (hero.Floor <= _currentGeneratedFromFloor) return;

        _currentGeneratedFromFloor = hero.Floor;
        GenerateBuildingUntil(hero.Floor * StoreyHeight + FloorSpawnHeightBand);
        if (Elevator.HighestElevator?.FloorHolder is { } reached) RemoveFloorsBelow(reached.Bottom - FloorDespawnHeightBand);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CharacterMovement.OnHeroFloorChanged -= OnHeroHeightChanged;
    }

    /// <summary>Makes the next frame build floors above and disable floors below, if the heroes have climbed.</summary>
    public void ConsiderAlteringLevel() => _considerAlteringTheLevel = true;

    /// <summary>Disables the floors that begin below a height, and destroys the staff on them. The floors stay disabled.</summary>
    public void RemoveFloorsBelow(float y)
    {
        foreach (var floor in _floors)
            if (floor != null && floor.Bottom < y && floor.GameObject.ActiveSelf) SwitchOff(floor);
        if (_floors.Find(static floor => floor != null && floor.GameObject.ActiveSelf) is { } lowest) LayGround(lowest.Bottom);
    }

    /// <summary>
    /// Moves the ground to the bottom of the lowest enabled floor. A floor rests on the ceiling of the floor below, so without that
    /// ceiling everything on it would fall.
    /// </summary>
    private void LayGround(float y)
    {
        if (_groundTransform != null) _groundTransform.LocalPosition = Transform.Position.WithY(y);
    }

    /// <summary>
    /// Disables a floor, and destroys the staff on it. Staff who came in a wave are not children of the floor, so they would otherwise
    /// stay frozen out of sight, and count as enemies forever.
    /// </summary>
    private static void SwitchOff(FloorHolder floor)
    {
        floor.GameObject.SetActive(false);
        if (!UnitManager.HasInstance) return;
        for (var storey = floor.FloorNumber; floor.EndsAbove(storey); storey++)
            foreach (var unit in UnitManager.Instance.GetAllOtherUnitsOnFloor(storey, searchingUnit: null, includeDead: true))
                if (unit.Hero == null) Destroy(unit.GameObject);
    }

    /// <summary>Counts this run, and returns how often the mode was begun before.</summary>
    private static int CountRun()
    {
        if (LevelManager.Level is not { } mode) return 0;
        var runsBefore = RunCount.Of(mode);
        RunCount.Set(mode, runsBefore + 1);
        return runsBefore;
    }

    private void PopulateFloorInfo()
    {
        if (_towerUpgradeSettings is { } settings)
            _floorInfo.AddRange(_useOldFloorInfoList ? settings.originalTowerList_Deprecated : TowerRecipe.Compose(settings));
        LowestFloorWorldY = -_floorInfo.Sum(static kind => kind.basementFloor ? kind.FloorHeight : 0);
        PopulateFloorInfoForCustomMode();
        _floorInfo.ForEach(static kind => kind.MakeTemplates());
        _topY = LowestFloorWorldY + _floorInfo.Sum(static kind => kind.FloorHeight);
    }

    /// <summary>Uses the floors of the custom game, if there is one. It begins at street level, whatever kinds of floor it has.</summary>
    private void PopulateFloorInfoForCustomMode()
    {
        if (!CustomGameManager.HasInstance) return;
        _floorInfo = CustomGameManager.Instance.ListFloorKinds();
        LowestFloorWorldY = 0;
    }

    private IEnumerator HandRoomsToPlayers()
    {
        while (PlayerManager.PlayerCount == 0) yield return null;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetRunRooms([.. _floorInfo]);
    }

    private void OnHeroHeightChanged(int floorChangedTo)
    {
        if (floorChangedTo < _lastFloorWeConsideredAlteringLevel + StoreysBetweenAlterations) return;
        _lastFloorWeConsideredAlteringLevel = floorChangedTo;
        ConsiderAlteringLevel();
    }

    private void GenerateBuildingUntil(float endY)
    {
        while (_currentBuildingY < endY && _floors.Count < _floorInfo.Count)
        {
            Log.Info($"[LEVEL GENERATOR]: Generating up to a height of {MathF.Min(endY, _topY)}");
            CreateNormalFloor(_floorInfo[_floors.Count]);
            _randomIndex++;
        }
        if (PathGrid.Active != null) PathGrid.Active.Rescan();
    }

    private void CreateNormalFloor(FloorInfo kind)
    {
        var floorBelow = _floors.Count > 0 ? _floors[^1] : null;
        var template = _chooser.Choose(kind, floorBelow, _randomIndex, GenerationCount);
        var isCustom = CustomGameManager.HasInstance;
        var place = Vector3.Up * _currentBuildingY;
        var floor = isCustom ? VacantFloor.Build(template, place, Transform) : Instantiate(template, place, Quaternion.Identity, Transform);
        if (floorBelow != null) floor.CheckAboveLadder(floorBelow);
        floor.SetFloorInfo(kind);
        _currentBuildingY += floor.height;
        _floors.Add(floor);

        LinkElevatorTo(floor);
        PrepareWayUp(floor, kind);
        if (!isCustom) floor.SpawnWorkers(_randomIndex, kind.GetWorkers(), extraHealth: 0);
        floor.SpawnProps(_randomIndex, kind.leftEdgePropsPrefabs, kind.rightEdgePropsPrefabs, kind.standalonePrefabs);
    }

    private void LinkElevatorTo(FloorHolder floor)
    {
        if (_floorAwaitingElevatorLink is not { } below) return;
        _floorAwaitingElevatorLink = null;
        if (below.HighestElevator is not { } exit || floor.LowestElevator is not { } arrival)
        {
            Log.Error($"The way from {below.Name} to {floor.Name} needs an elevator on both floors", floor);
            return;
        }
        exit.SetFloorUpElevator(arrival);
        below.SetElevatorUp();
    }

    /// <summary>
    /// Prepares the way to the next floor. It is an elevator if the kind of this floor or of the next one asks for it. If only the next
    /// one does, the ladder of this floor is removed.
    /// </summary>
    private void PrepareWayUp(FloorHolder floor, FloorInfo kind)
    {
        var nextHasEntrance = _floors.Count < _floorInfo.Count && _floorInfo[_floors.Count].hasEntranceElevator;
        var hidesLadders = kind.hideLadders || floor.CustomGameFloor is { HideLadders: true };
        if (hidesLadders || (nextHasEntrance && !kind.hasExitElevator)) floor.HideLadders();
        if (nextHasEntrance || kind.hasExitElevator) _floorAwaitingElevatorLink = floor;
    }
}
