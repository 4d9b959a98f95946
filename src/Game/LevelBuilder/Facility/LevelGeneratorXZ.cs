namespace CornerOffice.LevelBuilder;

/// <summary>Leads the heroes through the rooms of the facility. Each room is built in the place of the previous one.</summary>
public sealed class LevelGeneratorXZ : SingletonBehaviour<LevelGeneratorXZ>
{
    private const float SilenceSeconds = 0.5f;
    private const float HeroSpacing = 0.6f;

    /// <summary>Where the heroes are kept, frozen, while the next room is built.</summary>
    private static readonly Vector3 _parkingPlace = new(-1000, 42, -1000);

    public LevelNavigationXZ LevelNavigation = null!;

    /// <summary>A room to be tested. The run begins in it, and then continues with the first room of the list.</summary>
    [Authored] private RoroduzadRoomInfo? _overrideRoomToLoad;
    [Authored] private RoroduzadRoomInfo[] _roroduzadRoomList = [];

    public IReadOnlyList<RoroduzadRoomInfo> RoroduzadRoomList => _roroduzadRoomList;

    /// <summary>The number of rooms of the list that have been started. It is also the index of the next room in the list.</summary>
    public int RoomIndex { get; private set; }

    /// <summary>The fraction of the run that was completed before the current room.</summary>
    public float CurrentRoomProgress { get; private set; }
    public bool isOnFinalRoom => RoomIndex >= _roroduzadRoomList.Length;
    public LevelBuilderLevelAsset? CurrentLevelAsset { get; private set; }

    private static List<CharacterMovement> Heroes => [.. PlayerManager.GetAllAlivePlayers().Select(static one => one.VontelHero!.Movement)];

    protected override void OnBegin() => StartRoutine(StartRun());

    /// <summary>Returns the next room of the list. All exits lead to it.</summary>
    public RoroduzadRoomInfo GetNextRoom(ExitDoorTrigger? exitTrigger) => _roroduzadRoomList[RoomIndex];

    /// <param name="enterDirection">The direction in which the heroes left the previous room.</param>
    public void SpawnNewRoom(
        RoroduzadRoomInfo newRoomInfo, Vector3 enterDirection, bool enterFromDoor, bool clearOutPreviousJunk, bool cameraWipeEffect) =>
        StartRoutine(SpawnNewRoomRoutine(newRoomInfo, enterDirection, enterFromDoor, clearOutPreviousJunk, cameraWipeEffect));

    private IEnumerator StartRun()
    {
        while (PlayerManager.PlayerCount == 0) yield return null;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetRunRooms(_roroduzadRoomList);
        RoomIndex = _overrideRoomToLoad is null ? 0 : -1;
        SpawnNewRoom(_overrideRoomToLoad ?? _roroduzadRoomList[0], Vector3.Zero,
            enterFromDoor: false, clearOutPreviousJunk: false, cameraWipeEffect: false);
    }

    private IEnumerator SpawnNewRoomRoutine(
        RoroduzadRoomInfo room, Vector3 enterDirection, bool enterFromDoor, bool clearOutPreviousJunk, bool cameraWipeEffect)
    {
        if (ActivePassiveManager.HasInstance)
            foreach (var hero in UnitManager.Instance.LivingHeroes)
                ActivePassiveManager.Instance.PauseActivePassives(SilenceSeconds, hero, animateUI: false);
        if (cameraWipeEffect)
        {
            yield return Wipe(toBlack: true);
            // If the last hero has fallen during the wipe, the run is lost, and no other room may begin.
            if (!PlayerManager.AnyPlayersAlive())
            {
                yield return Wipe(toBlack: false);
                yield break;
            }
        }

        Advance();
        if (clearOutPreviousJunk) RemoveAllJunkFromPreviousRoom();
        if (CanBuild(room))
        {
            var returned = enterFromDoor ? BringBackTheFallen() : [];
            Build(room, enterFromDoor);
            yield return Wait.PhysicsStep;
            if (SecretController.HasInstance) SecretController.Instance.DetermineSecretsToSpawnForRoroduzadRoom(RoomIndex);
            var entrances = SetupEnemyWaveSpawner();
            if (enterFromDoor)
            {
                yield return Enter(ChooseEntrance(entrances, enterDirection.Normalized));
                Comeback.Settle(returned);
            }
        }
        if (cameraWipeEffect) yield return Wipe(toBlack: false);
    }

    private static IEnumerator Wipe(bool toBlack)
    {
        var overlay = ScreenTransitionOverlay.Instance;
        overlay.Transition(toBlack, ETransitionType.Hole, withSound: false, UnitManager.Instance.GetLeadingHero()?.Movement.Head.Transform);
        while (overlay.IsTransitioning) yield return null;
    }

    private void Advance()
    {
        CurrentRoomProgress = (float)RoomIndex / _roroduzadRoomList.Length;
        RoomIndex++;
        foreach (var hero in Heroes) hero.ResetCollectRange();
        if (PassiveManager.Current.GainRerollsWhenEnteringRooms && UpgradeManager.HasInstance) UpgradeManager.Instance.numberOfReRolls++;
    }

