namespace CornerOffice.Presentation;

/// <summary>Saves a large screenshot in the data folder when F5 is pressed.</summary>
public sealed class ScreenshotForPrint : Behaviour
{
    [PerRun] private static int _count;

    public string screenShotName = "ScreenShot";

    /// <summary>The width and height of the screenshot, as a multiple of those of the window.</summary>
    [Authored] private int _superSize = 2;

    protected override void OnFrame()
    {
        if (!Input.WasPressed(Key.F5)) return;
        // Screenshots of earlier sessions must not be overwritten.
        while (File.Exists(PathOf(_count))) _count++;
        Graphics.SaveScreenshot(PathOf(_count++), _superSize);
    }

    private string PathOf(int count) => Path.Combine(Application.DataFolder, "Screenshots", $"{screenShotName}_{count}.PNG");
}
