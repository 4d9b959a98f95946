/*
 * Builds renderers with Add, sets their data and compares materials, bounds, trail points and
 * particle counts with values worked out by hand. Game time moves on when a test calls Frame or
 * Run on the stage, so the trail and particle checks depend on the frames run before them. xUnit
 * creates the class anew for each test, and Dispose then ends that test's stage.
 */
namespace CornerOffice.Engine.Tests;

/// <summary>Tests of those parts of renderers that need no graphics card, such as materials, bounds and the number of particles.</summary>
public sealed class RendererTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AMaterialsChangeAffectsOnlyRenderersThatShareIt()
    {
        var shared = new Material { color = Color.Blue };
        var (first, second) = (Add<Model>(), Add<Model>());
        first.SharedMaterial = second.SharedMaterial = shared;

        // Reading Material gives the first model its own copy, blue included, so the red does not
        // reach the second.
        first.Material.SetColor("_EmissionColor", Color.Red);
        Assert.Equal(Color.Blue, first.Material.color);
        Assert.Equal(Color.Black, second.SharedMaterial.GetColor("_EmissionColor"));

        shared.SetFloat("_Wetness", 0.5f);
        Assert.Equal(0.5f, second.SharedMaterial.GetFloat("_Wetness"));
        // SharedMaterial of the first model now returns that copy, which a later change to shared
        // does not reach.
        Assert.False(first.SharedMaterial.HasProperty("_Wetness"));

        first.SharedMaterial = shared;
        Assert.Same(shared, first.SharedMaterial);
        Assert.Equal(Color.White, Add<Model>().Material.color);
    }

    [Fact]
    public void AModelsBoundsIncludeRowsAndMirroredParts()
    {
        var model = Add<Model>();
        model.Parts =
        [
            new() { box = new(1, 2, 1), at = new(3, 1, 0), mirror = "x" },
            new() { capsule = new(0.5f, 4), at = new(0, 2, 0), count = 3, step = new(0, 0, 2) },
        ];
        // On x, the box and its mirror image span -3.5 to 3.5. The three capsules span 0 to 4 on y
        // and -0.5 to 4.5 on z.
        Assert.Equal(new(new(0, 2, 2), new(7, 4, 5)), model.LocalBounds);

        model.Transform.Position = new(10, 0, 0);
        model.Transform.LocalScale = new(2, 1, 1);
        Assert.Equal(new(new(10, 2, 2), new(14, 4, 5)), model.Bounds);
    }

    [Fact]
    public void ATrailFadesAfterAWhile()
    {
        var trail = Add<TrailRenderer>();
        trail.Time = 0.2f;
        for (var i = 0; i < 30; i++)
        {
            trail.Transform.Position += Vector3.Right * 0.1f;
            _stage.Frame();
        }
        // At 60 frames a second, 0.2 s holds about 12 of the 30 points.
        Assert.InRange(trail.PositionCount, 10, 14);

        trail.Emitting = false;
        _stage.Run(0.3f);
        Assert.Equal(0, trail.PositionCount);
    }

    [Fact]
    public void ParticlesDoNotUseTheGamesRandomNumbers()
    {
        var particles = Add<ParticleSystem>();
        // Taken before any particle is emitted, so that an equal state afterwards proves that none
        // used this generator.
        var chance = Random.CurrentState;
        _stage.Run(3);
        Assert.True(particles.IsPlaying);
        Assert.InRange(particles.ParticleCount, 8, 12);
        Assert.Equal(chance, Random.CurrentState);

        particles.Stop();
        _stage.Run(1.1f);
        Assert.Equal(0, particles.ParticleCount);
        Assert.False(particles.IsPlaying);

        particles.Emit(new(100, 0, 0), Quaternion.Identity, 5);
        Assert.Equal(5, particles.ParticleCount);
        Assert.True(particles.Bounds.Contains(new(100, 0, 0)));
    }

    private static T Add<T>() where T : Renderer, new() => new GameObject(typeof(T).Name).AddComponent<T>();
}
