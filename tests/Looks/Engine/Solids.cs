/*
 * Builds a studio with no game scene, fills it with one model of five parts, and pictures it
 * before and after the camera swings round it.
 */
namespace CornerOffice.Looks;

/// <summary>The solids that models are made of, in light and shadow.</summary>
internal sealed class Solids : Look
{
    protected override void Play()
    {
        var camera = SetUpStudio();

        var solids = new GameObject("Solids").AddComponent<Model>();
        solids.Parts =
        [
            new() { box = new(12, 0.2f, 8), at = new(0, -0.1f, 0) },
            new() { box = new(1, 1, 1), at = new(-3, 0.5f, 0), color = Color.Red },
            new() { cylinder = new(0.5f, 1.5f), at = new(-1, 0.75f, 0), color = Color.Green },
            new() { capsule = new(0.4f, 1.8f), at = new(1, 0.9f, 0), color = Color.Blue },
            new() { sphere = 0.6f, at = new(3, 0.6f, 0), glow = 2 },
        ];
        Picture("From the front");

        // The camera was aimed at a point on this vertical axis, so after the turn it still faces
        // the solids.
        camera.Transform.RotateAround(Vector3.Zero, Vector3.Up, 60);
        Run(0.5f);
        Picture("From the left");
    }
}
