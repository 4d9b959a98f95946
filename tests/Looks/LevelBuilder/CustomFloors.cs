namespace CornerOffice.Looks;

/// <summary>Shows every kind of floor of a custom game. The only staff are a wave that comes in through the windows.</summary>
internal sealed class CustomFloors : Look
{
    public override int Columns => 3;
    public override (int width, int height) Size => (800, 450);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.2f);
        // The first type is the roof, which the plan always has.
        var game = Founder.Plan(CustomFloorData.AllFloorTypes[1..]);
        game.showExtraLowClouds = true;
        foreach (var floor in game.floors) floor.waves = [new("BasicEnemy", 2, SpawnLocationType.AllWindows)];
        Founder.Begin(Stage, game);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        foreach (var (i, plan) in game.floors.Index())
        {
            var floor = TowerRun.Floors[i + 1];
            TowerRun.SkipTo(floor);
            CustomGameManager.Instance.OnNextFloorEntered();
            Run(3.9f);
            Picture($"{plan.floorType}");
            floor.CustomGameFloor!.Enabled = false;
            TowerRun.Empty(floor);
        }
    }
}
