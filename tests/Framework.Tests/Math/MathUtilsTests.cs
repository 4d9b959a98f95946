/*
 * Checks the scalar helpers for wrapping, rounding, mapping, volume, angles and grid indexes,
 * mostly by running a list of inputs through one method and comparing the whole list of results.
 * These need no setup. Only the last test creates a Stage, because Approach depends on the length
 * of the current frame.
 */
namespace CornerOffice.Framework.Tests;

public sealed class MathUtilsTests
{
    [Fact]
    public void ValuesWrapIntoTheirRange()
    {
        Assert.Equal([4, 0, 4, 0, 2], new[] { -1, -5, -6, 5, 12 }.Select(i => MathUtils.WrapIndex(i, 5)));
        // With a count of 0 there is nothing to wrap into, so the index comes back unchanged.
        Assert.Equal(3, MathUtils.WrapIndex(3, 0));
        // Both ends belong to the whole-number range, so 0 to 7 has 8 values and -9 becomes -9 +
        // 16 = 7. In the float version below, the upper end already wraps to 0.
        Assert.Equal([0, 7, 7], new[] { 8, -1, -9 }.Select(i => MathUtils.Wrap(i, 0, 7)));
        Assert.Equal([0, 270, 5], new[] { 360f, -90, 725 }.Select(f => MathUtils.Wrap(f, 0, 360)));
        Assert.Equal([0.75f, 0, 0.75f, 1], new[] { 0.75f, 1, -0.25f, -1 }.Select(MathUtils.Wrap01));
    }

    [Fact]
    public void RoundingSendsHalvesToTheEvenMultiple()
    {
        Assert.Equal([2, 4, 15], new[] { (2.5f, 1f), (3.5f, 1), (13, 5) }.Select(p => MathUtils.RoundToNearest(p.Item1, p.Item2)));
        // 135 / 90 = 1.5 goes up to 2 and 225 / 90 = 2.5 goes down to 2, so both give 180.
        Assert.Equal([180, 0, 180], new[] { 135, 45, 225 }.Select(i => MathUtils.RoundToNearest(i, 90)));
        Assert.Equal((-90, 0), (MathUtils.FloorToNearest(-45, 90), MathUtils.CeilToNearest(-45, 90)));
    }

    [Fact]
    public void ValuesMapAndBlend()
    {
        // Input outside the range is clamped. An empty input range, 3 to 3, gives the start of the
        // output instead of dividing by zero.
        Assert.Equal([150, 100, 100],
            new[] { MathUtils.Map(5, 0, 10, 100, 200), MathUtils.Map(-5, 0, 10, 100, 200), MathUtils.Map(5, 3, 3, 100, 200) });
        Assert.Equal(2, MathUtils.MapUnclamped(20, 0, 10, 0, 1));
        Assert.Equal([5, 55, 100, 0], new[] { 0.25f, 0.75f, 2, -1 }.Select(t => MathUtils.MidpointLerp(0, 10, 100, t)));
        Assert.Equal(0.25f, MathUtils.PowerLerp(0, 1, 0.5f, 0.25f));
        // Silence has no finite decibel value, so -144 is its floor.
        Assert.Equal([-144, 0], new[] { 0f, 1 }.Select(MathUtils.LinearToDecibel));
        Assert.Equal(0.2471f, MathUtils.GetLogarithmicVolume(0.5f), 0.0001f);
        Assert.Equal(0.5f, MathUtils.GetLinearVolume(MathUtils.GetLogarithmicVolume(0.5f)), 0.0001f);
        // ReduceLength treats 0 as positive.
        Assert.Equal((-2, -1), (MathUtils.ReduceLength(-3, 1), MathUtils.ReduceLength(0, 1)));
    }

    [Fact]
    public void AnglesRunClockwiseFromUp()
    {
        Assert.True(MathUtils.AngleToVector(0) == Vector2.Up && MathUtils.AngleToVector(90) == Vector2.Right);
        // The result is the first angle less the second, the short way round: 10 - 350 becomes 20.
        // Half a turn keeps its sign.
        Assert.Equal([20, -20, 180, -180],
            new[] { (10, 350), (350, 10), (180, 0), (0, 180) }.Select(p => MathUtils.AngleDistanceSigned(p.Item1, p.Item2)));
        Assert.Equal(0.5f, MathUtils.TanH(MathUtils.ATanH(0.5f)), 0.0001f);
    }

    [Fact]
    public void GridPositionsConvertToAnIndexAndBack()
    {
        // In a grid 4 wide and 3 high, 23 = 3 + 2 * 4 + 1 * 4 * 3.
        Assert.Equal(new(3, 2, 1), MathUtils.Get3DArrayIndex(23, 4, 3));
        Assert.Equal(23, MathUtils.Get1DArrayIndex(3, 2, 1, 4, 3));
        // Of two vectors with the same length, Max returns the first.
        Assert.True(MathUtils.Max(Vector3.Right, Vector3.Down) == Vector3.Right);
    }

    [Fact]
    public void ApproachingTakesTheSameTimeAtAnyFrameRate()
    {
        using var stage = new Stage();
        var (coarse, fine) = (0f, 0f);
        for (var i = 0; i < 5; i++) Step(0.1f, ref coarse);
        for (var i = 0; i < 50; i++) Step(0.01f, ref fine);
        // Both runs last 0.5 seconds at a rate of 2, so the value is 10 * (1 - e^-1) = 6.3212.
        Assert.Equal(6.3212f, coarse, 0.001f);
        Assert.Equal(coarse, fine, 0.001f);

        void Step(float seconds, ref float value)
        {
            // The frame must advance first, because Approach takes its time step from it.
            stage.Frame(seconds);
            value = MathUtils.Approach(value, 10, 2);
        }
    }
}
