namespace CornerOffice.Tests;

/// <summary>A run in the real tower, for tests and looks.</summary>
internal static class TowerRun
{
    public const string SceneName = "BuildingScene Tower";

    /// <summary>Each boss's template, its kind of floor, and the wins that bring it into the tower.</summary>
    public static readonly OrderedDictionary<string, (string room, int wins)> Bosses = new()
    {
        ["caretaker"] = ("Broom Cupboard", 1),
        ["lower-manager"] = ("Lower Office", 1),
        ["wellness-lead"] = ("Wellness Suite", 1),
        ["legacy-hire"] = ("Legacy Cage", 3),
        ["night-shift"] = ("Night Lodge", 3),
        ["head-of-lunch"] = ("Lunch Room", 0),
        ["head-of-growth"] = ("Growth Room", 0),
        ["senior-partner"] = ("Partner's Office", 2),
        ["head-of-security"] = ("Control Room", 3),
        ["acting-chief"] = ("Roof", 0),
        ["interim-chief"] = ("Roof", 1),
        ["outgoing-chief"] = ("Roof", 2),
        ["the-plant"] = ("Corner Office", 3),
    };

    public static IReadOnlyList<FloorHolder> Floors => LevelGenerator.Instance.Floors;
    public static CharacterMovement Hero(int player = 0) => PlayerManager.GetPlayer(player)!.VontelHero!.Movement;

    /// <summary>Starts the game, lets the players join, and waits until their heroes stand in the lowest floor.</summary>
    /// <param name="withStory">Otherwise no sequence plays, and the tower has none of the story's floors.</param>
    /// <param name="bossRoom">Is chosen where the recipe would draw lots between it and others.</param>
    public static void Begin(
        Action<float> run, int players = 1, Action<LevelSaveData>? prepare = null, bool withStory = false, string bossRoom = "Lunch Room")
    {
        var recipe = Assets.Find<TowerUpgradeSettings>("Tower")!;
        var lots = new[] { recipe.basementLvl1Bosses, recipe.basementLvl2Bosses, recipe.aboveGroundLvl1Bosses }
            .FirstOrDefault(groups => groups.Exists(group => group.bossFloorInfo.Name == bossRoom)) ?? [];
        var all = lots.ToArray();
        lots.RemoveAll(group => group.bossFloorInfo.Name != bossRoom);
        try
        {
            Load(run, players, prepare, withStory);
        }
        finally
        {
            lots.Clear();
            lots.AddRange(all);
        }
    }

    /// <summary>Begins a run that has this boss in it, and skips to its room.</summary>
    public static Unit BeginAtBoss(Action<float> run, string template, Action<LevelSaveData>? prepare = null, int players = 1)
    {
        var (room, wins) = Bosses[template];
        Begin(run, players, bossRoom: room, prepare: progress =>
        {
            for (var i = 0; i < wins; i++) progress.SetRunCompleted();
            prepare?.Invoke(progress);
        });
        return SkipToBoss(run, template);
    }

    private static void Load(Action<float> run, int players, Action<LevelSaveData>? prepare, bool withStory)
    {
        Scenes.Load("persistent");
        run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        var progress = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
        prepare?.Invoke(progress);
        if (!withStory) GameSettings.StorySequenceSettings.AllStorySequences.ForEach(progress.SetWatchedStorySequence);
        SceneController.LoadScene(SceneName);
        run(1.8f);
        if (!withStory) EngineObject.DestroyImmediate(StoryMomentController.Instance.GameObject);
    }

    /// <summary>Sets all heroes down before the arrival elevator of a floor that stands, as if they had ridden there.</summary>
    public static void SkipTo(FloorHolder floor)
    {
        // Those who are skipped would be counted as beaten, and bring promotions.
        foreach (var skipped in Scenes.FindAll<KillOutOfScreen>().Where(staff => staff.Transform.Position.Y < floor.Bottom - 1))
            skipped.Enabled = false;
        var arrival = floor.LowestElevator!;
        Elevator.SetLowestElevatorInHighestFloor(arrival);
        PutAll(arrival.FloorPosition, Vector3.Right * 0.7f);
        CameraFloorMovement.Instance.Transform.SetY(floor.Bottom + 3);
        LevelGenerator.Instance.ConsiderAlteringLevel();
        CornerOffice.Enemies.PathFindingRescan.TryRescanOnY();
    }

