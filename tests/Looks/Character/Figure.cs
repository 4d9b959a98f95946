/*
 * Drives the hero of the first-floor scene with real key presses, then shoves and topples it by
 * direct calls. The pictures depend on the running times between them.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a figure that runs, turns, punches, is pushed over and gets up.</summary>
internal sealed class Figure : Look
{
    protected override void Play()
    {
        Scenes.Load("first-floor");
        Run(1);
        Picture("Stands");
        Hands.Hold(Key.Right);
        Run(0.45f);
        Picture("Runs");
        Run(0.09f);
        Picture("and runs");
        // Released before Left is held, so that the two keys are never down together.
        Hands.Release(Key.Right);
        Hands.Hold(Key.Left);
        Run(0.1f);
        Picture("Turns");
        Run(0.3f);
        Hands.Release(Key.Left);
        Run(0.8f);
        Hold(Key.J, 0.03f);
        Run(0.08f);
        Picture("Punches");
        Run(0.6f);
        Hero.CharacterPhysics.AddForce(new(5, 0, 0), ForceMode.VelocityChange);
        Run(0.12f);
        Picture("Shoved");
        Run(0.8f);
        // The stun lasts 1.5 s: "Lies" comes about when it ends, "Gets up" 0.4 s later.
        Hero.SetStunTime(1.5f);
        Hero.TumbleOutOfAir();
        Run(0.3f);
        Picture("Falls");
        Run(1.2f);
        Picture("Lies");
        Run(0.4f);
        Picture("Gets up");
    }

    private static CharacterMovement Hero => PlayerManager.Main!.VontelHero!.Movement;
}
