namespace CornerOffice.Engine.Tests;

public sealed class PictureClockTests
{
    private readonly PictureClock _clock = new();
    private readonly System.Random _chance = new(1);
    private double _real;
    private double _given;

    /// <summary>
    /// The clock first gets used to a display with 75 Hz. It must then learn the refresh rate of another display by itself.
    /// </summary>
    [Theory]
    [InlineData(60, 0.5f)]
    [InlineData(60, 1.5f)]
    [InlineData(59.94f, 0.5f)]
    [InlineData(144, 0.5f)]
    [InlineData(240, 0.3f)]
    [InlineData(30, 1)]
    public void FrameTimesAreWholeRefreshesEvenIfFramesBeginLate(float rate, float latestMilliseconds)
    {
        Settle(75, 0.5f);
        Settle(rate, latestMilliseconds);
        Assert.All(Measure(rate, latestMilliseconds).Take(2000).Select(Time), given => Assert.Equal(1 / rate, given, 0.0002f));
    }

    [Fact]
    public void MissedRefreshesCountButLateFrameStartsDoNot()
    {
        Settle(60, 0.3f);
        Assert.Equal([1, 2, 1, 4, 1, 1], new[] { 16.9, 33.1, 16.6, 67, 25, 8.4 }.Select(ms => MathF.Round(60 * Time(ms / 1000))));
    }

    /// <summary>
    /// There is no fixed refresh rate without vertical sync, on displays that wait for the game, and without a graphics card.
    /// </summary>
    [Theory]
    [InlineData(0.005f, 0.009f, 0.3f)]
    [InlineData(0.007f, 0.016f, 0.02f)]
    [InlineData(0.02f, 0.04f, 1)]
    [InlineData(0.04f, 0.1f, 0.5f)]
    public void UnevenFrameTimesStayCloseToTheMeasuredRange(float shortest, float longest, float change)
    {
        var length = (shortest + longest) / 2;
        for (var i = 0; i < 3000; i++)
        {
            length = Mathf.Clamp(length + (2 * _chance.NextSingle() - 1) * change * (longest - shortest), shortest, longest);
            var given = Time(length);
            if (i > 200) Assert.InRange(given, 0.75f * shortest, 1.25f * longest);
        }
    }

    /// <summary>If a frame has lasted for a second, for instance because a floor was built, the game gets that time at once.</summary>
    [Fact]
    public void ALongFrameDoesNotShortenLaterFrames()
    {
        Settle(144, 0.5f);
        Assert.Equal(1, Time(1), 0.01f);
        Assert.All(Measure(144, 0.5f).Take(100).Select(Time), given => Assert.Equal(1 / 144f, given, 0.0005f));
    }

    private void Settle(float rate, float latestMilliseconds)
    {
        foreach (var frame in Measure(rate, latestMilliseconds).Take(400)) Time(frame);
    }

    /// <summary>Returns the lengths of frames that start a random time after each refresh, up to the given milliseconds.</summary>
    private IEnumerable<double> Measure(double rate, double latestMilliseconds)
    {
        var late = 0.0;
        while (true)
        {
            var before = late;
            late = _chance.NextDouble() * latestMilliseconds / 1000;
            yield return 1 / rate + late - before;
        }
    }

    /// <summary>
    /// Returns the time that the game gets for a frame. In total that must be the real time, give or take one refresh of the slowest
    /// display.
    /// </summary>
    private float Time(double measured)
    {
        var given = _clock.TimeNext(measured);
        (_real, _given) = (_real + measured, _given + given);
        Assert.InRange(_given - _real, -0.034, 0.034);
        return given;
    }
}
