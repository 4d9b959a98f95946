/*
 * Takes one hero through two floors of the same run, with two pictures on each. Arrive skips to a
 * floor, empties it and starts the change to its colours. On the first floor the hero walks until
 * the glass is gone; on the second it uses the cooler, and the setting for weak machines is ticked
 * just before the last picture.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows the lobby's glass door, the water cooler of the first office, and that office with the graphics of a slow machine.
/// </summary>
internal sealed class ThingsInTheWay : Look
{
    public override int Columns => 2;

    protected override void Play()
    {
        TowerRun.Begin(Run, prepare: progress => progress.SetExpansionPurchased(ExpansionData.WaterCoolers));
        var hands = TowerRun.Hero().GameObject.Lead();
        Arrive(TowerRun.Floors[2]);
        Picture("The door");
        hands.Way = 1;
        Stage.RunUntil(() => Scenes.FindFirst<GlassShatter>() == null, 2);
        Run(0.15f);
        Picture("is open");
        hands.Way = 0;

        Arrive(TowerRun.Floors[3]);
        TowerRun.Put(TowerRun.Hero(), new(-11.1f, TowerRun.Floors[3].Bottom, 0));
        TowerRun.Hero().Health.SetCurrentHealth(5);
        Run(0.4f);
        Picture("The cooler");
        hands.Use = true;
        Run(0.5f);
        hands.Use = false;
        ScriptableEnum.GetValue<PlayerSetting>("Weak").IsTicked = true;
        // The setting changes while the floor is already in use, so each light is told to check it
        // again before the picture.
        foreach (var light in Scenes.FindAll<DisableLightForBetterPerformance>()) light.CheckIfLightIsOn();
        Picture("A sip, on a weak machine");
    }

    private void Arrive(FloorHolder floor)
    {
        TowerRun.SkipTo(floor);
        TowerRun.Empty(floor);
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        Run(0.6f);
    }
}
