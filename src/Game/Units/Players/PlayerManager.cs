namespace CornerOffice.Units;

/// <summary>Holds the list of players, lets players join and leave, and gives each a hero in every level.</summary>
public sealed class PlayerManager : SingletonBehaviour<PlayerManager>
{
    public int NumberOfPlayersToStartWith = 1;

    [Authored, Template] private GameObject _playerPrefab = null!;

    [PerRun] private static readonly List<Player> _playersInGame = [];
    [PerRun] private static bool _initialPlayerSetupRun;

    /// <summary>Called after a player has joined or left.</summary>
    [PerRun] public static Action? OnPlayersChangedEvent;

    /// <summary>All players, sorted by their numbers.</summary>
    public static List<Player> AllPlayers => _playersInGame;

    public static int PlayerCount => _playersInGame.Count;

    /// <summary>The number of players beyond the first.</summary>
    public static int FriendCount => Math.Max(0, PlayerCount - 1);

    /// <summary>
    /// The first player, or null. The save, the career page, the mouse and the touch screen belong to this player. A rule that concerns
    /// all players must not depend on who is first.
    /// </summary>
    public static Player? Main => _playersInGame.Count > 0 ? _playersInGame[0] : null;

    /// <summary>The head of the first player's hero, or null.</summary>
    public static Transform? MainHead => Main is { VontelHero: var hero } && hero != null ? hero.Movement.Head.Transform : null;

    public static bool InitialPlayerSetupRun => _initialPlayerSetupRun;

    protected override void OnBegin()
    {
        // A second manager destroys itself, and must not change the players of the first.
        if (Instance != this) return;
        Gamepad.AttachedChanged += AssignDevices;
        InitialiseForDefaultNumberOfPlayers();
        _initialPlayerSetupRun = true;
    }

    protected override void OnFrame()
    {
        Text.PlayersInScene.Clear();
        foreach (var player in _playersInGame)
        {
            if (player.HasLivingHero) Text.PlayersInScene.Add(player.Input.ControlSet);
            if (player is not { HasSpawnedOnce: true, HasLivingHero: false, ExtraLives: > 0, IsRespawning: false }) continue;
            Log.Info($"Try respawn! {player.VontelHero == null}");
            player.TryRespawn();
        }
    }

    protected override void OnDestroy()
    {
        Gamepad.AttachedChanged -= AssignDevices;
        if (ReferenceEquals(Instance, this)) Forget();
        base.OnDestroy();
    }

    public static Player? GetPlayer(int playerIndex)
    {
        foreach (var player in _playersInGame)
            if (player.Details.PlayerIndex == playerIndex) return player;
        return null;
    }

    public static bool AnyPlayersAlive() => _playersInGame.Exists(static player => player.HasLivingHero);

    /// <summary>Returns the number of players who are alive or can still respawn.</summary>
    public static int PlayersAliveCount()
    {
        var count = 0;
        foreach (var player in _playersInGame)
            if (!player.IsOut) count++;
        return count;
    }

    public static int NumberOfPlayersWithAliveVontels() => _playersInGame.Count(static player => player.HasLivingHero);

    /// <summary>Returns the highest combo level of all players, or 0 where combos aren't counted.</summary>
    public static int GetHighestComboLevel()
    {
        var highest = 0;
        foreach (var player in _playersInGame)
            if (player.Abilities.ComboCounter != null) highest = Math.Max(highest, player.Abilities.ComboCounter.ComboLevel);
        return highest;
    }

    public static IEnumerable<Hero> GetAllPlayerHeros() =>
        _playersInGame.Where(static player => player.VontelHero != null).Select(static player => player.VontelHero!);

    public static IEnumerable<Player> GetAllAlivePlayers() => _playersInGame.Where(static player => player.HasLivingHero);

    /// <summary>
    /// Returns the head of a living hero, or else of a dead one, or null. At the end of a level, the screen turns black around it.
    /// </summary>
    public static Transform? GetUnitTransformOrCorpse()
    {
        var shown = _playersInGame.Find(static player => player.HasLivingHero);
        if (shown == null) shown = _playersInGame.Find(static player => player.VontelHero != null);
        return shown == null ? null : shown.VontelHero!.Movement.Head.Transform;
    }

    /// <summary>Returns the smallest number that no other player has.</summary>
    public static int GetFirstAvailablePlayerIndex(Player? playerSeekingIndex = null)
    {
        var index = 0;
        while (_playersInGame.Exists(player => player != playerSeekingIndex && player.Details.PlayerIndex == index)) index++;
        return index;
    }

    /// <summary>Adds a player, and returns it, or null if the game is full.</summary>
    public Player? AddPlayer(Gamepad? device, bool autoSpawnVontel)
    {
        if (PlayerCount >= GameSettings.AppInfo.MaxPlayersForBuild) return null;
        var player = CreateNewPlayer(device);
        if (autoSpawnVontel) player.SpawnVontelAfterPlayerJoins();
        PlayerInput.AssignControlSetsToPlayers();
        return player;
    }

