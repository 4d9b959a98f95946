namespace CornerOffice.Looks;

/// <summary>
/// Shows every template of every kind of floor in one running tower. Four heroes and a row of staff stand in the light of each floor. A
/// floor that is named on the command line is first shown with its own staff.
/// </summary>
internal sealed class FloorKinds : Look
{
    /// <summary>A quick look shows only one in this many floors.</summary>
    private const int KindsPerQuickOne = 8;

    private static readonly string[] _staff = ["clerk", "intern", "analyst", "accountant", "manager"];

    public override (int width, int height) Size => (640, 360);
    public override int Columns => 6;

    protected override void Play()
    {
        TowerRun.Begin(Run, players: 4);
        HideUI.Instance.SetMainHudHidden(shouldHide: true);
        var built = TowerRun.Floors.Select(floor => floor.Name).ToHashSet();
        var others = FloorTour.AllTemplates().Where(kind => !built.Contains(FloorTour.TemplateOf(kind).Name))
            .Where(kind => IsAskedFor(FloorTour.TemplateOf(kind).Name))
            .Where((_, index) => !IsQuick || index % KindsPerQuickOne == 0)
            .OrderBy(kind => kind.isVictoryFloor).ThenBy(kind => kind.roomType == RoomInfo.RoomType.Rooftop).ToList();

        // A floor that is left only by ladder cannot be directly above the floors that already exist, so a waiting room comes between
        // them.
        others.Insert(0, FloorTour.KindOf("waiting-room"));

        // The floors at the top have no elevator up that could be linked to the next floor. This look uses no elevators, so they are
        // switched off on all floors. The signs still show the way up.
        EngineObject.Destroy(ElevatorController.Instance);
        foreach (var kind in others) kind.hasEntranceElevator = kind.hasExitElevator = false;
        FloorTour.Plan(others);
        var shown = new HashSet<string>();
        for (var i = 0; i < LevelGenerator.Instance.FloorInfos.Count; i++)
        {
            var isBuilt = i < TowerRun.Floors.Count;
            if (!IsAskedFor(isBuilt ? TowerRun.Floors[i].Name : FloorTour.TemplateOf(LevelGenerator.Instance.FloorInfos[i]).Name)) continue;
            if (LevelGenerator.Instance.FloorInfos[i].roomType == RoomInfo.RoomType.Rooftop) CoverFloor(TowerRun.Floors[i - 1]);
            var floor = FloorTour.GoTo(Run, i);
            if (shown.Add(floor.Name)) Show(floor);
        }
    }

    private bool IsAskedFor(string template) => Only is null || Only.Contains(template);

    private void Show(FloorHolder floor)
    {
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        if (Only != null) ShowOwnStaff(floor);
        foreach (var unit in TowerRun.StaffOn(floor).Where(unit => unit.Movement.SittingOnChair == null))
            EngineObject.Destroy(unit.GameObject);
        var row = new List<Unit>();
        for (var i = 0; i < 9; i++)
        {
            var place = FootingAt(new(-7.6f + 1.9f * i, floor.Bottom, 0));
            row.Add(i % 2 == 0 ? Hire(_staff[i / 2], place) : PlaceHero(i / 2, place));
        }
        if (floor.FloorInfo.isVictoryFloor) RaiseSun();
        foreach (var sign in floor.GetComponentsInChildren<WayUpSign>()) sign.Show(WayUp.Free);
        Settle(lowestBoss: floor.Bottom + floor.height);
        PictureWithContrast(floor.Name, row.Contains);
    }

    /// <summary>Shows a floor with its own staff. Two heroes stand at each end, so that the camera shows everybody between them.</summary>
    private void ShowOwnStaff(FloorHolder floor)
    {
        float[] places = [-8, -7, 7, 8];
        for (var player = 0; player < places.Length; player++) PlaceHero(player, FootingAt(new(places[player], floor.Bottom, 0)));
        Settle(lowestBoss: floor.Bottom);
        Picture($"{floor.Name} and its own staff");
    }

    /// <summary>Waits until the colors of the floor have appeared, and keeps everybody from fighting meanwhile.</summary>
    private void Settle(float lowestBoss)
    {
        for (var step = 0; step < 14; step++)
        {
            foreach (var brain in Scenes.FindAll<EnemyAI>()) brain.Enabled = false;
            RemoveBossesBelow(lowestBoss);
            Run(0.1f);
        }
    }

    /// <summary>Removes the bosses below a height. The roof's boss falls into the floor below it.</summary>
    private static void RemoveBossesBelow(float height)
    {
        foreach (var boss in Scenes.FindAll<Unit>().Where(unit => unit.Health.IsBoss && unit.Position.Y < height))
            EngineObject.Destroy(boss.GameObject);
    }

    /// <summary>Puts a ceiling on a floor that has none, such as the corner office, so that a roof can stand on it.</summary>
    private static void CoverFloor(FloorHolder floor)
    {
        var top = floor.Bottom + floor.Storeys * FloorHolder.StoreyHeight;
        EngineObject.Instantiate(Assets.Find<GameObject>("ceiling")!, new(0, top - 0.2f, 1), Quaternion.Identity);
    }

    /// <summary>Returns the position on top of a slope or a table, if there is one at this place.</summary>
    private static Vector3 FootingAt(Vector3 place) =>
        Physics.Raycast(place + Vector3.Up * 1.9f, Vector3.Down, out var ground, 2, LayerMasks.Footing) ? ground.Point : place;

    private static void RaiseSun()
    {
        SunLightOnTopOfBuilding.Instance.UpdateHeight();
        SunLightOnTopOfBuilding.Instance.ReachedTopOfBuilding();
    }

    private static Unit Hire(string template, Vector3 place) =>
        EngineObject.Instantiate(Assets.Find<Unit>(template)!, place, Quaternion.Euler(0, -90, 0));

    private static Unit PlaceHero(int player, Vector3 place)
    {
        var hero = TowerRun.Hero(player);
        TowerRun.Put(hero, place);
        hero.Health.SetMaxHealth(10);
        hero.Health.ReceiveHealing(10, showDamageNumber: false);
        return hero.Unit;
    }
}