    private static void RemoveAllJunkFromPreviousRoom()
    {
        EnemyMovementTrigger.ClearAllTriggersInScene();
        Component[] junk = [.. Scenes.FindAll<Projectile>(), .. Scenes.FindAll<ProjectileDamageDealer>(), .. Scenes.FindAll<EnemyAI>()];
        foreach (var thing in junk.Select(static one => one.GameObject).Distinct()) Destroy(thing);
        if (BreakableObjectRememberer.HasInstance) BreakableObjectRememberer.Instance.ClearAwayProps();
    }

    private static bool CanBuild(RoroduzadRoomInfo room)
    {
        if (room.PotentialLevelAssets.Count == 0)
            Log.Error($"Room info {room.Name} missing level assets to spawn from, unable to generate level");
        else if (!LevelBuilderController.HasInstance)
            Log.Error("Missing the \"LevelBuilderController\" prefab in the scene, unable to generate level");
        else return true;
        return false;
    }

    /// <summary>Brings all fallen players back into the game, as an elevator does in the tower, and returns a list of them.</summary>
    private static List<Player> BringBackTheFallen()
    {
        var fallen = PlayerManager.AllPlayers.FindAll(static player => !player.HasLivingHero);
        foreach (var player in fallen) player.BringBack(_parkingPlace);
        return fallen;
    }

    private void Build(RoroduzadRoomInfo room, bool parkHeroes)
    {
        CurrentLevelAsset = room.PotentialLevelAssets.ChooseRandom();
        foreach (var (index, hero) in Heroes.Index())
        {
            hero.Health.RemoveEmbeddedObjects();
            if (!parkHeroes) continue;
            hero.CharacterPhysics.TeleportToPosition(Quaternion.Identity, _parkingPlace.PlusX(2 * index), stopMotion: true);
            hero.CharacterPhysics.FreezeBodies();
        }
        LevelBuilderController.Instance.GenerateLevelFromAssetAtRuntime(CurrentLevelAsset);
        if (MusicManager.HasInstance) MusicManager.Instance.CheckForMusicTransition(room.AudioProfile);
    }

    /// <summary>Prepares the enemies of the room, and returns its spawn points.</summary>
    private WaveSpawnPoint[] SetupEnemyWaveSpawner()
    {
        WaveSpawnPoint[] points = [.. LevelBuilderController.Instance.RuntimeLevelParent!.GetComponentsInChildren<WaveSpawnPoint>()];
        EnemyWaveSpawner.Instance.AssignWaveSpawnPoints(points);
        EnemyWaveSpawner.Instance.AssignNewWaves(CurrentLevelAsset!.EnemyWaves);
        return points;
    }

    private static WaveSpawnPoint? ChooseEntrance(WaveSpawnPoint[] points, Vector3 direction) =>
        points.MaxBy(point => Vector3.Dot(point.Transform.Forward, direction));

    /// <summary>Makes the heroes walk into the room. If it has no entrance, they stand in its middle.</summary>
    private static IEnumerator Enter(WaveSpawnPoint? entrance)
    {
        var place = entrance == null ? Vector3.Up : entrance.Transform.Position;
        var rotation = entrance == null ? Quaternion.Identity : entrance.Transform.Rotation;
        var seconds = entrance == null ? 0 : entrance.ExitDoorRunDuration;
        var forward = rotation * Vector3.Forward;

        var heroes = Heroes;
        var pins = heroes.Select((hero, index) => PinAt(hero, place + forward * (HeroSpacing * index), rotation)).ToList();
        foreach (var hero in heroes) hero.Input.ForcePlayerInputXZDirection(forward, seconds);
        if (CameraXZFollow.HasInstance) CameraXZFollow.Instance.SnapCamera(place);
        yield return Wait.PhysicsStep;

        foreach (var pin in pins) Destroy(pin);
        Log.Info($"Force player direction {seconds}");
        foreach (var hero in Heroes) hero.Input.ForcePlayerInputXZDirection(forward, seconds);
    }

    /// <summary>
    /// Moves a hero to a place, lets the hero's frozen bodies move again, and returns a joint that holds the hero there. The caller
    /// removes the joint after one physics step.
    /// </summary>
    private static ConfigurableJoint PinAt(CharacterMovement hero, Vector3 place, Quaternion rotation)
    {
        hero.CharacterPhysics.UnfreezeJoints();
        hero.ForceFacingDirection(rotation * Vector3.Forward);
        hero.CharacterPhysics.TeleportToPosition(rotation, place, stopMotion: true);
        var pin = hero.Torso.GameObject.AddComponent<ConfigurableJoint>();
        pin.XMotion = pin.YMotion = pin.ZMotion = JointMotion.Locked;
        pin.AngularXMotion = pin.AngularYMotion = pin.AngularZMotion = JointMotion.Locked;
        hero.MultiplyVelocities(0);
        return pin;
    }
}
