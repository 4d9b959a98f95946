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
        for (var player = 0; player < 4; player++) TowerRun.Put(TowerRun.Hero(player), new(-5.6f + 1.9f * player, floor.Bottom, 0));
        for (var i = 0; i < _staff.Length; i++)
            EngineObject.Instantiate(Assets.Find<GameObject>(_staff[i])!, new(1.5f + 1.4f * i, floor.Bottom, 0), Quaternion.Euler(0, -90, 0));
        for (var step = 0; step < 32; step++)
        {
            foreach (var brain in Scenes.FindAll<EnemyAI>()) brain.Enabled = false;
            Run(0.1f);
        }
        Picture(floor.Name);
    }
}
