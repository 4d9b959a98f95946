namespace CornerOffice.Looks;

/// <summary>Shows the receptionist, who greets the hero, and leaves before the fight.</summary>
internal sealed class Reception : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run);
        TowerRun.SkipTo(TowerRun.Floors[2]);
        TowerRun.Put(TowerRun.Hero(), new(-10, 0));
        var start = Time.Now;
        foreach (var moment in (float[])[1.3f, 2.6f, 3.4f, 3.9f, 4.15f, 4.35f])
        {
            Run(start + moment - Time.Now);
            Picture($"{moment} s");
        }
    }
}
