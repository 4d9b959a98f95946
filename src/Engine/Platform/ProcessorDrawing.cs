using System.Diagnostics;

namespace CornerOffice.Engine;

/// <summary>
/// Shows the pictures that a processor draws, as sharp as it can. It goes on with one while the next frame is played, so a picture
/// is shown only when the next one begins.
/// </summary>
internal sealed class ProcessorDrawing
{
    private readonly Window _window;
    private readonly SharpnessFinder _sharpness = new();
    private TimeSpan _waitForScreen;

    public ProcessorDrawing(Window window)
    {
        _window = window;
        Graphics.BeforeDrawing += ShowLastPicture;
    }

    /// <summary>Hears how long the frame took.</summary>
    public void EndFrame(TimeSpan length)
    {
        if (GameLoop.SkipsDrawing) return;
        _window.Gl.Flush();
        _sharpness.Count(length - _waitForScreen);
    }

    private void ShowLastPicture()
    {
        _window.Gl.Finish();
        var start = Stopwatch.GetTimestamp();
        _window.Present();
        _waitForScreen = Stopwatch.GetElapsedTime(start);
    }
}
