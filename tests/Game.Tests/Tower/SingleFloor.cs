namespace CornerOffice.Tests;

/// <summary>Starts the real tower with one floor of choice second from the bottom, between two that can be entered either way.</summary>
internal static class SingleFloor
{
    public static FloorHolder Floor => TowerRun.Floors[1];

    /// <summary>Every template that wins and expansions put below ground, bosses apart, with its kind.</summary>
    public static IEnumerable<(FloorInfo Kind, FloorHolder Template)> InCellar() =>
        from kind in Assets.All<FloorInfo>().OrderBy(static kind => kind.Name)
        where kind.basementFloor && kind.roomType != RoomInfo.RoomType.Boss && kind.Name != "Post Room"
        from template in kind.floorHolderPrefabOptions[^1].floorHolders
        select (kind, template);

    /// <summary>The heroes stand on the floor below it.</summary>
    public static FloorHolder Build(Action<float> run, string template, int players = 1, params string[] expansions)
    {
        var (kind, holder) = InCellar().Single(floor => floor.Template.Name == template);
        var recipe = Assets.Find<TowerUpgradeSettings>("Tower")!;
        var usual = (recipe.basementStartFloorInfo, recipe.basementFloorInfo, recipe.groundFloorInfo, kind.floorHolderPrefabOptions);
        recipe.basementStartFloorInfo = recipe.groundFloorInfo = Assets.Find<FloorInfo>("Lost Property")!;
        recipe.basementFloorInfo = kind;
        kind.floorHolderPrefabOptions = [new() { floorHolders = [holder] }];
        try
        {
            TowerRun.Begin(run, players, Buy);
        }
        finally
        {
            (recipe.basementStartFloorInfo, recipe.basementFloorInfo, recipe.groundFloorInfo, kind.floorHolderPrefabOptions) = usual;
        }
        return Floor;

        void Buy(LevelSaveData save) => Array.ForEach(expansions, name => save.SetExpansionPurchased(Assets.Find<ExpansionData>(name)!));
    }

    /// <summary>The heroes stand before its arrival elevator.</summary>
    public static FloorHolder Enter(Action<float> run, string template, int players = 1, params string[] expansions)
    {
        TowerRun.SkipTo(Build(run, template, players, expansions));
        run(0.2f);
        return Floor;
    }
}
