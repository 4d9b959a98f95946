/*
 * Tests damped springs in two ways: the four factors of a single step, then whole springs moved by
 * the frames of a stage. xUnit creates a new instance of the class for each test case, so each
 * case has its own stage, disposed at the end. The second test changes the global Time.Scale,
 * which decides whether a scaled spring moves.
 */
namespace CornerOffice.Framework.Tests;

public sealed class SpringTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The last four numbers are the factors pp, pv, vp and vv of <see cref="MathUtils.CalculateDampedSpringMotionParameters"/>. Without a
    /// frequency or time, the spring changes nothing.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 10, 0.1f, 0.6597f, 0.05335f, -5.335f, 0.1262f)]
    [InlineData(1, 10, 0.1f, 0.7358f, 0.03679f, -3.679f, 0)]
    [InlineData(2, 10, 0.1f, 0.8223f, 0.02139f, -2.1391f, -0.0334f)]
    [InlineData(0, 10, 0.1f, 0.5403f, 0.08415f, -8.415f, 0.5403f)]
    [InlineData(0.5f, -1, 0.1f, 1, 0, 0, 1)]
    [InlineData(0.5f, 10, 0, 1, 0, 0, 1)]
    public void ASpringsStepIsExact(float damping, float frequency, float seconds, float ofValue, float ofVelocity, float toValue,
        float toVelocity)
    {
        MathUtils.CalculateDampedSpringMotionParameters(damping, frequency, seconds, out var pp, out var pv, out var vp, out var vv);
        // For damping 1, frequency 10 and 0.1 seconds, the exponent is 10 * 0.1 = 1, so pp is (1 +
        // 1) / e = 0.7358.
        Assert.Equal([ofValue, ofVelocity, toValue, toVelocity], new[] { pp, pv, vp, vv }, (a, b) => MathF.Abs(a - b) < 0.001f);
    }

    [Fact]
    public void OnlyUnscaledSpringsMoveWhileTimeIsStopped()
    {
        var still = new Spring { Target = 1 };
        var moving = new Spring3(20, 0.4f, true) { Target = Vector3.One };
        Time.Scale = 0;
        _stage.Frame();
        Assert.Equal(0, still.Update());
        Assert.True(moving.Update().Y > 0);
        Assert.Equal(moving.CurrentValue.X, moving.CurrentValue.Z);

        Time.Scale = 1;
        // The stage advances in the loop's iterator, after each update. The argument 2 replaces
        // the target of 1.
        for (var i = 0; i < 300; i++, _stage.Frame()) still.Update(2);
        Assert.Equal(2, still.CurrentValue, 0.001f);
    }
}
