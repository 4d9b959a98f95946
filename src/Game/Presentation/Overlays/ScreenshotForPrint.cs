namespace CornerOffice.Presentation;

/// <summary>F5 saves a large picture in the data folder.</summary>
public sealed class ScreenshotForPrint : Behaviour
{
    [PerRun] private static int _count;

    public string screenShotName = "ScreenShot";

    [Authored] private int _superSize = 2;

    protected override void OnFrame()
    {
        if (!Input.WasPressed(Key.F5)) return;
        // The pictures of earlier sessions stay.
        while (File.Exists(PathOf(_count))) _count++;
        Graphics.SaveScreenshot(PathOf(_count++), _superSize);
    }

    private string PathOf(int count) => Path.Combine(Application.DataFolder, "Screenshots", $"{screenShotName}_{count}.PNG");
}
