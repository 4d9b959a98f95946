/*
 * Arranges five effects in front of a fixed camera and times them so that all are visible in one
 * picture, with a second picture to show what fades. Smoke needs a head start and a trail needs
 * movement, so the smoke runs first and the blade is then swung frame by frame.
 */
namespace CornerOffice.Looks;

/// <summary>Shows bright effects: sparks, smoke, the trail of a blade, a laser and a line to aim along.</summary>
internal sealed class Effects : Look
{
    protected override void Play()
    {
        Scenes.Load("first-floor");
        Camera.Main!.Transform.Position = new(0, 1.8f, -7);
        var sparks = At<ParticleSystem>("spark-burst", new(-1.6f, 1.2f, 0));
        var smoke = At<ParticleSystem>("smoke", new(1.7f, 0.3f, 0));
        var blade = new GameObject("Blade").AddComponent<TrailRenderer>();
        blade.StartWidth = 0.25f;
        blade.StartColor = new(0.8f, 1.8f, 2.4f);
        // An alpha of 0 lets the trail fade out towards its old end.
        blade.EndColor = new(0.1f, 0.4f, 1, 0);
        blade.Glows = true;
        var laser = new GameObject("Laser").AddComponent<LineRenderer>();
        laser.StartWidth = laser.EndWidth = 0.05f;
        laser.StartColor = laser.EndColor = new(2.4f, 0.3f, 0.3f);
        laser.Glows = true;
        laser.SetPositions([new(-3, 2.6f, 0), new(3, 2.2f, 0)]);
        var aim = new GameObject("Aim").AddComponent<LineRenderer>();
        aim.StartWidth = aim.EndWidth = 0.08f;
        aim.EndColor = Color.White.WithAlpha(0);
        // Repeats the dashes 16 times along the line, which would otherwise show the texture once,
        // stretched.
        aim.SharedMaterial = new() { texture = Assets.Find<Texture>("Dashes"), TextureScale = new(16, 1) };
        aim.SetPositions([new(-3, 2.3f, 0), new(3, 1.9f, 0)]);

        smoke.Play();
        Run(1.5f);
        // Twelve steps, from 160 to -5 degrees, take 0.2 seconds.
        for (var angle = 160f; angle > -20; angle -= 15)
        {
            // The angle must hit 70 exactly, as it does after six steps of 15 from 160. With
            // another start or step, the sparks might never play.
            if (angle == 70) sparks.Play();
            // The blade follows an ellipse around (0, 1.2), over the top from left to right.
            blade.Transform.Position = new(MathF.Cos(angle * Mathf.DegToRad) * 0.9f, 1.2f + MathF.Sin(angle * Mathf.DegToRad) * 0.8f, 0);
            Run(1 / 60f);
        }
        Picture("Sparks, a blade's trail, smoke, a laser and a line to aim along");
        Run(0.4f);
        Picture("A moment later");
    }

    private static T At<T>(string template, Vector3 position) where T : Component
    {
        var effect = EngineObject.Instantiate(Assets.Find<GameObject>(template)!);
        effect.Transform.Position = position;
        return effect.RequireComponent<T>();
    }
}
