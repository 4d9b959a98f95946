namespace CornerOffice.Looks;

/// <summary>The laboratory's three floors, and its way out.</summary>
internal sealed class Laboratory : SideModeLook
{
    protected override void Play()
    {
        Enter("lab", players: 1);
        Hold(Key.D, 0.5f);
        Hands.Hold(Key.K);
        Run(0.5f);
        Picture("A gadget, and a door for staff");
        Hands.Release(Key.K);
        Visit(floor: 1, x: 0, "The specimen store");
        Visit(floor: 2, x: -2, "The clean room");
        TowerRun.Empty(TowerRun.Floors[2]);
        TowerRun.Put(TowerRun.Hero(), new(11, 9, 0));
        Run(1.5f);
        Picture("The way out");
    }

    private void Visit(int floor, float x, string caption)
    {
        TowerRun.Empty(TowerRun.Floors[floor - 1]);
        TowerRun.Hero().Health.SetInvulnerable(5);
        TowerRun.Put(TowerRun.Hero(), new(x, TowerRun.Floors[floor].Bottom + 1, 0));
        Run(2.2f);
        Picture(caption);
    }
}
