namespace CornerOffice.Units;

/// <summary>Somebody who plays, from the first scene to the last. Each scene has a new hero for the player.</summary>
public sealed class Player : Behaviour
{
    /// <summary>A player who only stands and thinks touches something sooner while a level is played.</summary>
    public const float SecondsUntilAway = 30;

    /// <summary>A player who is there does something sooner while a hero is being beaten.</summary>
    private const float SecondsUntilIdle = 8;

    private const float RespawnDelay = 1;

    /// <summary>After the memo about a lost pad, which names the player's keys. A player who stays takes them up, or another pad.</summary>
    private const float SecondsUntilAwayWithPad = 5;

    /// <summary>
    /// A friend may work the pause menu with the mouse, or with keys of a player who is away, and let go of them a moment later.
    /// </summary>
    private const float SecondsToLetMenuGo = 1;

    private static readonly Quaternion _seenFromTheSide = Quaternion.Euler(0, 90, 0);

    private readonly Patience _patience = new(SecondsUntilAway);
    private readonly Patience _patienceWithoutPad = new(SecondsUntilAwayWithPad);

    private Routine? _respawnRoutine;

    /// <summary>In real time. What was touched before was meant for the pause menu.</summary>
    private float _menuIsLetGoAt;

    public PlayerDetails Details { get; private set; } = null!;
    public PlayerInput Input { get; private set; } = null!;
    public PlayerAbilities Abilities { get; private set; } = null!;
    public PlayerStats Stats { get; private set; } = null!;
    public PlayerUIController UIController { get; private set; } = null!;

    /// <summary>The hero in this scene, alive or dead.</summary>
    public Hero? VontelHero { get => field.OrNull(); private set; }

    /// <summary>How often a fallen hero may come back in this level.</summary>
    public int ExtraLives { get; set; }

    public bool HasLivingHero => VontelHero != null && VontelHero.Unit.Health.IsAlive;

    /// <summary>Neither alive, nor about to come back or able to.</summary>
    public bool IsOut => !HasLivingHero && ExtraLives <= 0 && !IsRespawning;

    /// <summary>
    /// Whether the player has touched nothing for long, or for a moment since their pad has gone, or kept the others waiting for too long
    /// and touched nothing since. The others take this player's hero along, and the picture need not show it.
    /// </summary>
    public bool IsAway { get; private set; }

    /// <summary>Whether the player has touched nothing for some seconds. Only in a fight does that mean that nobody is there.</summary>
    public bool IsIdle => _patience.SecondsLeftFor(this) <= SecondsUntilAway - SecondsUntilIdle;

    /// <summary>
    /// Whether the hero is out of the fight, because its player is away while somebody else plays on, or has fallen and calls them back.
    /// Nobody gets through a run, or wins a brawl, by touching nothing.
    /// </summary>
    public bool IsSpared => IsAway && !LevelManager.FriendlyFire
        && (LevelManager.IsCallingAbsent || PlayerManager.AllPlayers.Exists(static player => player.HasLivingHero && !player.IsAway));

    protected override void OnCreate()
    {
        Details = RequireComponent<PlayerDetails>();
        Input = RequireComponent<PlayerInput>();
        Abilities = RequireComponent<PlayerAbilities>();
        UIController = RequireComponent<PlayerUIController>();
        Stats = RequireComponent<PlayerStats>();
    }

    protected override void OnFrame()
    {
        if (PauseMenu.IsPaused) _menuIsLetGoAt = Time.RealNow + SecondsToLetMenuGo;
        if (Input.ControlSet.LastTouchAt == Time.RealNow && Time.RealNow > _menuIsLetGoAt) IsAway = false;
        _patience.Tend(isAnybodyWaiting: HasLivingHero);
        _patienceWithoutPad.Tend(isAnybodyWaiting: HasLivingHero && Input.HasTakenPadAlong);
        if (MathF.Min(_patience.SecondsLeftFor(this), _patienceWithoutPad.SecondsLeftFor(this)) <= 0) NoteAbsence();
    }

    public void NoteAbsence() => IsAway = true;

    /// <summary>Dims the player's health bar and moves while the hero is down.</summary>
    public void SetHudFaded(bool shouldFade)
    {
        if (MoveUIManager.HasInstance) MoveUIManager.Instance.SetMoveUIFaded(this, shouldFade);
        if (HealthBarManager.HasInstance) HealthBarManager.Instance.SetHealthBarFaded(this, shouldFade);
    }

    /// <summary>Gives a new player a number, and the pad with which it joined.</summary>
    public void InitialisePlayer(Gamepad? deviceToAssign)
    {
        Details.SetIndex(PlayerManager.GetFirstAvailablePlayerIndex(this));
        Input.SetAssociatedPlayer(this);
        Abilities.SetAssociatedPlayer(this);
        UIController.SetAssociatedPlayer(this);
        Stats.SetAssociatedPlayer(this);
        JoinRun();
        // The first player joins with whatever there is.
        if (Details.PlayerIndex > 0 || deviceToAssign is not null) Input.JoinWith(deviceToAssign);
    }

    public bool IsRespawning => _respawnRoutine is { HasEnded: false };

    /// <summary>Whether the player was given a hero since the scene was loaded.</summary>
    public bool HasSpawnedOnce { get; private set; }

    /// <summary>Before the next scene, into which nobody comes back from this one.</summary>
    public void ClearSpawnData()
    {
        HasSpawnedOnce = false;
        _respawnRoutine?.Stop();
    }

    /// <summary>Gives the player a hero at a place, or at a spawner that then says how the hero starts.</summary>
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

    /// <summary>For somebody who joins while a level is played.</summary>
    public void SpawnVontelAfterPlayerJoins()
    {
        if (VontelHero != null) return;
        Details.GetPlayerColorsForLevel();
        Abilities.FindSceneArchetypeSettings();
        CreateVontelForCurrentLevel(atPosition: null, firstSpawn: false, destroyPrevious: true);
        Abilities.SetUpAbilityUI();
    }

    /// <summary>Brings a fallen hero back in a moment, for one life.</summary>
    public void TryRespawn()
    {
        if (!IsRespawning) _respawnRoutine = StartRoutine(Respawn());
    }

    /// <summary>Brings a fallen hero back to the others, who have come on without it. It costs no life.</summary>
    public CharacterMovement BringBack(Vector3 place)
    {
        CreateVontelForCurrentLevel(place, firstSpawn: false, destroyPrevious: true);
        var hero = VontelHero!.Movement;
        hero.CalculateFloorUsingTransform();
        SetHudFaded(shouldFade: false);
        Stats.RunStats.SetPlayerRespawned(Stats.CurrentRoom);
        return hero;
    }

    /// <summary>The spawner furthest from all living heroes.</summary>
    public static PlayerVontelSpawner? GetMostIsolatedSpawner(bool respawning)
    {
        var (furthest, best) = (0f, (PlayerVontelSpawner?)null);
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

    /// <summary>The rooms of a run were handed out as it began; without them, nothing that this player does would count.</summary>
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
