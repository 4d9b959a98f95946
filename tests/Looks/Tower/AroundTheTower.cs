/*
 * Takes the hero up a run and photographs the view at stops from the bottom to the top. Stand
 * prepares most stops: it puts the hero on the floor and lets the floor's colors come in. Floors
 * are built while the run climbs, so the stops must go upwards.
 */
namespace CornerOffice.Looks;

/// <summary>Shows what a wide game window sees beside the tower, from the earth at the bottom to the storm at the top.</summary>
internal sealed class AroundTheTower : Look
{
    public override (int width, int height) Size => (1260, 540);
    public override int Columns => 2;

    protected override void Play()
    {
        TowerRun.Begin(Run);
        Picture("Where a run begins");
        Stand(TowerRun.Floors[0], 11);
        Hands.Hold(Key.W);
        Run(0.45f);
        Picture("Up the ladder");
        Hands.Release(Key.W);
        Stand(TowerRun.Floors[2], -12);
        Picture("The street");
        Stand(TowerRun.Floors[3], 12);
        Picture("The city");

        var quality = Quality.Level;
        Quality.Level = Quality.PlainLevel;
        Stand(TowerRun.Floors[4], 0);
        Picture("Without a graphics card");
        Quality.Level = quality;

        // FloorInfos holds the whole plan, but Floors only what is built so far, so the floors
        // between are passed one by one. With 12 planned, i runs from 5 to 10.
        for (var i = 5; i < LevelGenerator.Instance.FloorInfos.Count - 1; i++)
        {
            TowerRun.SkipTo(TowerRun.Floors[i]);
            Run(0.1f);
        }
        Stand(TowerRun.Floors[^1], 12);
        Stage.RunUntil(() => Scenes.FindObject("Flash") != null, 10);
        Picture("The storm");
    }

    private void Stand(FloorHolder floor, float x)
    {
        if (floor.LowestElevator != null) TowerRun.SkipTo(floor);
        TowerRun.Put(TowerRun.Hero(), new(x, floor.Bottom, 0));
        TowerRun.Hero().Health.SetInvulnerable(20);
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        Run(1.2f);
    }
}
