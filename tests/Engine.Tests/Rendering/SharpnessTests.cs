namespace CornerOffice.Engine.Tests;

/// <summary>Without a graphics card, the picture must become as sharp as there is time for, and then stay so.</summary>
public sealed class SharpnessTests : IDisposable
{
    private const float MillisecondsAtFullSharpness = 56;

    private readonly Stage _stage = new();
    private readonly SharpnessFinder _finder = new();
    private int _changes;

    public SharpnessTests() => Quality.Level = Quality.PlainLevel;

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(16, 1)]
    [InlineData(6, 5 / 6f)]
    [InlineData(4, 2 / 3f)]
    [InlineData(2, 1 / 2f)]
    public void SharpnessSettlesAtTheLevelThatTheMachineCanDraw(int cores, float sharpness)
    {
        Play(seconds: 30, cores);
        Assert.Equal(sharpness, Quality.Current.Sharpness);
        _changes = 0;
        Play(seconds: 600, cores);
        Assert.Equal(0, _changes);
    }

    [Fact]
    public void SharpnessDoesNotAlternateOnASometimesBusyMachine()
    {
        for (var minute = 0; minute < 30; minute++)
        {
            Play(seconds: 50, cores: 16);
            Play(seconds: 10, cores: 3);
        }
        // If the sharpness followed each busy spell, it would go down and up again every minute: at least 60 changes.
        Assert.InRange(_changes, 1, 30);
    }

    [Fact]
    public void LoadingASceneDoesNotLowerTheSharpness()
    {
        for (var i = 0; i < 100; i++)
        {
            _finder.Count(TimeSpan.FromSeconds(3));
            Play(seconds: 5, cores: 4);
        }
        Assert.Equal((0, Quality.PlainLevel), (_changes, Quality.Level));
    }

    private void Play(int seconds, int cores)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            var before = Quality.Level;
            var sharpness = Quality.Current.Sharpness;
            _finder.Count(TimeSpan.FromMilliseconds(4 + MillisecondsAtFullSharpness * sharpness * sharpness / cores));
            if (Quality.Level != before) _changes++;
        }
    }
}
