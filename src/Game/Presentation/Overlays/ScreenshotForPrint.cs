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
        var folder = Directory.CreateDirectory(Path.Combine(Application.DataFolder, "Screenshots"));
        Graphics.SaveScreenshot(Path.Combine(folder.FullName, $"{screenShotName}_{_count++}.PNG"), _superSize);
    }
}

/// <summary>Marks a camera that is meant for recordings.</summary>
public sealed class Screenshotter : Component;
