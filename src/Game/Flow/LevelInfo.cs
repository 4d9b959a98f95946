namespace CornerOffice.Flow;

/// <summary>
/// A game mode, with its scenes, its heroes and its rules. Other code should ask for a rule instead of asking which mode it is.
/// </summary>
public sealed class LevelInfo : ScriptableEnum
{
    /// <summary>The template of every player's hero.</summary>
    [Template] public GameObject? vontelPrefab;

    [Template] public GameObject? hudUIPrefab;

    public SceneReference? spArchetypeSelectScreen;
    public SceneReference? mpArchetypeSelectScreen;

    /// <summary>The first scene of a run, until the players have visited the mode.</summary>
    public SceneReference? jobHuntScene;

    /// <summary>The scene that follows the job hunt.</summary>
    public SceneReference? introScene;

    /// <summary>
    /// The nightmare between the choice of a career and the run. It comes only if somebody plays alone, and hasn't had this nightmare
    /// yet.
    /// </summary>
    public SceneReference? nightmareScene;

    public SceneReference? gameplayScene;

    /// <summary>The scene that follows a finished run.</summary>
    public SceneReference? performanceReviewScene;

    public SceneReference? expansionSelectScene;

    /// <summary>The careers that players can choose.</summary>
    public List<OfficeArchitype> archetypes = [];

    /// <summary>The expansions that the board of this mode offers.</summary>
    public List<ExpansionData> expansions = [];

    // What promotions offer in every career, whatever else is unlocked.
    public List<CharacterMovementState> alwaysUnlockedMoves = [];
    public List<PassiveData> alwaysUnlockedPassives = [];
    public List<ActivePassiveData> alwaysUnlockedActivePassives = [];

    // What the loadout of a custom game can contain, in addition to what archetypes start with and what promotions always offer.
    [Authored] private List<PassiveData> _allPassives = [];
    [Authored] private List<CharacterMovementState> _allMoves = [];
    [Authored] private List<SpecialAbilityMovementState> _allSpecialMoves = [];

    /// <summary>Whether the mode has its own colours for players. They are in <see cref="overrideColorConfig"/>, by player index.</summary>
    public bool useVontelColorOverride;
    public List<VontelColorConfig> overrideColorConfig = [];

    /// <summary>Whether progress in the mode is saved.</summary>
    public bool hasSaveData;

    public bool hasExperience;
    public bool dropExperiencePickups = true;
    public bool hasSecondaryMoveButton;
    public bool usesJumpButton = true;
    public bool hasActivePassivesList;

    /// <summary>
    /// Whether promotions come at once, without a door, and offer abilities. The special ability is charged at the start.
    /// </summary>
    public bool hasFacilityRules;

    /// <summary>Whether killed staff and bosses count in the statistics of a run.</summary>
    public bool countEnemiesDeath;
    public bool bossesCanBeMindControlled = true;
    public bool heroesTakeFallDamage = true;

    /// <summary>
    /// Whether heroes get a greater collection range when they collect something, and when the last wave of a room is beaten.
    /// </summary>
    public bool expandCollectionRangeFromPickups;
    public bool notUseCombo;

    /// <summary>Whether the mode is seen from above, so that characters move over the whole floor.</summary>
    public bool moveOnXZ;

    public bool groundLevelNeutralsKillThemselvesWithoutATarget;
    public bool displayXZCollectionRange;
    public bool playerDeathDoesntEndGame;

    /// <summary>Whether nobody gets overtime, which lets a hero survive a deadly hit with one point of health.</summary>
    public bool ignoreOvertime;

    /// <summary>
    /// Whether characters can hurt members of their own faction. The arena needs this, because there, heroes fight heroes.
    /// </summary>
    public bool friendlyFire;

    /// <summary>Whether the last living hero wins.</summary>
    public bool isAPvpBrawl;

    /// <summary>The size of the eyes that are put on characters. 0 for none.</summary>
    public float googlyEyesSizeM;

    /// <summary>How strongly the screen shakes, as a factor.</summary>
    public float screenShakeM = 1;

    /// <summary>How often each player's hero can respawn in a level. Coming back on the next floor doesn't count.</summary>
    public int extraLives;

    /// <summary>Damage that is added to every hit that doesn't come from a hero.</summary>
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

    /// <summary>The archetypes that are unlocked in the saved progress of this mode. Empty if it has no saved progress.</summary>
    public IEnumerable<OfficeArchitype> UnlockedArchetypes =>
        GameSaveDataController.GetLevelData(this) is { } progress ? archetypes.Where(progress.HasArchetypeUnlocked) : [];

    /// <summary>
    /// Returns the first scene of a run. If the mode has a job hunt, the first run begins with it. All other runs begin with the choice
    /// of an archetype.
    /// </summary>
    public SceneReference? GetFirstLoadScene()
    {
        var isFirstRun = GameSaveDataController.GetLevelData(this) is { LevelHasBeenVisited: false };
        if (isFirstRun && jobHuntScene is not null && !GameSettings.AppInfo.BuildSkipsIntroScenes) return jobHuntScene;
        return GetArchetypeSelectScreen() ?? gameplayScene;
    }

    /// <summary>
    /// Returns the scene in which a run starts again. In builds for exhibitions, it is the choice of an archetype, since other visitors may
    /// play next.
    /// </summary>
    public SceneReference? GetRestartScene()
    {
        if (!GameSettings.AppInfo.RestartReturnsToArchetypes) return gameplayScene;
        return (PlayerManager.PlayerCount > 1 ? mpArchetypeSelectScreen : spArchetypeSelectScreen) ?? gameplayScene;
    }

    /// <summary>Returns the scene in which players choose an archetype. If the mode has none, returns the town.</summary>
    public SceneReference? GetArchetypeSelectScreen()
    {
        if (PlayerManager.PlayerCount > 1 && mpArchetypeSelectScreen is not null) return mpArchetypeSelectScreen;
        return spArchetypeSelectScreen ?? GameSettings.SceneLoadSettings.OpenWorld;
    }

    public bool IsInArchetypeSelectScreen(string currentSceneName) =>
        currentSceneName == mpArchetypeSelectScreen?.SceneName || currentSceneName == spArchetypeSelectScreen?.SceneName;

    /// <summary>
    /// Returns whether a scene is one of the mode's intro scenes. Intro scenes don't count as a visit to the mode. A defeat in one leads
    /// back to the town.
    /// </summary>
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
