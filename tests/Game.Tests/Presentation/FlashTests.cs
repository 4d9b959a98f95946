using SkiaSharp;

namespace CornerOffice.Tests.Presentation;

/// <summary>
/// Tests that the lightning in the story doesn't flash too often. More than three flashes per second on a large part of the screen can
/// cause a seizure. Add a test for each new effect that flashes.
/// </summary>
public sealed class FlashTests : IDisposable
{
    private const int MaxFlashes = 3;
    private const float LargestShare = 0.05f;

    private readonly Stage _stage = new(width: 96, height: 54);
    private readonly string _file = Path.GetTempFileName();

    public void Dispose()
    {
        File.Delete(_file);
        _stage.End();
    }

    [Fact]
    public void TheLightningInTheStoryDoesNotFlashTooOften()
    {
        Scenes.Load("bare-floor");
        Figures.Spawn(-1);
        _stage.Run(0.5f);
        EngineObject.Instantiate(Assets.Find<GameObject>("shareholders-bolt")!);
        Assert.InRange(FindShareThatFlashes(), 0, LargestShare);
    }

    /// <summary>Returns the fraction of the picture that flashes too often within the next second.</summary>
    private float FindShareThatFlashes()
    {
        var points = new Flashing[96 * 54];
        for (var frame = 0; frame < 60; frame++)
        {
            _stage.SavePicture(_file);
            using var picture = SKBitmap.Decode(_file);
            foreach (var (i, color) in picture.Pixels.Index()) points[i].See(Luminance(color));
        }
        return points.Count(static point => point.Changes > 2 * MaxFlashes) / (float)points.Length;
    }

    private static float Luminance(SKColor color)
    {
        return 0.2126f * Linear(color.Red) + 0.7152f * Linear(color.Green) + 0.0722f * Linear(color.Blue);
        static float Linear(byte part) => MathF.Pow(part / 255f, 2.2f);
    }

    /// <summary>Counts the changes of brightness at one point. A flash is a change by at least a tenth, and back again.</summary>
    private struct Flashing
    {
        private const float MinChange = 0.1f;

        private float _last;
        private int _way;
        private bool _hasSeen;

        public int Changes { get; private set; }

        public void See(float luminance)
        {
            var change = luminance - _last;
            if (!_hasSeen || change * _way > 0) (_last, _hasSeen) = (luminance, true);
            else if (MathF.Abs(change) >= MinChange) (_last, _way, Changes) = (luminance, MathF.Sign(change), Changes + 1);
        }
    }
}
