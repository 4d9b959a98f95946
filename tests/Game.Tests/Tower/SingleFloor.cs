namespace CornerOffice.Tests;

/// <summary>Starts the real tower with a chosen floor as the second from the bottom.</summary>
internal static class SingleFloor
{
    /// <summary>The names of the templates for floors below ground, without the lowest floor and the bosses' floors.</summary>
    public static IEnumerable<string> CellarTemplates => FloorTour.AllTemplates()
        .Where(static kind => kind.basementFloor && kind.roomType != RoomInfo.RoomType.Boss)
        .Select(static kind => FloorTour.TemplateOf(kind).Name)
        .Where(static template => !template.StartsWith("post-room", StringComparison.Ordinal))
        .Order();

    /// <summary>Begins a run with a floor of this template. The heroes stand on the floor below it.</summary>
    public static FloorHolder Build(Action<float> run, string template, int players = 1, params string[] expansions) =>
        BuildOver("lost-property", run, template, players, expansions);

    /// <summary>Begins a run with a floor of this template above another one. The heroes stand on the lower floor.</summary>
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

    /// <summary>Begins a run with a floor of this template. The heroes stand in front of its arrival elevator.</summary>
    public static FloorHolder Enter(Action<float> run, string template, int players = 1, params string[] expansions)
    {
        var floor = Build(run, template, players, expansions);
        TowerRun.SkipTo(floor);
        run(0.2f);
        return floor;
    }
}
