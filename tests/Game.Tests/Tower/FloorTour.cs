namespace CornerOffice.Tests;

/// <summary>Takes the heroes of a running tower to any floor, whatever the recipe would have built.</summary>
internal static class FloorTour
{
    /// <summary>Returns one kind of floor for each template that isn't a room of the warehouse. Each kind has only that template.</summary>
    public static List<FloorInfo> AllTemplates() => [.. Assets.All<FloorInfo>().Except(WarehouseRun.RoomKinds)
        .SelectMany(kind => kind.floorHolderPrefabOptions.SelectMany(option => option.floorHolders).Select(template => (kind, template)))
        .DistinctBy(found => found.template.Name)
        .Select(found => Restrict(found.kind, found.template))];

    public static FloorInfo KindOf(string template) => AllTemplates().Single(kind => TemplateOf(kind).Name == template);
    public static FloorHolder TemplateOf(FloorInfo kind) => kind.floorHolderPrefabOptions[0].floorHolders[0];

    /// <summary>Replaces all floors that are not built yet. Returns the index of the first new one.</summary>
    public static int Plan(IEnumerable<FloorInfo> kinds)
    {
        var list = (List<FloorInfo>)LevelGenerator.Instance.FloorInfos;
        var built = TowerRun.Floors.Count;
        list.RemoveRange(built, list.Count - built);
        list.AddRange(kinds);
        return built;
    }

    /// <summary>Begins a run, and puts the heroes on a floor with this template. A waiting room is above it.</summary>
    public static FloorHolder Begin(Action<float> run, string template, int players = 1, params string[] expansions)
    {
        TowerRun.Begin(run, players, progress =>
        {
            foreach (var name in expansions) progress.SetExpansionPurchased(Assets.Find<ExpansionData>(name)!);
        });
        return GoTo(run, Plan([KindOf(template), KindOf("waiting-room")]));
    }

    /// <summary>Takes the heroes to a floor, and removes the staff from all floors below it.</summary>
    public static FloorHolder GoTo(Action<float> run, int index)
    {
        while (TowerRun.Floors.Count <= index) Enter(run, TowerRun.Floors[^1], isEmptied: true);
        foreach (var below in TowerRun.Floors.Take(index).Where(below => below.GameObject.ActiveSelf)) TowerRun.Empty(below);
        Enter(run, TowerRun.Floors[index], isEmptied: false);
        return TowerRun.Floors[index];
    }

    private static void Enter(Action<float> run, FloorHolder floor, bool isEmptied)
    {
        CameraFloorMovement.Instance.SetLockX(0, isLocked: false);
        if (isEmptied) TowerRun.Empty(floor);
        if (floor.LowestElevator != null) TowerRun.SkipTo(floor);
        else TowerRun.Put(TowerRun.Hero(), Vector3.Up * floor.Bottom);
        run(0.1f);
    }

    private static FloorInfo Restrict(FloorInfo kind, FloorHolder template)
    {
        var copy = EngineObject.Instantiate(kind);
        copy.floorHolderPrefabOptions = [new() { floorHolders = [template] }];
        return copy;
    }
}
