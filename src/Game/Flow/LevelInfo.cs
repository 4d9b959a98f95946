namespace CornerOffice.Flow;

/// <summary>A game mode: its scenes, its heroes and its rules. Others ask for a rule, never which mode it is.</summary>
public sealed class LevelInfo : ScriptableEnum
{
    /// <summary>The hero that every player gets.</summary>
    [Template] public GameObject? vontelPrefab;

    [Template] public GameObject? hudUIPrefab;

    public SceneReference? spArchetypeSelectScreen;
    public SceneReference? mpArchetypeSelectScreen;

    /// <summary>The first scene, until the mode has been visited.</summary>
    public SceneReference? jobHuntScene;

    public SceneReference? introScene;

    /// <summary>Between the choice of a career and the run, until somebody who plays alone has dreamt it.</summary>
    public SceneReference? nightmareScene;

    public SceneReference? gameplayScene;

    /// <summary>Where a finished run goes.</summary>
    public SceneReference? performanceReviewScene;

    public SceneReference? expansionSelectScene;

    /// <summary>The careers that players can choose.</summary>
    public List<OfficeArchitype> archetypes = [];

    /// <summary>What its board offers.</summary>
    public List<ExpansionData> expansions = [];

    // What promotions offer, in every career and whatever is unlocked.
    public List<CharacterMovementState> alwaysUnlockedMoves = [];
    public List<PassiveData> alwaysUnlockedPassives = [];
    public List<ActivePassiveData> alwaysUnlockedActivePassives = [];

    // What the loadout of a custom game may name, besides what the archetypes bring and what promotions always offer.
    [Authored] private List<PassiveData> _allPassives = [];
    [Authored] private List<CharacterMovementState> _allMoves = [];
    [Authored] private List<SpecialAbilityMovementState> _allSpecialMoves = [];

    /// <summary>The mode's own colours for players, by their index.</summary>
    public bool useVontelColorOverride;
    public List<VontelColorConfig> overrideColorConfig = [];

    /// <summary>Whether progress in the mode is saved.</summary>
    public bool hasSaveData;

    public bool hasExperience;
    public bool dropExperiencePickups = true;
    public bool hasSecondaryMoveButton;
    public bool usesJumpButton = true;
    public bool hasActivePassivesList;

    /// <summary>Promotions come at once, without a door, and offer abilities; a special begins charged.</summary>
    public bool hasFacilityRules;
    public bool countEnemiesDeath;
    public bool bossesCanBeMindControlled = true;
    public bool heroesTakeFallDamage = true;
    public bool expandCollectionRangeFromPickups;
    public bool notUseCombo;

    /// <summary>Seen from above: characters move over the whole floor.</summary>
    public bool moveOnXZ;

    public bool groundLevelNeutralsKillThemselvesWithoutATarget;
    public bool displayXZCollectionRange;
    public bool playerDeathDoesntEndGame;
    public bool ignoreOvertime;

    /// <summary>Whether heroes can hurt each other.</summary>
    public bool friendlyFire;

    /// <summary>The last hero alive wins.</summary>
    public bool isAPvpBrawl;

    /// <summary>How large the eyes of the characters are; 0 for none.</summary>
    public float googlyEyesSizeM;

    public float screenShakeM = 1;

    /// <summary>How often a fallen hero comes back.</summary>
    public int extraLives;

    /// <summary>Added to every hit that no hero makes.</summary>
    public int extraEnemyAndNeutralDamage;

    public EarnSpecialAbilityThrough earnSpecialAbilityThrough;

    [PerRun] private static LevelInfo[]? _allLevelInfos;

    public static LevelInfo CinematicXY => Find("CinematicXY");
    public static LevelInfo CinematicXYArena => Find("CinematicXY Arena");
    public static LevelInfo CinematicXZ => Find("CinematicXZ");
    public static LevelInfo Credits => Find("Credits");
    public static LevelInfo FulfillmentCenter => Find("Fulfillment Center");
    public static LevelInfo RoroduzadFacility => Find("Roroduzad Facility");
    public static LevelInfo NormalTower => Find("Normal Tower");
    public static LevelInfo NormalTowerStartup => Find("Normal Tower Startup");
    public static LevelInfo OpenWorld => Find("Open World");
    public static LevelInfo ScienceFacility => Find("Science Facility");

    public static LevelInfo[] AllLevelInfos => _allLevelInfos ??= GetValues<LevelInfo>();

    public List<PassiveData> allPassives
    {
        get => [.. _allPassives.Union(alwaysUnlockedPassives).Union(archetypes.SelectMany(static one => one.startingPassives))];
        set => _allPassives = value;
    }

    public List<CharacterMovementState> allMoves
    {
        get => [.. _allMoves.Concat(alwaysUnlockedMoves).Concat(archetypes.SelectMany(static one => one.startingMoves))
            .SelectMany(WithMutations).Distinct()];
        set => _allMoves = value;
    }

    public List<SpecialAbilityMovementState> allSpecialMoves =>
        [.. _allSpecialMoves.Union(archetypes.Select(static one => one.specialAbility).OfType<SpecialAbilityMovementState>())];

    public bool UsesHudUI => hudUIPrefab != null;

    /// <summary>Those of its archetypes that its progress record has unlocked; none without a record.</summary>
    public IEnumerable<OfficeArchitype> UnlockedArchetypes =>
        GameSaveDataController.GetLevelData(this) is { } progress ? archetypes.Where(progress.HasArchetypeUnlocked) : [];

    /// <summary>Where a run begins: the first with finding a job, later ones with the choice of an archetype.</summary>
    public SceneReference? GetFirstLoadScene()
    {
        var isFirstRun = GameSaveDataController.GetLevelData(this) is { LevelHasBeenVisited: false };
        if (isFirstRun && jobHuntScene is not null && !GameSettings.AppInfo.BuildSkipsIntroScenes) return jobHuntScene;
        return GetArchetypeSelectScreen() ?? gameplayScene;
    }

    /// <summary>Where a run begins again. At a fair, the next visitors choose for themselves.</summary>
    public SceneReference? GetRestartScene()
    {
        if (!GameSettings.AppInfo.RestartReturnsToArchetypes) return gameplayScene;
        return (PlayerManager.PlayerCount > 1 ? mpArchetypeSelectScreen : spArchetypeSelectScreen) ?? gameplayScene;
    }

    /// <summary>Where the choice of an archetype is made; the hub, where the mode has none.</summary>
    public SceneReference? GetArchetypeSelectScreen()
    {
        if (PlayerManager.PlayerCount > 1 && mpArchetypeSelectScreen is not null) return mpArchetypeSelectScreen;
        return spArchetypeSelectScreen ?? GameSettings.SceneLoadSettings.OpenWorld;
    }

    public bool IsInArchetypeSelectScreen(string currentSceneName) =>
        currentSceneName == mpArchetypeSelectScreen?.SceneName || currentSceneName == spArchetypeSelectScreen?.SceneName;

    /// <summary>Intro scenes are neither saved nor do they count as a visit; they lead back to the hub.</summary>
    public bool IsAnIntroScene(Scene sceneToCheck) =>
        sceneToCheck.Name == nightmareScene?.SceneName || sceneToCheck.Name == jobHuntScene?.SceneName
        || sceneToCheck.Name == introScene?.SceneName;

    private static List<CharacterMovementState> WithMutations(CharacterMovementState move)
    {
        List<CharacterMovementState> chain = [];
        ChooseMovesScreen.FindCombinedMovesRecursively(chain, move);
        return chain;
    }

    private static LevelInfo Find(string name) => GetValue<LevelInfo>(name);
}
