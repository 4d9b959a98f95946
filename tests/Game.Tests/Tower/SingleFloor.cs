namespace CornerOffice.Tests;

/// <summary>Starts the real tower with one cellar floor second from the bottom, between two with both a ladder and elevators.</summary>
internal static class SingleFloor
{
    /// <summary>The templates of the floors below ground, but for the first one's and the bosses'.</summary>
    public static IEnumerable<string> CellarTemplates => FloorTour.AllTemplates()
        .Where(static kind => kind.basementFloor && kind.roomType != RoomInfo.RoomType.Boss)
        .Select(static kind => FloorTour.TemplateOf(kind).Name)
        .Where(static template => !template.StartsWith("post-room", StringComparison.Ordinal))
        .Order();

    /// <summary>The heroes stand on the floor below it.</summary>
    public static FloorHolder Build(Action<float> run, string template, int players = 1, params string[] expansions) =>
        BuildOver("lost-property", run, template, players, expansions);

    /// <summary>The same, with another floor below it.</summary>
    public static FloorHolder BuildOver(string below, Action<float> run, string template, int players = 1, params string[] expansions)
    {
        var recipe = Assets.Find<TowerUpgradeSettings>("Tower")!;
        var usual = (recipe.basementStartFloorInfo, recipe.basementFloorInfo, recipe.groundFloorInfo);
        recipe.basementStartFloorInfo = FloorTour.KindOf(below);
        recipe.basementFloorInfo = FloorTour.KindOf(template);
        recipe.groundFloorInfo = Assets.Find<FloorInfo>("Parking")!;
        try
        {
            TowerRun.Begin(run, players, Buy);
        }
        finally
        {
            (recipe.basementStartFloorInfo, recipe.basementFloorInfo, recipe.groundFloorInfo) = usual;
        }
        return TowerRun.Floors[1];

        void Buy(LevelSaveData save) => Array.ForEach(expansions, name => save.SetExpansionPurchased(Assets.Find<ExpansionData>(name)!));
    }

    /// <summary>The heroes stand before its arrival elevator.</summary>
    public static FloorHolder Enter(Action<float> run, string template, int players = 1, params string[] expansions)
    {
        var floor = Build(run, template, players, expansions);
        TowerRun.SkipTo(floor);
        run(0.2f);
        return floor;
    }
}