    public static void RegisterPlayer(Player playerToRegister)
    {
        _playersInGame.AddIfNotContained(playerToRegister);
        _playersInGame.Sort(static (a, b) => a.Details.PlayerIndex.CompareTo(b.Details.PlayerIndex));
        PlayerCountChanged();
    }

    public static void DeregisterPlayer(Player player)
    {
        if (_playersInGame.Remove(player)) PlayerCountChanged();
    }

    public static void PlayerCountChanged() => OnPlayersChangedEvent?.Invoke();

    public void RemovePlayer(Player player)
    {
        player.Input.LeavePadBehind();
        DeregisterPlayer(player);
        Destroy(player.GameObject);
        PlayerInput.AssignControlSetsToPlayers();
    }

    /// <summary>Adds players, or removes the last ones, until there are <paramref name="numberOfPlayersNeeded"/>.</summary>
    public void AddOrRemovePlayersUntilAmount(int numberOfPlayersNeeded, bool autoSpawnVontel)
    {
        var target = Math.Clamp(numberOfPlayersNeeded, 0, GameSettings.AppInfo.MaxPlayersForBuild);
        while (PlayerCount < target) AddPlayer(null, autoSpawnVontel);
        while (PlayerCount > target) RemovePlayer(_playersInGame[^1]);
    }

    public void InitialiseForDefaultNumberOfPlayers()
    {
        AddOrRemovePlayersUntilAmount(NumberOfPlayersToStartWith, autoSpawnVontel: false);
        SetUpPlayersForLevel();
    }

    /// <summary>
    /// Prepares all players for a scene that was just loaded: they get the level's colours and, in a level, a hero and extra lives.
    /// </summary>
    public void SetUpPlayersForLevel()
    {
        PlayerInput.ChoosePadsToHear();
        foreach (var player in _playersInGame) player.Details.GetPlayerColorsForLevel();
        if (!LevelManager.LevelIsLoaded) return;
        foreach (var player in _playersInGame) player.Abilities.FindSceneArchetypeSettings();
        foreach (var player in _playersInGame)
        {
            player.CreateVontelForCurrentLevel(atPosition: null, firstSpawn: true, destroyPrevious: true);
            player.ExtraLives = LevelManager.Level!.extraLives;
        }
        PathFindingRescan.TryRescanOnY();
        if (LevelManager.Level!.hudUIPrefab is { } hud) Instantiate(hud);
        if (HideUI.HasInstance && LevelManager.Level.IsAnIntroScene(Scenes.Active)) HideUI.Instance.SetIntroScene();
        // The loadout is applied a second time, since parts of it live in the HUD, which only exists now.
        foreach (var player in _playersInGame) player.Abilities.TrySetupVontelHero();
        foreach (var player in _playersInGame) player.Abilities.SetUpAbilityUI();
    }

    /// <summary>Makes all players forget that they had a hero. Called before a scene is loaded.</summary>
    public void ClearSpawnData()
    {
        Log.Info("ClearSpawnData ************************** ");
        foreach (var player in _playersInGame)
        {
            Log.Info($"clear player spawn data {player.Name}");
            player.ClearSpawnData();
        }
    }

    /// <summary>Drops the players' references to objects of a scene that was unloaded, since they would keep all of it in memory.</summary>
    public static void ForgetScene()
    {
        foreach (var player in _playersInGame)
        {
            player.Input.ForgetTouchControls();
            player.Abilities.ForgetComboCounter();
        }
    }

    /// <summary>
    /// Takes from all players what they gained for one run, such as moves and passives. The cash of the run is added to the save first,
    /// if it isn't there yet. If <paramref name="keepArchetypes"/> is true, players keep their archetypes for another run.
    /// </summary>
    public static void ClearPlayersAfterRun(bool keepArchetypes)
    {
        RunBooking.BookUnbookedRun();
        foreach (var player in _playersInGame)
        {
            player.Stats.ResetRunStats();
            player.Abilities.ResetRunStats();
            if (keepArchetypes) player.Abilities.RebuildLoadout();
            else player.Abilities.InitialiseForOfficeArchetype(null);
        }
    }

    public void MakePlayersInvulnerable(bool isInvulnerable)
    {
        Log.Info($"Make players invulnerable {isInvulnerable}");
        foreach (var player in GetAllAlivePlayers()) player.VontelHero!.Unit.Health.IsProtected = isInvulnerable;
    }

    /// <summary>
    /// Creates a player. It already has its number and colours when the listeners of <see cref="OnPlayersChangedEvent"/> are called.
    /// </summary>
    public Player CreateNewPlayer(Gamepad? device)
    {
        var player = Instantiate(_playerPrefab, Transform).RequireComponent<Player>();
        _playersInGame.Add(player);
        player.InitialisePlayer(device);
        RegisterPlayer(player);
        return player;
    }

    private static void Forget()
    {
        _playersInGame.Clear();
        _initialPlayerSetupRun = false;
    }

    private void AssignDevices(Gamepad changed) => PlayerInput.AutoAssignDevicesToPlayers(changed);
}
