namespace CornerOffice.Looks;

/// <summary>
/// Every floor below ground, with its staff and a hero in the middle. The lowest floor and the bosses' floors are left out.
/// </summary>
internal sealed class CellarFloors : Look
{
    public override (int width, int height) Size => (1280, 720);
    public override int Columns => 3;
    public override int Takes => SingleFloor.CellarTemplates.Count();

    protected override void Play()
    {
        var floor = SingleFloor.Enter(Run, SingleFloor.CellarTemplates.ElementAt(Take));
        TowerRun.Put(TowerRun.Hero(), new(0.7f, floor.Bottom + 1.5f));
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        for (var step = 0; step < 14; step++)
        {
            foreach (var brain in Scenes.FindAll<EnemyAI>()) brain.Enabled = false;
            Run(0.1f);
        }
        PictureWithContrast(floor.Name, unit => floor.FloorNumber == unit.Floor);
    }
}
