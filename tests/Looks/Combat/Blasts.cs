/*
 * Sets off one explosion at x = 2, between four workers, and follows it in six pictures.
 */
namespace CornerOffice.Looks;

/// <summary>Shows an explosion among the staff.</summary>
internal sealed class Blasts : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        EnterOffice();
        foreach (var x in (float[])[0.5f, 1.4f, 2.6f, 3.5f]) SendWorker(x);
        Run(0.5f);
        LookFrom(new(2, 2, -9));

        EngineObject.Instantiate(Assets.Find<GameObject>("explosion")!, new(2, 0.6f, 0), Quaternion.Identity)
            .RequireComponent<Explosion>().Setup(PlayerManager.Main!.VontelHero!.Movement);
        // Each step starts from the previous picture, so the pictures come 0.02, 0.08, 0.2, 0.4,
        // 0.8 and 1.8 seconds after the blast.
        foreach (var moment in (float[])[0.02f, 0.06f, 0.12f, 0.2f, 0.4f, 1])
        {
            Run(moment);
            Picture($"{moment} later");
        }
    }
}
