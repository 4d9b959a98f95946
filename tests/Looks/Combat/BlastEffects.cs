namespace CornerOffice.Looks;

/// <summary>Shows the fireball of a bomb on the left, and the dust of a punch into the floor on the right.</summary>
internal sealed class BlastEffects : Look
{
    protected override void Play()
    {
        EnterOffice();
        LookFrom(new(2, 2, -11));
        EngineObject.Instantiate(Assets.Find<GameObject>("blast-flash")!, new(-1, 1, 0), Quaternion.Identity);
        EngineObject.Instantiate(Assets.Find<GameObject>("floor-blast")!, new(4, 0.3f, 0), Quaternion.Identity)
            .RequireComponent<Explosion>().Setup(PlayerManager.Main!.VontelHero!.Movement);
        foreach (var moment in (float[])[0.05f, 0.06f, 0.1f, 0.2f])
        {
            Run(moment);
            Picture($"{moment} later");
        }
    }
}
