namespace CornerOffice.Looks;

/// <summary>
/// Shows the laboratory: a thrown mug lures a technician, for whom the first door opens. Then come the three floors, the boss, and the
/// page with the findings.
/// </summary>
internal sealed class Laboratory : SideModeLook
{
    protected override void Play()
    {
        Enter("lab", players: 1);
        Hold(Key.K, 0.4f);
        Run(1.6f);
        Picture("A mug at the first door");
        Run(2.2f);
        Picture("A technician comes for it");
        if (IsQuick) return;

        TowerRun.Put(TowerRun.Hero(), new(7.5f, 0, 0));
        Run(0.8f);
        Picture("The way up waits for the last of the staff");
        Visit(floor: 1, x: 9);
        Hold(Key.A, 0.1f);
        Hold(Key.K, 0.4f);
        Run(4);
        Picture("The specimen store");
        Visit(floor: 2, x: -13.4f);
        Press(Key.D);
        Press(Key.Q);
        Press(Key.Q);
        Hands.Hold(Key.K);
        Run(0.5f);
        Hold(Key.S, 0.9f);
        Hands.Release(Key.K);
        Run(0.2f);
        Hold(Key.W, 0.7f);
        Run(1.1f);
        Picture("The clean room: a flask is lifted");
        Press(Key.K);
        Run(1.65f);
        Picture("And dropped");
        Visit(floor: 3, x: 8);
        Picture("The last tank opens");
        TowerRun.Fell(TowerRun.StaffOn(TowerRun.Floors[2])[0]);
        Run(2.5f);
        Picture("The way out");
        TowerRun.Put(TowerRun.Hero(), new(14, 8, 0));
        Run(2.5f);
        Picture("The findings");
    }

    /// <summary>
    /// Puts the hero on a floor, counted from 0, and removes the staff of the floor below it. There is no floor 3: that number shows the
    /// top floor, 2, without its staff.
    /// </summary>
    private void Visit(int floor, float x)
    {
        TowerRun.Empty(TowerRun.Floors[floor - 1]);
        TowerRun.Hero().Health.SetInvulnerable(20);
        TowerRun.Put(TowerRun.Hero(), new(x, TowerRun.Floors[Math.Min(floor, 2)].Bottom, 0));
        Run(1.4f);
    }
}
