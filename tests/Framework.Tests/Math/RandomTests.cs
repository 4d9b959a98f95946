/*
 * Checks that random helpers respect seeds, weights, exclusions, distributions and ranges. xUnit
 * creates a new instance of the class for each test, so each gets its own Stage and therefore the
 * same starting seed. That makes the statistical checks repeatable, although their limits are
 * still wide enough for random spread.
 */
namespace CornerOffice.Framework.Tests;

public sealed class RandomTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ASeededScopeDoesNotChangeTheOuterRandomNumbers()
    {
        var expected = new[] { Random.Value, Random.Value };

        // A stage begins with this seed, so the same numbers come again.
        Random.InitState(1);
        var first = Random.Value;
        // These draws come between the two outer ones. If a scope failed to restore the state, the
        // second outer value would differ from expected[1].
        var (inner, again) = (Inner(), Inner());
        RandomUtils.GetNewRandomStateFromSeed(7);
        Assert.Equal((expected[0], expected[1]), (first, Random.Value));
        Assert.Equal(inner, again);

        static float Inner()
        {
            using (new TemporaryRandomSeed(42)) return Random.Value + Random.Value;
        }
    }

    [Fact]
    public void PicksFollowTheirWeightsAndExclusions()
    {
        string[] choices = ["a", "b", "c"];
        var weights = new List<float> { 1, -5, 3 };
        // A negative weight counts as 0, so b is never picked, and c should come up about three
        // times as often as a.
        var counts = Enumerable.Range(0, 4000).Select(_ => RandomUtils.Choose(choices, weights)).CountBy(c => c).ToDictionary();
        Assert.False(counts.ContainsKey("b"));
        Assert.InRange(counts["c"] / (float)counts["a"], 2.5f, 3.5f);
        // Without any positive weight there is nothing to pick, which is an error.
        Assert.Throws<InvalidOperationException>(() => RandomUtils.Choose(choices, new List<float> { 0, 0, -1 }));

        Assert.Equal("b", RandomUtils.ChooseExluding(choices, "a", "c"));
        Assert.Throws<ArgumentException>(() => RandomUtils.ChooseExluding(choices, choices));
        // Choosing 3 of 3 must give each item once. The order is random, hence the sorting.
        Assert.Equal(choices, RandomUtils.ChooseSet(3, choices).Order());
        // With no kind of character allowed, the result is null, not an empty string.
        Assert.Null(RandomUtils.GetRandomCharacters(5, false, false, false));
        Assert.Matches("^[0-9]{5}$", RandomUtils.GetRandomCharacters(5, true, false, false));
    }

    /// <summary>
    /// Values beyond 3.4426 standard deviations are calculated in another way, so their number is checked, too. About 58 are expected.
    /// </summary>
    [Fact]
    public void GaussianValuesHaveTheirMeanAndSpread()
    {
        var values = Enumerable.Range(0, 100_000).Select(_ => (double)RandomUtils.GetGassianValue(10, 2)).ToArray();
        Assert.Equal(10, values.Average(), 0.03);
        // The mean squared distance is the variance, 2 * 2 = 4.
        Assert.Equal(4, values.Average(v => (v - 10) * (v - 10)), 0.1);
        Assert.Equal(0.0455, values.Count(v => Math.Abs(v - 10) > 4) / 100_000.0, 0.004);
        Assert.InRange(values.Count(v => Math.Abs(v - 10) > 2 * 3.4426), 20, 110);
    }

    [Fact]
    public void RandomDirectionsStayInTheirRange()
    {
        for (var i = 0; i < 100; i++)
        {
            Assert.Equal(0, Vector3.Dot(RandomUtils.OnUnitCircleOnPlane(Vector3.One), Vector3.One), 0.0001f);
            // The 60 is the full width of the cap, so a direction is at most 30 degrees from its
            // axis.
            Assert.InRange(Vector3.Angle(RandomUtils.OnUnitSphereCap(Vector3.Left, 60), Vector3.Left), 0, 30.01f);
        }
        Assert.True(RandomUtils.OnUnitSphereCap(Vector3.Left, 0) == Vector3.Left);
        Assert.True(RandomUtils.OnUnitCircleOnPlane(Vector3.Zero) == Vector3.Zero);
    }

    [Fact]
    public void SeedsStayTheSameUntilTheyAreDrawnAgain()
    {
        var seeds = new SeedList(1000);
        // Reading index 5 fills the list up to it, which makes the count 6.
        var seed = seeds[5];
        Assert.Equal((6, seed), (seeds.Count, seeds.GetValue(5)));
        // Shrinking to 3 discards the seed at index 5, so the next read draws a new one.
        seeds.SetCount(3);
        Assert.NotEqual(seed, seeds[5]);
    }
}
