namespace CornerOffice.Tests;

/// <summary>A run in the real warehouse, for tests and for the scripts in tests/Looks.</summary>
internal static class WarehouseRun
{
    public static HorizontalLevelGenerator Level => HorizontalLevelGenerator.Instance;

    /// <summary>
    /// The kinds of room in all sections. Each section ends with a control room, which its <c>numberOfRooms</c> doesn't include.
    /// </summary>
    public static IEnumerable<FloorInfo> RoomKinds =>
        Assets.Find<GameObject>("warehouse-sections")!.RequireComponent<HorizontalLevelGenerator>().Sections
            .SelectMany(static section => Enumerable.Range(0, section.numberOfRooms + 1).Select(section.RoomAt)).Distinct();

    public static void Begin(Action<float> run, int players = 1)
    {
        Scenes.Load("persistent");
        run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        SceneController.LoadScene("warehouse");
        run(1.8f);
    }

    /// <summary>
    /// Moves the heroes to <paramref name="x"/>, half a room at a time. Removes the staff on the way, except for those in the last half
    /// room.
    /// </summary>
    public static void SkipTo(Action<float> run, float x)
    {
        for (var at = PlayerManager.Main!.VontelHero!.Movement.Position.X; at < x;)
        {
            at = MathF.Min(at + HorizontalLevelGenerator.RoomWidth / 2, x);
            var emptyUpTo = MathF.Min(at, x - HorizontalLevelGenerator.RoomWidth / 2);
            foreach (var unit in Scenes.FindAll<Unit>().Where(unit => unit.Faction != FactionType.Hero && unit.Position.X < emptyUpTo + 1))
                EngineObject.DestroyImmediate(unit.GameObject);
            TowerRun.PutAll(new(at, 0), Vector3.Left * 0.5f);
            CameraFloorMovement.Instance.Transform.SetX(at);
            run(0.06f);
        }
    }

    /// <summary>Moves the heroes to the middle of the next room of a certain kind. Returns the room.</summary>
    public static FloorHolder SkipTo(Action<float> run, string kind)
    {
        while (true)
        {
            var room = Level.Floors[^1];
            SkipTo(run, room.Transform.Position.X);
            if (room.FloorInfo!.Name == kind) return room;
        }
    }
}
