namespace CornerOffice.Tower;

/// <summary>A kind of floor: the templates from which one is built, who and what stands on it, and how it is entered and left.</summary>
public sealed class FloorInfo : RoomInfo
{
    /// <summary>The first option always counts, and gives the height.</summary>
    public List<FloorHolderPrefabs> floorHolderPrefabOptions = [];

    /// <summary>An option whose conditions hold adds its templates to those before it, and does not replace them.</summary>
    public bool buildUpFloorHolderOptions;

    /// <summary>The staff on the worker markers: the last option whose conditions hold.</summary>
    public List<WorkingEnemyPrefabs> workingEnemyPrefabOptions = [];

    [Template] public GameObject[] leftEdgePropsPrefabs = [];
    [Template] public GameObject[] rightEdgePropsPrefabs = [];
    [Template] public GameObject[] standalonePrefabs = [];

    public bool hasExitElevator;

    /// <summary>The topmost ladder is taken away, and its hole closed.</summary>
    public bool hideLadders;

    public bool hasEntranceElevator;

    /// <summary>Counts toward the depth of the basement, so that the ground floor stands at height 0.</summary>
    public bool basementFloor;

    /// <summary>The last fight of a run is here.</summary>
    public bool isVictoryFloor;

    [Authored] private bool _selectPrefabRandomly;
    [Authored] private bool _dontRepeatLastRandom;

    /// <summary>The lowest floor of this kind has another template in each run.</summary>
    [Authored] private bool _selectPrefabAlternately;

    public bool SelectPrefabRandomly => _selectPrefabRandomly;
    public bool DontRepeatLastRandom => _dontRepeatLastRandom;
    public bool SelectPrefabAlternately => _selectPrefabAlternately;

    public float FloorHeight => floorHolderPrefabOptions[0].floorHolders.Find(static floor => floor != null)?.height ?? 0;

    /// <summary>The templates that a floor of this kind may be built from now.</summary>
    public List<FloorHolder> GetCandidates()
    {
        List<FloorHolder> candidates = [.. floorHolderPrefabOptions[0].floorHolders];
        foreach (var option in floorHolderPrefabOptions)
        {
            if (!option.floorInfoConditions.HasRequiredConditions()) continue;
            if (!buildUpFloorHolderOptions) candidates.Clear();
            candidates.AddRange(option.floorHolders);
        }
        return candidates;
    }

    /// <summary>Makes the templates of <see cref="GetCandidates"/>, which takes too long for the middle of a level.</summary>
    public void MakeTemplates() => GetCandidates();

    public GameObject[] GetWorkers()
    {
        if (workingEnemyPrefabOptions.Count == 0) return [];
        var index = workingEnemyPrefabOptions.FindLastIndex(static option => option.floorInfoConditions.HasRequiredConditions());
        if (index > 0) Log.Info("Working Enemy Prefabs Increased");
        return workingEnemyPrefabOptions[Math.Max(index, 0)].workingEnemyPrefabs;
    }

    protected override IEnumerable<string> FindFaults()
    {
        if (floorHolderPrefabOptions.Count == 0 || floorHolderPrefabOptions.Exists(static option => option.floorHolders.Count == 0))
        {
            yield return $"{Name} needs a template in each of its floorHolderPrefabOptions";
            yield break;
        }
        foreach (var floor in floorHolderPrefabOptions.SelectMany(static option => option.floorHolders))
        {
            if (floor.height != FloorHeight) yield return $"{floor.Name} is not as high as the first template of {Name}";
            if ((hasExitElevator || hasEntranceElevator) && floor.GetComponentInChildren<Elevator>(includeInactive: true) == null)
                yield return $"{Name} needs an elevator, and {floor.Name} has none";
        }
    }
}

/// <summary>Floor templates that come into play under some conditions.</summary>
public sealed class FloorHolderPrefabs
{
    public FloorInfoConditions floorInfoConditions = new();

    /// <summary>Made for the first tower that has such a floor: it takes a second to make the templates of all kinds.</summary>
    [Authored, Template] private Lazy<List<FloorHolder>> _floorHolders = new([]);

    public List<FloorHolder> floorHolders
    {
        get => _floorHolders.Value;
        set => _floorHolders = new(value);
    }
}

/// <summary>Workers who come into play under some conditions.</summary>
public sealed class WorkingEnemyPrefabs
{
    public FloorInfoConditions floorInfoConditions = new();
    [Template] public GameObject[] workingEnemyPrefabs = [];
}
