namespace CornerOffice.Units;

/// <summary>A person who plays. The object stays when the scene changes, and gets a new hero in each level.</summary>
public sealed class Player : Behaviour
{
    /// <summary>Real seconds without a new press after which a player counts as away.</summary>
    public const float SecondsUntilAway = 30;

    private const float RespawnDelay = 1;

    private static readonly Quaternion _seenFromTheSide = Quaternion.Euler(0, 90, 0);

    private Routine? _respawnRoutine;

    public PlayerDetails Details { get; private set; } = null!;
    public PlayerInput Input { get; private set; } = null!;
    public PlayerAbilities Abilities { get; private set; } = null!;
    public PlayerStats Stats { get; private set; } = null!;
    public PlayerUIController UIController { get; private set; } = null!;

    /// <summary>The player's hero in this scene, alive or dead, or null.</summary>
    public Hero? VontelHero { get => field.OrNull(); private set; }

    /// <summary>How often the player's hero may still respawn in this level.</summary>
    public int ExtraLives { get; set; }

    public bool HasLivingHero => VontelHero != null && VontelHero.Unit.Health.IsAlive;

    /// <summary>Whether the player's hero is dead and won't respawn by itself. It may still come back on the next floor.</summary>
    public bool IsOut => !HasLivingHero && ExtraLives <= 0 && !IsRespawning;

    /// <summary>
    /// Whether the player has pressed nothing new for half a minute. The others then go on without waiting, and take the player's hero
    /// along, and no presents are kept for it. In all else, the hero is like any other: staff attack it, and it can fall.
    /// </summary>
    public bool IsAway => Time.RealNow - Input.LastPressAt >= SecondsUntilAway;

    /// <summary>The real time at which the player last took too long to choose something, or 0.</summary>
    public float MissedChoiceAt { get; set; }

    protected override void OnCreate()
    {
        Details = RequireComponent<PlayerDetails>();
        Input = RequireComponent<PlayerInput>();
        Abilities = RequireComponent<PlayerAbilities>();
        UIController = RequireComponent<PlayerUIController>();
        Stats = RequireComponent<PlayerStats>();
    }

    /// <summary>Dims the player's health bar and move list on the HUD, or shows them normally again.</summary>
    public void SetHudFaded(bool shouldFade)
    {
        if (MoveUIManager.HasInstance) MoveUIManager.Instance.SetMoveUIFaded(this, shouldFade);
        if (HealthBarManager.HasInstance) HealthBarManager.Instance.SetHealthBarFaded(this, shouldFade);
    }

    /// <summary>Sets up a new player with a number, and with the pad with which the player joined.</summary>
    public void InitialisePlayer(Gamepad? deviceToAssign)
    {
        Details.SetIndex(PlayerManager.GetFirstAvailablePlayerIndex(this));
        Input.SetAssociatedPlayer(this);
        Abilities.SetAssociatedPlayer(this);
        UIController.SetAssociatedPlayer(this);
        Stats.SetAssociatedPlayer(this);
        JoinRun();
        // The first player may use any device, so no device is chosen here.
        if (Details.PlayerIndex > 0 || deviceToAssign is not null) Input.JoinWith(deviceToAssign);
    }

    public bool IsRespawning => _respawnRoutine is { HasEnded: false };

    /// <summary>Whether the player has got a hero since the scene was loaded.</summary>
    public bool HasSpawnedOnce { get; private set; }

    /// <summary>Forgets that the player had a hero, and stops a respawn. Called before the next scene is loaded.</summary>
    public void ClearSpawnData()
    {
        HasSpawnedOnce = false;
        _respawnRoutine?.Stop();
    }

    /// <summary>
    /// Creates the player's hero at a position, or else at the least used spawner, which also sets the state in which the hero starts.
    /// </summary>
    public void CreateVontelForCurrentLevel(Vector3? atPosition, bool firstSpawn, bool destroyPrevious)
    {
        if (destroyPrevious && VontelHero != null) Destroy(VontelHero.GameObject);
        if (atPosition is { } position)
        {
            CreateVontel(position, LevelManager.MovingOnXZ ? Quaternion.Identity : _seenFromTheSide, null);
            return;
        }
        var spawner = PlayerVontelSpawner.FindLeastUsed();
        if (spawner == null || !CreateVontel(spawner.Transform.Position, spawner.Transform.Rotation, spawner)) return;
        spawner.SetPlayerSpawned();
        spawner.PlayStartState(VontelHero!.Movement, firstSpawn);
    }

