/*
 * Moves four heroes about one floor and pictures how the camera frames them. Place sets their
 * positions by index, and the game then runs for a while so that the camera can follow. The scenes
 * share one run, so each starts with the heroes, staff and view that the last one left.
 */
namespace CornerOffice.Looks;

/// <summary>Shows four heroes together and far apart, a wave that comes out of the elevator, and all four in one cabin.</summary>
internal sealed class TowerCamera : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run, players: 4);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var floor = TowerRun.Floors[2];
        TowerRun.SkipTo(floor);
        TowerRun.Empty(floor);
        Run(2);
        Picture("Together");
        Place(-14, -5, 3, 8);
        EnemySpawner.Instance.SpawnBonusWave(floor, count: 4, extraDelay: 1);
        Run(2.8f);
        Picture("Far apart, and a wave steps out");
        Place(7, 6, 5, 8);
        Run(1);
        Picture("The picture closes in again");
        TowerRun.Empty(floor);
        Place(12.1f, 12.7f, 13.3f, 13.9f);
        Run(4);
        Picture("All at the elevator");
        // Added only after all four heroes stand between 12.1 and 13.9. The last two pictures
        // follow 0.7 and 1.9 s later.
        TowerRun.Hero().GameObject.AddComponent<Climber>();
        Run(0.7f);
        Picture("In the cabin");
        Run(1.2f);
        Picture("Arriving");
    }

    private static void Place(params float[] xs)
    {
        for (var i = 0; i < xs.Length; i++) TowerRun.Put(TowerRun.Hero(i), new(xs[i], 0, 0));
    }
}
