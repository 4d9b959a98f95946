namespace CornerOffice.Looks;

/// <summary>Shows four players in the arena on the roof of the car park, from the countdown to the result.</summary>
internal sealed class Arena : SideModeLook
{
    protected override void Play()
    {
        Enter("arena", players: 4);
        Picture("The countdown");
        Run(2);
        TowerRun.Put(TowerRun.Hero(1), new(4.6f, 15.6f, 0));
        Hold(Key.D, 0.3f);
        Press(Key.F);
        Run(0.1f);
        Picture("The fight");
        TowerRun.Put(TowerRun.Hero(2), new(-9, 13.5f, 0));
        Run(0.3f);
        Picture("Over the edge");
        TowerRun.Fell(TowerRun.Hero(0).Unit);
        TowerRun.Fell(TowerRun.Hero(3).Unit);
        Run(6);
        Picture("The result");
    }
}
