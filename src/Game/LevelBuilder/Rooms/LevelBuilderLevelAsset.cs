namespace CornerOffice.LevelBuilder;

/// <summary>
/// A level that comes with the game, written as a list of steps of the level builder. Each room of the Annex has several levels.
/// </summary>
public sealed class LevelBuilderLevelAsset : DataAsset
{
    /// <summary>Objects that are created at the origin each time the level is built.</summary>
    public List<GameObject> PrefabsToSpawnAtZero = [];
    public EnemyWaveInfo[] EnemyWaves = [];

    [Authored] private LevelBuilderPrefabRegistryAsset _registry = null!;
    [Authored] private List<RoomStep> _steps = [];

    private LevelBuilderLevelObject? _level;

    /// <summary>The level that the steps build. It is shared, so code that changes it must use a copy.</summary>
    public LevelBuilderLevelObject Level => _level ??= DoSteps([]);

    protected override IEnumerable<string> FindFaults()
    {
        List<string> faults = [];
        if (_registry != null && DoSteps(faults).BuildableAreaObjects.Count == 0) faults.Add($"{Name} has no area");
        return faults;
    }

    private LevelBuilderLevelObject DoSteps(List<string> faults)
    {
        var level = new LevelBuilderLevelObject(ELevelBuilderMode.XZ) { DisplayName = Name };
        foreach (var (i, step) in _steps.Index())
            if (step.Do(level, _registry) is { } fault) faults.Add($"{Name}, step {i + 1} ({step.operation}): {fault}");
        return level;
    }
}