    /// <summary>Creates the hero of a player who joins while a level is played.</summary>
    public void SpawnVontelAfterPlayerJoins()
    {
        if (VontelHero != null) return;
        Details.GetPlayerColorsForLevel();
        Abilities.FindSceneArchetypeSettings();
        CreateVontelForCurrentLevel(atPosition: null, firstSpawn: false, destroyPrevious: true);
        Abilities.SetUpAbilityUI();
    }

    /// <summary>Respawns the fallen hero after a moment, which costs one extra life.</summary>
    public void TryRespawn()
    {
        if (!IsRespawning) _respawnRoutine = StartRoutine(Respawn());
    }

    /// <summary>
    /// Creates a new hero for a player whose hero has fallen, beside the others, who have moved on. It costs no extra life.
    /// </summary>
    public CharacterMovement BringBack(Vector3 place)
    {
        CreateVontelForCurrentLevel(place, firstSpawn: false, destroyPrevious: true);
        var hero = VontelHero!.Movement;
        hero.CalculateFloorUsingTransform();
        SetHudFaded(shouldFade: false);
        Stats.RunStats.SetPlayerRespawned(Stats.CurrentRoom);
        return hero;
    }

    /// <summary>
    /// Returns the spawner that is furthest from all living heroes, or null if there is none. With <paramref name="respawning"/>, only
    /// spawners count at which fallen heroes may respawn.
    /// </summary>
    public static PlayerVontelSpawner? GetMostIsolatedSpawner(bool respawning)
    {
        var furthest = 0f;
        PlayerVontelSpawner? best = null;
        foreach (var spawner in PlayerVontelSpawner.FindAll())
        {
            if (respawning && !spawner.CanBeRespawnedAt) continue;
            var distance = UnitManager.Instance.GetNearestHeroDistance(spawner.Transform.Position);
            if (distance > furthest) (furthest, best) = (distance, spawner);
        }
        return best;
    }

    public static PlayerVontelSpawner? GetRandomSpawner() =>
        PlayerVontelSpawner.FindAll() is { Count: > 0 } spawners ? spawners.ChooseRandom() : null;

    /// <summary>
    /// Copies the rooms of the run from a player who was there before. The rooms were set when the run began, and without them nothing
    /// that this player does would count.
    /// </summary>
    private void JoinRun()
    {
        if (PlayerManager.AllPlayers.Find(other => other != this) is { } earlier)
            Stats.RunStats.SetRunRooms(earlier.Stats.RunStats.RunRooms);
    }

    private IEnumerator Respawn()
    {
        ExtraLives--;
        yield return Wait.Seconds(RespawnDelay);
        var spawner = GetMostIsolatedSpawner(respawning: true);
        if (spawner == null) spawner = GetRandomSpawner();
        if (spawner == null) yield break;
        CreateVontelForCurrentLevel(spawner.Transform.Position, firstSpawn: false, destroyPrevious: false);
        if (!HasLivingHero) yield break;
        VontelHero!.Movement.CalculateFloorUsingTransform();
        SetHudFaded(shouldFade: false);
        Stats.RunStats.SetPlayerRespawned(Stats.CurrentRoom);
    }

    private bool CreateVontel(Vector3 position, Quaternion rotation, PlayerVontelSpawner? spawner)
    {
        var template = spawner != null && spawner.PrefabOverride is { } own ? own : LevelManager.Level?.vontelPrefab;
        if (template == null) return false;
        Details.GetPlayerColorsFromVontelSpawner(spawner);
        VontelHero = Instantiate(template, position, rotation).RequireComponent<Hero>();
        VontelHero.Unit.AssignControllingPlayer(this);
        Abilities.TrySetupVontelHero();
        HasSpawnedOnce = true;
        return true;
    }
}
