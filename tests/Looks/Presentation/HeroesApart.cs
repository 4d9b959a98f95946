/*
 * Places heroes at growing distances or in far corners, waits for the camera to settle and takes a
 * picture. Take picks the tower, the warehouse or one of three rooms, and the three methods for
 * them share Put. Heroes are made invulnerable, so that none is lost while the camera moves.
 */
namespace CornerOffice.Looks;

/// <summary>Shows heroes far apart in every kind of level, where the camera must keep all of them on the screen.</summary>
internal sealed class HeroesApart : Look
{
    /// <summary>
    /// Has to match the branches in Play, where the last one takes whatever number is left.
    /// </summary>
    public override int Takes => 5;

    protected override void Play()
    {
        if (Take == 0) InTower();
        else if (Take == 1) InWarehouse();
        else if (Take == 2) InRoom("town", new(-30, 0, -2), new(26, 0, -3));
        else if (Take == 3) InRoom("yard", new(-10.8f, 0, 5), new(10.8f, 0, -6));
        else InRoom("gym", new(-10.8f, 0, 4), new(10.8f, 0, -6));
    }

    private void InTower()
    {
        TowerRun.Begin(Run, players: 2);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var floor = TowerRun.Floors[2];
        TowerRun.SkipTo(floor);
        TowerRun.Empty(floor);
        foreach (var gap in new[] { 2, 4 })
        {
            // A storey is 4 high, so the second hero is put at a height of 8 and then 16.
            Put(new(-6, 0, 0), new(6, gap * 4, 0));
            // Holds the second hero in the air, where there may be no floor to stand on.
            TowerRun.Hero(1).CharacterPhysics.FreezeBodies();
            Run(4);
            Picture($"{gap} storeys apart");
        }
    }

    private void InWarehouse()
    {
        WarehouseRun.Begin(Run, players: 4);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        WarehouseRun.SkipTo(Run, 60);
        foreach (var step in new[] { 8, 14 })
        {
            // Four heroes stand one step apart, so a step of 8 puts them at 60, 52, 44 and 36,
            // which is 24 from first to last. A step of 14 gives 42.
            Put(new(60, 0, 0), new(60 - step, 0, 0), new(60 - step * 2, 0, 0), new(60 - step * 3, 0, 0));
            Run(3);
            Picture($"{step * 3} apart");
        }
    }

    private void InRoom(string scene, params Vector3[] places)
    {
        Scenes.Load("persistent");
        Run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        SceneController.LoadScene(scene);
        Run(2.5f);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Put(places);
        Run(3);
        Picture(scene);
    }

    /// <summary>
    /// The place at index i goes to the hero of player i, so there must be at least as many heroes
    /// as places.
    /// </summary>
    private static void Put(params Vector3[] places)
    {
        for (var i = 0; i < places.Length; i++) TowerRun.Put(TowerRun.Hero(i), places[i]);
    }
}
