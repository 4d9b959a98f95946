using SkiaSharp;

namespace CornerOffice.Tests.Presentation;

public sealed class ScreenshotTests
{
    /// <summary>
    /// The screenshot would be 18000 pixels wide, twice as wide as the window. If the graphics card can't draw that, the picture is
    /// smaller, but keeps its proportions.
    /// </summary>
    [Fact]
    public void AScreenshotKeepsEarlierFilesAndFitsTheGraphicsCard()
    {
        using var stage = new Stage(width: 9000, height: 90);
        var folder = Directory.CreateDirectory(Path.Combine(Application.DataFolder, "Screenshots")).FullName;
        File.WriteAllText(Path.Combine(folder, "ScreenShot_0.PNG"), "of last week");
        new GameObject("Keys").AddComponent<ScreenshotForPrint>();
        stage.Hands.Tap(Key.F5);
        stage.DrawFrame();

        Assert.Equal("of last week", File.ReadAllText(Path.Combine(folder, "ScreenShot_0.PNG")));
        using var picture = SKBitmap.Decode(Path.Combine(folder, "ScreenShot_1.PNG"));
        Assert.InRange(picture.Width, 8192, 18000);
        Assert.Equal(100f, (float)picture.Width / picture.Height, 1f);
    }
}
