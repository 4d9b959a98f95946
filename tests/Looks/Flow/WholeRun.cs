namespace CornerOffice.Looks;

/// <summary>A whole run of two players: they begin, and fall.</summary>
internal sealed class WholeRun : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(1);
        Hands.Tap(Hands.Attach(), GamepadControl.South);
        Run(0.1f);
        Hands.Tap(Key.Space);
        Run(3);
        Picture("The level opens");
        Run(2.5f);
        Picture("Two heroes at work");
        Fell();
        Run(0.4f);
        Picture("Both fall");
        Run(3.4f);
        Picture("The last picture closes on a hero");
        Run(3);
        Picture("Back at the title");
    }

    private static void Fell()
    {
        foreach (var hero in PlayerManager.GetAllPlayerHeros().ToArray())
        {
            hero.Unit.Health.SetInvulnerable(0);
            hero.Unit.Health.TakeDamage(new(null, hero.Unit.Health.CurrentHealth, DamageType.Melee, hero.Unit.Position, new(4, 4, 0), null));
        }
    }
}
