namespace CornerOffice.LevelBuilder;

/// <summary>A room that comes with the game. It is written as a list of the builder's operations, which are done when it is read.</summary>
public sealed class LevelBuilderLevelAsset : DataAsset
{
    /// <summary>Placed at the origin with every build.</summary>
    public List<GameObject> PrefabsToSpawnAtZero = [];
    public EnemyWaveInfo[] EnemyWaves = [];

    [Authored] private LevelBuilderPrefabRegistryAsset _registry = null!;
    [Authored] private List<RoomStep> _steps = [];

    [NotAuthored] public LevelBuilderLevelObject Level = new(ELevelBuilderMode.XZ);

    private readonly List<string> _faults = [];

    protected override void OnLoad()
    {
        Level.DisplayName = Name;
        if (_registry == null) return;
        for (var i = 0; i < _steps.Count; i++)
            if (_steps[i].Do(Level, _registry) is { } fault) _faults.Add($"{Name}, step {i + 1} ({_steps[i].operation}): {fault}");
        if (Level.BuildableAreaObjects.Count == 0) _faults.Add($"{Name} has no area");
    }

    protected override IEnumerable<string> FindFaults() => _faults;
}
