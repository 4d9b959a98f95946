/*
 * Checks the easing curves at three levels: the limits that hold for every curve type, single
 * values that pin down individual shapes, and the overloads that blend numbers or colours. The
 * first test loops over the whole enum, so a new curve type is tested without a new row.
 */
namespace CornerOffice.Framework.Tests;

public sealed class EasingTests
{
    [Fact]
    public void EasingCurvesStartAtZeroEndAtOneAndStayThere()
    {
        foreach (var type in Enum.GetValues<EasingType>())
        {
            // ElasticIn gives -0.000488 at 0, so the start needs a wider tolerance than the end.
            Assert.Equal(0, Easing.Ease(-1, type), 0.0005f);
            Assert.Equal(1, Easing.Ease(2, type), 0.00001f);
            if (type.ToString().EndsWith("InOut") || type.ToString().EndsWith("OutIn"))
                Assert.Equal(0.5f, Easing.Ease(0.5f, type), 0.0005f);
        }
    }

    [Theory]
    [InlineData(EasingType.SineInOut, 0.25f, 0.35355f)]
    [InlineData(EasingType.SineOutIn, 0.25f, 0.35355f)]
    [InlineData(EasingType.BackIn, 0.25f, -0.064137f)]
    [InlineData(EasingType.BounceOut, 0.5f, 0.765625f)]
    [InlineData(EasingType.ElasticIn, 0, -0.000488f)]
    [InlineData(EasingType.ElasticInOut, 0, 0.0000848f)]
    [InlineData(EasingType.QuinticOut, 0.5f, 0.96875f)]
    [InlineData((EasingType)41, 0.3f, 0.3f)] // an unknown type is linear
    public void EasingCurvesHaveTheirShapes(EasingType type, float t, float expected) =>
        Assert.Equal(expected, Easing.Ease(t, type), 0.000005f);

    [Fact]
    public void EasingCanReturnToItsStartAndKeepsColoursInRange()
    {
        Assert.Equal([0, 1, 0.5f, 0], new[] { 0, 0.5f, 0.75f, 1 }.Select(t => Easing.EaseThereAndBack(0, 1, t, EasingType.Linear)));
        Assert.Equal(-0.64137f, Easing.Ease(0, 10, 0.25f, EasingType.BackIn), 0.0001f);
        // BackIn is negative at 0.25, yet the colour must stop at red.
        Assert.True(Easing.Ease(Color.Red, Color.Blue, 0.25f, EasingType.BackIn) == Color.Red);
    }
}
