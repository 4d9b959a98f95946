namespace CornerOffice.LevelBuilder;

/// <summary>
/// Runs a custom game. It loads the game, equips the players, prepares the scenery, and follows the heroes from floor to floor.
/// </summary>
public sealed partial class CustomGameManager : SingletonBehaviour<CustomGameManager>
{
    /// <summary>How far a cloud must be below the hero before it moves to the top of the clouds.</summary>
    private const float CloudDepth = 20;

    /// <summary>The name of the game to play.</summary>
    [PerRun] public static string saveToLoad = "";

    /// <summary>The game that was played last. It can be played again even if its file has been deleted.</summary>
    [PerRun] private static CustomGameData? _lastPlayed;

    // Used only in development.
    [Authored] private string _testSaveToLoad = "";
    [Authored] private bool _debugWaves;
    [Authored] private Text _waveOverlay = null!;

    [Authored] private Transform _rooftopEnvironmentContainer = null!;
    [Authored] private Transform _cloudContainer = null!;
    [Authored] private Transform _backgroundBuildingContainer = null!;
    [Authored] private Transform _extraLowCloudContainer = null!;
    [Authored] private Transform _extraUndergroundContainer = null!;
    [Authored] private Transform _outsideCurbObjectsContainer = null!;

    /// <summary>The index of the current floor among the game's floors, or -1 on the floor below them.</summary>
    private int _currentFloorIndex = -1;

    private CustomGameFloor? _currentFloor;
    private Transform[] _clouds = [];
    private float _cloudShiftOffset;

    /// <summary>The custom game that is being played, or null.</summary>
    public static CustomGameData? Game => HasInstance ? Instance.LoadedGame : null;

    /// <summary>Returns whether the custom game never offers the move with this name.</summary>
    public static bool HasBanned(string move) => Game?.excludedMoves.Contains(move) == true;

    public static bool PromotesByFloor => Game is { promotionType: CustomGamePromotionType.Floor };

    /// <summary>
    /// The position of the roof. The highest floor is always an open rooftop, so the roof is at the bottom of that floor.
    /// </summary>
    private static Vector3 Roof => Vector3.Up * LevelGenerator.Instance.FloorInfos.SkipLast(1).Sum(static kind => kind.FloorHeight);

    public CustomGameData? LoadedGame { get; private set; }
    public bool IsCurrentFloorComplete => _currentFloor == null || _currentFloor.IsComplete;

    protected override void OnCreate()
    {
        base.OnCreate();
        var name = saveToLoad.IsNullOrEmpty() && Application.IsDevelopment ? _testSaveToLoad : saveToLoad;
        LoadedGame = name.IsNullOrEmpty() ? null : LoadCustomGameData(name);
        if (_lastPlayed?.saveName == name) LoadedGame ??= _lastPlayed;
        if (LoadedGame is null)
        {
            Log.Error("No save name specified. Nothing to load. I have no purpose.");
            return;
        }
        _lastPlayed = LoadedGame;
        PlayerAbilities.InitialiseAllPlayersWithData(LoadedGame, LevelInfo.NormalTowerStartup);
        var floors = LoadedGame.floors.Count;
        Log.Info($"There are {floors} floors, so min roof height = {floors * FloorHolder.StoreyHeight}");

        _clouds = [.. _cloudContainer.GetComponentsInChildren<Cloud>().Select(static cloud => cloud.Transform).Where(IsInCloudLayer)];
        _cloudShiftOffset = _clouds.Max(static cloud => cloud.Position.Y) - _clouds.Min(static cloud => cloud.Position.Y);
    }

    protected override void OnBegin()
    {
        if (LoadedGame is not null) StartRoutine(DressScene(LoadedGame));
    }

    protected override void OnFrame()
    {
        if (!_debugWaves || _currentFloor == null || !Application.IsDevelopment) return;
        _waveOverlay.Value = $"Floor # {_currentFloorIndex}\n{_currentFloor.GetWaveDebugInfo()}";
    }

    public EnemyType? GetEnemyTypeByName(string enemyTypeName) => Array.Find(EnemyType.AllEnemyTypes, type => type.Name == enemyTypeName);

    public void OnNextFloorEntered()
    {
        if (LoadedGame is null || _currentFloorIndex + 1 >= LoadedGame.floors.Count) return;
        _currentFloorIndex++;
        _currentFloor = LevelGenerator.Instance.GetFloorByIndex(_currentFloorIndex + 1).CustomGameFloor;
        Log.Info($"Player has entered floor {_currentFloorIndex}");
        if (_currentFloor != null) _currentFloor.SetupWavesAndStartSpawning(LoadedGame.floors[_currentFloorIndex]);
        MoveSceneryAlong();
    }

    public void OnFloorCompleted()
    {
        Log.Info($"Floor {_currentFloorIndex} complete!");
        if (_currentFloorIndex == LoadedGame!.floors.Count - 1) Win();
        else if (PromotesByFloor) StartGivingPromotions(_currentFloor!.FloorHolder);
    }

    private static void Win()
    {
        if (!PlayerManager.AnyPlayersAlive()) return;
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        VictoryScreen.Instance.StartVictory();
    }

    /// <summary>
    /// Returns whether a cloud belongs to the layer that rises with the heroes. The clouds of this layer are direct children of the
    /// container. Low clouds and roof clouds don't rise. They have parents of their own, which are in the container only so that all clouds
    /// have the same colours.
    /// </summary>
    private bool IsInCloudLayer(Transform cloud) => cloud.Parent == _cloudContainer;

    private IEnumerator DressScene(CustomGameData game)
    {
        _backgroundBuildingContainer.GameObject.SetActive(!game.hideBackgroundBuildings);
        _extraLowCloudContainer.GameObject.SetActive(game.showExtraLowClouds);
        _extraUndergroundContainer.GameObject.SetActive(game.makeTowerUnderground);
        _outsideCurbObjectsContainer.GameObject.SetActive(!game.makeTowerUnderground);

        do yield return null;
        while (!ColorsController.HasInstance);
        var colors = ColorsController.Instance;
        colors.HasWeather = !game.makeTowerUnderground;
        colors.PlaceRain(Roof);
        if (game.overrideColorProfileName.Length == 0) yield break;
        colors.FollowsFloors = !colors.TryTransitionToColorProfileWithName(game.overrideColorProfileName);
    }

    private void MoveSceneryAlong()
    {
        _rooftopEnvironmentContainer.Position = Roof;
        if (UnitManager.Instance.GetLowestHero() is not { } hero) return;
        foreach (var cloud in _clouds)
            if (cloud.Position.Y <= hero.Position.Y - CloudDepth) cloud.Position += Vector3.Up * _cloudShiftOffset;
    }
}
