namespace CornerOffice.Looks;

/// <summary>The facility's boss, through his three phases.</summary>
internal sealed class Facilitator : Look
{
    protected override void Play()
    {
        AnnexRun.Begin(Run);
        AnnexRun.MakeHeroSturdy();
        AnnexRun.Enter(Run, "Plenary A");
        Run(1);
        AnnexRun.Put(AnnexRun.Hero, 0, -1);
        Run(7);
        var boss = AnnexRun.Staff.Single();
        Picture("He drops in");
        Show(boss, "Stampede Top Down", 0.25f);
        AnnexRun.Hurt(boss, boss.Health.MaxHealth * 0.4f);
        Show(boss, "Take Off", 0.5f);
        Show(boss, "Capture That", 2.8f);
        Show(boss, "Park That", 1.2f);
        AnnexRun.Hurt(boss, boss.Health.CurrentHealth - boss.Health.MaxHealth * 0.3f);
        Show(boss, "Breakout Groups", 0.2f);
        Run(5);
        Picture("The white-out");
        // The boss is high above the room until his helpers are beaten.
        while (boss.Position.Y > 100)
        {
            foreach (var unit in AnnexRun.Staff.Where(unit => unit != boss)) AnnexRun.Hurt(unit, 100);
            Run(0.5f);
        }
        Picture("Back");
        Run(3);
        AnnexRun.Hurt(boss, 1000);
        Run(2.4f);
        Picture("His end");
        Run(2);
        Picture("The feedback form");
    }

    /// <summary>Shows a move of the boss. If he does not use it within 6 seconds, he is made to.</summary>
    private void Show(Unit boss, string name, float seconds)
    {
        var state = Assets.Find<CharacterMovementState>(name)!;
        for (var waited = 0f; waited < 6 && !boss.Movement.IsCurrentlyPlaying(state); waited += 0.05f) Run(0.05f);
        var isImposed = !boss.Movement.IsCurrentlyPlaying(state) && boss.Movement.PlayMovementState(state, forceInterrupt: true);
        Run(seconds);
        Picture(isImposed ? $"{name}, forced" : name);
    }
}
