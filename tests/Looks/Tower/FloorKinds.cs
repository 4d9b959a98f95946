using CornerOffice.Tests;

namespace CornerOffice.Looks;

/// <summary>Every kind of floor in the running tower, with four heroes and a row of staff in its light.</summary>
internal sealed class FloorKinds : Look
{
    private static readonly string[] _staff = ["clerk", "intern", "analyst", "accountant", "manager"];

    public override (int width, int height) Size => (1280, 720);
    public override int Columns => 2;

    protected override void Play()
    {
        TowerRun.Begin(Run, players: 4);
        var shown = new HashSet<string>();
        for (var i = 0; i < TowerRun.Floors.Count; i++)
        {
            var floor = TowerRun.Floors[i];
            if (floor.LowestElevator != null) TowerRun.SkipTo(floor);
            if (shown.Add(floor.Name)) Show(floor);
            else Run(0.1f);
            foreach (var unit in TowerRun.StaffOn(floor)) EngineObject.Destroy(unit.GameObject);
        }
    }

    private void Show(FloorHolder floor)
    {
        foreach (var unit in TowerRun.StaffOn(floor).Where(unit => unit.Movement.SittingOnChair == null))
            EngineObject.Destroy(unit.GameObject);
        var row = new List<Unit>();
        for (var i = 0; i < 9; i++)
        {
            var place = new Vector3(-7.6f + 1.9f * i, floor.Bottom, 0);
            row.Add(i % 2 == 0 ? Hire(_staff[i / 2], place) : PlaceHero(i / 2, place));
        }
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        if (floor.FloorInfo.isVictoryFloor) RaiseSun();
        for (var step = 0; step < 14; step++)
        {
            foreach (var brain in Scenes.FindAll<EnemyAI>()) brain.Enabled = false;
            Run(0.1f);
        }
        PictureWithContrast(floor.Name, row.Contains);
    }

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
