namespace CornerOffice.Bench;

/// <summary>Sets up the real tower, with the hero halfway up, where most floors are loaded.</summary>
internal static class BusyTower
{
    private const int MiddleFloor = 5;
    private const float Endless = 100000;

    private static readonly string[] _kinds = ["clerk", "intern", "analyst", "accountant", "manager"];

    public static FloorHolder Enter(Stage stage, int floorIndex = MiddleFloor)
    {
        TowerRun.Begin(stage.Run);
        PlayerManager.Instance.MakePlayersInvulnerable(true);

        // Hits and promotions must not slow time down, or a frame would hold fewer physics steps.
        TimeManager.Instance.Enabled = false;
        // The game would pause, because no key is pressed.
        PauseMenu.Instance.Enabled = false;
        if (ExperienceUI.HasInstance) EngineObject.Destroy(ExperienceUI.Instance);
        foreach (var floor in TowerRun.Floors) TowerRun.CancelWaves(floor, keep: 0);
        GoTo(stage, floorIndex);
        stage.Run(3);
        return TowerRun.Floors[floorIndex];
    }

    public static void GoTo(Stage stage, int floorIndex)
    {
        TowerRun.SkipTo(TowerRun.Floors[floorIndex]);
        stage.Frame();
    }

    /// <summary>Starts a fight between staff of two sides, who never die.</summary>
    public static List<Unit> StartFight(Stage stage, FloorHolder floor, int fighters)
    {
        var units = Enumerable.Range(0, fighters).Select(i => Spawn(floor, i, fighters)).ToList();
        stage.Frame();
        foreach (var unit in units.Where((_, i) => i % 2 == 1)) unit.AssignNewFaction(FactionType.Neutral, Endless);
        stage.Run(4);
        if (units.Count(unit => unit.Health.CurrentHealth < Endless) < fighters / 4) throw new InvalidOperationException("Nobody fights");
        if (Time.Scale != 1) throw new InvalidOperationException($"Time runs at {Time.Scale}");
        return units;
    }

    /// <summary>Creates one fighter. If a storey is full, the next ones start on the next storey.</summary>
    private static Unit Spawn(FloorHolder floor, int index, int fighters)
    {
        var perStorey = Math.Max(25, fighters / floor.Storeys);
        var place = new Vector3(-13 + 26f * (index % perStorey) / perStorey, floor.Bottom + index / perStorey * FloorHolder.StoreyHeight);
        var unit = EngineObject.Instantiate(Assets.Find<Unit>(_kinds[index % _kinds.Length])!, place, Quaternion.Euler(0, 90, 0));
        EngineObject.Destroy(unit.GetComponent<FreezeCharacterOffScreen>());
        unit.Health.SetMaxHealth(Endless);
        unit.Health.Reset();
        return unit;
    }
}
