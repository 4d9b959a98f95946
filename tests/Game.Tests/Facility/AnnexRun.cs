namespace CornerOffice.Tests;

/// <summary>Starts and controls a run of the facility, for tests and looks.</summary>
internal static class AnnexRun
{
    public static Unit Hero => UnitManager.Instance.GetLeadingHero()!;
    public static LevelGeneratorXZ Generator => LevelGeneratorXZ.Instance;
    public static List<Unit> Staff => UnitManager.Instance.GetAllEnemies(includeDead: false);

    /// <summary>Starts a run. The default career has no ability, so that the hero does only what a test says.</summary>
    public static void Begin(Action<float> run, string career = "First Day", string scene = "facility", int players = 1)
    {
        Scenes.Load("persistent");
        run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        foreach (var player in PlayerManager.AllPlayers)
            player.Abilities.InitialiseForOfficeArchetype(Assets.Find<OfficeArchitype>(career));
        SceneController.LoadScene(scene);
        run(1.5f);
    }

    /// <summary>Enters a level through a door, instead of the run's next room.</summary>
    public static void Enter(Action<float> run, string level)
    {
        var room = DataAsset.Create<RoroduzadRoomInfo>();
        room.PotentialLevelAssets.Add(Assets.Find<LevelBuilderLevelAsset>(level)!);
        Generator.SpawnNewRoom(room, Vector3.Forward, enterFromDoor: true, clearOutPreviousJunk: true, cameraWipeEffect: false);
        run(0.1f);
    }

    /// <summary>Ends the waves: no more enemies come. After 3 seconds, the room counts as cleared as soon as it is empty.</summary>
    public static void EndWaves() => EnemyWaveSpawner.Instance.AssignNewWaves([]);

    /// <summary>Holds the waves back: no enemies come, and the room does not end.</summary>
    public static void HoldWaves()
    {
        var pause = DataAsset.Create<EnemyWaveInfo>();
        pause.timeUntilNextWave = 1000;
        EnemyWaveSpawner.Instance.AssignNewWaves([pause]);
    }

    public static void Put(Unit unit, float x, float z)
    {
        unit.Movement.CharacterPhysics.TeleportToPosition(unit.Movement.Torso.Rotation, new(x, 1, z), stopMotion: true);
    }

    public static void Hurt(Unit unit, float amount) => unit.Health.TakeDamage(new(null, amount, DamageType.OutOfBounds, data: null));

    /// <summary>Gives the hero enough health to survive a test, and keeps promotions from stopping the game.</summary>
    public static void MakeHeroSturdy()
    {
        Hero.Health.SetMaxHealth(500);
        Hero.Health.Reset();
        PlayerManager.Main!.Stats.RunStats.SetMaxXpPoints(100000);
    }
}
