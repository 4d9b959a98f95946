using System.Diagnostics;

namespace CornerOffice.Engine;

/// <summary>
/// Shows the game's pictures on a computer without a graphics card. The processor draws each picture while the game is already playing the
/// next frame, so a picture is shown only when the drawing of the next picture begins. The sharpness adapts to the processor's speed.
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

    /// <summary>Adapts the sharpness to the length of the last frame.</summary>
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
