/*
 * Lets the hero hit one worker and takes the second picture in the very frame in which the
 * worker's health changes. Four more follow 0.1, 0.2, 0.4 and 0.9 seconds after it.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a single blow and its effect, in six pictures.</summary>
internal sealed class OneHit : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        EnterOffice();
        var hero = PlayerManager.Main!.VontelHero!.Unit;
        var worker = SendWorker(hero.Position.X + 0.95f);
        Run(0.5f);
        LookFrom(new(hero.Position.X + 1.2f, 1.3f, -6.5f));
        Picture("On guard");

        var health = worker.Health.CurrentHealth;
        Hands.Hold(Key.J);
        // Gives up after 60 frames, or one second, so a blow that misses doesn't hang the look.
        for (var i = 0; i < 60 && worker.Health.CurrentHealth == health; i++) Run(1 / 60f);
        Hands.Release(Key.J);
        Picture($"Time stands still, and the worker has {worker.Health.CurrentHealth} of {health} health left");
        foreach (var moment in (float[])[0.1f, 0.1f, 0.2f, 0.5f])
        {
            Run(moment);
            Picture($"{moment} later");
        }
    }
}
