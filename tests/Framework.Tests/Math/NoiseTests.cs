/*
 * Checks the noise functions for zeros, period, range, smoothness and known values, and the point
 * scattering for its spacing. The noise tests need no setup, while the scattering test runs inside
 * a Stage.
 */
namespace CornerOffice.Framework.Tests;

public sealed class NoiseTests
{
    [Fact]
    public void NoiseIsSmoothBoundedAndRepeatsEvery128()
    {
        // The noise is zero at each multiple of 0.5, where its lattice points lie.
        for (var x = -3f; x < 3; x += 0.5f) Assert.Equal(0, Noise.GetPerlin(x));
        Assert.Equal(Noise.GetPerlin(0.25f), Noise.GetPerlin(128.25f));
        Assert.Equal(0.5f * Noise.GetPerlin(0.3f), Noise.GetFractalBrownianMotion(0.3f, 1));

        var before = Noise.GetPerlin(0);
        // The walk goes on past 128, so a jump where the pattern starts again would be caught.
        for (var x = 0.01f; x < 130; x += 0.01f)
        {
            var value = Noise.GetPerlin(x);
            Assert.InRange(value, -1, 1);
            Assert.InRange(value - before, -0.1f, 0.1f);
            before = value;
        }
    }

    [Fact]
    public void NoiseMatchesReferenceValues()
    {
        // The expected value is that of the reference implementation of improved noise at (3.14, 42, 7). Its coordinates are twice ours,
        // less 1.
        Assert.Equal(0.13691995f, Noise.GetPerlin(3.14f / 2 + 0.5f, 21.5f, 4), 0.0001f);
        Assert.Equal(0, Noise.GetPerlin(1, 2));
    }

    [Fact]
    public void ScatteredPointsKeepTheirDistance()
    {
        using var stage = new Stage();
        var points = Noise.SampleUniformPoissonDiscInCircle(new(5, 5), 4, 1);
        Assert.InRange(points.Count, 20, 60);
        foreach (var point in points)
        {
            Assert.True(Vector2.Distance(point, new(5, 5)) <= 4);
            Assert.DoesNotContain(points, other => other != point && Vector2.Distance(point, other) < 1);
        }
        // A rectangle without width still gives one point.
        Assert.Single(Noise.SampleUniformPoissonDiscInRectangle(Vector2.Zero, new(0, 5), 1));
    }
}
