namespace CornerOffice.Tests;

/// <summary>A run in the real tower, for tests and for the scripts in tests/Looks.</summary>
internal static class TowerRun
{
    public const string SceneName = "BuildingScene Tower";

    /// <summary>The template of each boss, with its kind of floor and the minimum number of wins for it to be in the tower.</summary>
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

    /// <summary>Starts the game, lets the players join, and waits until their heroes stand on the lowest floor.</summary>
    /// <param name="withStory">Whether stories are played. If not, the tower has no floors for stories, either.</param>
    /// <param name="bossRoom">The boss room to build where the recipe would choose at random between this one and others.</param>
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

    /// <summary>Begins a run with a certain boss, and skips to its room. Returns the boss.</summary>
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

    /// <summary>
    /// Puts all heroes in front of the arrival elevator of a floor, as if they had come by elevator. The floor must be built.
    /// </summary>
    public static void SkipTo(FloorHolder floor)
    {
        // Enemies on skipped floors would count as beaten, and lead to promotions.
        foreach (var skipped in Scenes.FindAll<KillOutOfScreen>().Where(staff => staff.Transform.Position.Y < floor.Bottom - 1))
            skipped.Enabled = false;
        var arrival = floor.LowestElevator!;
        Elevator.SetLowestElevatorInHighestFloor(arrival);
        PutAll(arrival.FloorPosition, Vector3.Right * 0.7f);
        CameraFloorMovement.Instance.Transform.SetY(floor.Bottom + 3);
        LevelGenerator.Instance.ConsiderAlteringLevel();
        CornerOffice.Enemies.PathFindingRescan.TryRescanOnY();
    }

    /// <summary>Skips from floor to floor, and removes the staff, until the heroes are on the boss's floor. Returns the boss.</summary>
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

    /// <summary>Moves a character so that its feet are at a position.</summary>
    public static void Put(CharacterMovement character, Vector3 place)
    {
        character.CharacterPhysics.TeleportPosition(place + Vector3.Up - character.Unit.Position, stopMotion: true);
        character.CalculateFloorUsingCenterOfMass();
    }

    /// <summary>Puts the first hero at a place, and each of the others <paramref name="toNext"/> away from the one before.</summary>
    public static void PutAll(Vector3 place, Vector3 toNext)
    {
        foreach (var (i, player) in PlayerManager.AllPlayers.Index()) Put(player.VontelHero!.Movement, place + toNext * i);
    }

    /// <summary>
    /// Puts a character in the lane. On the screen, the character is then right in front of a place behind the lane, such as a door.
    /// </summary>
    public static void PutBefore(CharacterMovement character, Vector3 place)
    {
        var camera = CameraManager.Instance.MainCamera;
        var left = camera.WorldToViewportPoint(new(0, place.Y, 0)).X;
        var right = camera.WorldToViewportPoint(new(1, place.Y, 0)).X;
        Put(character, new((camera.WorldToViewportPoint(place).X - left) / (right - left), place.Y, 0));
    }

    /// <summary>Returns every living unit on a floor, except for heroes.</summary>
    public static List<Unit> StaffOn(FloorHolder floor) => Enumerable.Range(floor.FloorNumber, floor.Storeys)
        .SelectMany(static storey => UnitManager.Instance.GetAllOtherUnitsOnFloor(storey, searchingUnit: null, includeDead: false))
        .Where(static unit => unit.Faction != FactionType.Hero).ToList();

    /// <summary>Describes each movable body that is outside the walls or below the lowest active floor.</summary>
    public static List<string> FindOutside()
    {
        var lowest = Floors.First(static floor => floor.GameObject.ActiveSelf).Bottom;
        return [.. Scenes.FindAll<Rigidbody>()
            .Where(body => body is { IsKinematic: false, GameObject.ActiveInHierarchy: true } && !IsInside(body.Position, lowest))
            .Select(static body => $"{body.Name} at {body.Position}")];
    }

    private static bool IsInside(Vector3 place, float lowest) => MathF.Abs(place.X) < 16.8f && place.Y > lowest - 0.5f;

    /// <summary>
    /// Removes the staff of a floor, and cancels its waves. Killing them would give experience, and so might open a promotion door.
    /// </summary>
    public static void Empty(FloorHolder floor)
    {
        StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        CancelWaves(floor, keep: 0);
    }

    /// <summary>Cancels the waves that would still come to a floor, except for the first <paramref name="keep"/>.</summary>
    public static void CancelWaves(FloorHolder floor, int keep)
    {
        foreach (var wave in floor.GetComponentsInChildren<DelayedSpawnEnemies>().Skip(keep)) wave.Enabled = false;
    }

    /// <summary>Kills a unit, even an invulnerable one.</summary>
    public static void Fell(Unit unit)
    {
        unit.Health.TakeDamage(new(null, unit.Health.MaxHealth, DamageType.OutOfBounds, null));
    }
}
