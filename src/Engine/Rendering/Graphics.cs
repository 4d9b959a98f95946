using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws the scenes. Without an OpenGL context the game runs on unseen.</summary>
public static class Graphics
{
    [PerRun] private static readonly List<(string path, int scale)> _screenshots = [];

    private static FrameRenderer? _renderer;
    private static GL? _gl;

    /// <summary>Before a camera gathers what it sees.</summary>
    [PerRun] public static Action<Camera>? BeforeCulling;

    [PerRun] public static Action<Camera>? BeforeRendering;
    [PerRun] public static Action<Camera>? AfterRendering;

    /// <summary>How many draw calls the last frame took.</summary>
    public static int DrawCalls => _renderer?.DrawCalls ?? 0;

    /// <summary>Writes the next frame to a PNG file, so many times larger than the screen.</summary>
    public static void SaveScreenshot(string path, int scale = 1) => _screenshots.Add((path, scale));

    /// <summary>Draws from now on with this context, which must be current.</summary>
    internal static void Open(GL gl) => (_gl, _renderer) = (gl, new(gl));

    /// <summary>Before the context goes.</summary>
    internal static void Close()
    {
        _renderer?.Dispose();
        (_gl, _renderer) = (null, null);
    }

    internal static void Draw()
    {
        if (_renderer is null || _gl is null) return;
        foreach (var (path, scale) in _screenshots)
            Screenshot.Save(_gl, _renderer.Draw(Screen.Width * scale, Screen.Height * scale), path);
        _screenshots.Clear();
        _renderer.Draw(Screen.Width, Screen.Height).Show(Screen.Width, Screen.Height);
    }
}
