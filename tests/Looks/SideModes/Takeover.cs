namespace CornerOffice.Looks;

/// <summary>
/// Shows the takeover. The hero sits on a chair to open the shop, and buys two waves of fighters. Then the rivals' first wave arrives.
/// </summary>
internal sealed class Takeover : SideModeLook
{
    protected override void Play()
    {
        Enter("takeover", players: 1);
        TowerRun.Put(TowerRun.Hero(), new(-9, 1, 0));
        Run(0.6f);
        Picture("At the chair");
        Press(Key.E);
        Run(1);
        Press(Key.J);
        Press(Key.A);
        Press(Key.J);
        Run(1.2f);
        Picture("Two waves hired");
        Press(Key.E);
        Run(6.4f);
        TowerRun.Put(TowerRun.Hero(), new(-1, 1, 0));
        Run(2.2f);
        Picture("The rivals' first wave");
        TowerRun.Put(TowerRun.Hero(), new(8, 1, 0));
        Run(3);
        Picture("Their side");
    }
}