    /// <summary>Skips from floor to floor, clearing each, until the heroes are on that of a boss, who is answered.</summary>
    public static Unit SkipToBoss(Action<float> run, string template)
    {
        for (var skips = 0; skips < 40; skips++)
        {
            var height = Hero().Position.Y;
            var floor = Floors.First(floor => floor != null && floor.Bottom > height && floor.LowestElevator != null);
            SkipTo(floor);
            run(0.1f);
            if (StaffOn(floor).Find(unit => unit.Name.StartsWith(template, StringComparison.Ordinal)) is { } boss) return boss;
            StaffOn(floor).ForEach(unit => EngineObject.Destroy(unit.GameObject));
        }
        throw new InvalidOperationException($"No floor has a {template}");
    }

    /// <summary>With its feet at a place.</summary>
    public static void Put(CharacterMovement character, Vector3 place)
    {
        character.CharacterPhysics.TeleportPosition(place + Vector3.Up - character.Unit.Position, stopMotion: true);
        character.CalculateFloorUsingCenterOfMass();
    }

    /// <summary>All heroes in a row, also after some players have gone home.</summary>
    public static void PutAll(Vector3 place, Vector3 toNext)
    {
        foreach (var (i, player) in PlayerManager.AllPlayers.Index()) Put(player.VontelHero!.Movement, place + toNext * i);
    }

    /// <summary>In the lane, where it is seen right before a place behind that.</summary>
    public static void PutBefore(CharacterMovement character, Vector3 place)
    {
        var camera = CameraManager.Instance.MainCamera;
        var left = camera.WorldToViewportPoint(new(0, place.Y, 0)).X;
        var right = camera.WorldToViewportPoint(new(1, place.Y, 0)).X;
        Put(character, new((camera.WorldToViewportPoint(place).X - left) / (right - left), place.Y, 0));
    }

    /// <summary>Everybody on a floor who lives and is no hero.</summary>
    public static List<Unit> StaffOn(FloorHolder floor) => Enumerable.Range(floor.FloorNumber, floor.Storeys)
        .SelectMany(static storey => UnitManager.Instance.GetAllOtherUnitsOnFloor(storey, searchingUnit: null, includeDead: false))
        .Where(static unit => unit.Faction != FactionType.Hero).ToList();

    /// <summary>Loose things and people beyond the walls or under the lowest floor that is left, at rest or falling.</summary>
    public static List<string> FindOutside()
    {
        var lowest = Floors.First(static floor => floor.GameObject.ActiveSelf).Bottom;
        return [.. Scenes.FindAll<Rigidbody>()
            .Where(body => body is { IsKinematic: false, GameObject.ActiveInHierarchy: true } && !IsInside(body.Position, lowest))
            .Select(static body => $"{body.Name} at {body.Position}")];
    }

    private static bool IsInside(Vector3 place, float lowest) => MathF.Abs(place.X) < 16.8f && place.Y > lowest - 0.5f;

    /// <summary>Takes a floor's staff away, also those still to come, without the experience that would open a promotion door.</summary>
    public static void Empty(FloorHolder floor)
    {
        StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        CancelWaves(floor, keep: 0);
    }

    /// <summary>Of those who are still to come to a floor, only the first so many waves do.</summary>
    public static void CancelWaves(FloorHolder floor, int keep)
    {
        foreach (var wave in floor.GetComponentsInChildren<DelayedSpawnEnemies>().Skip(keep)) wave.Enabled = false;
    }

    public static void Fell(Unit unit)
    {
        unit.Health.SetInvulnerable(0);
        unit.Health.TakeDamage(new(null, unit.Health.MaxHealth, DamageType.OutOfBounds, null));
    }
}
