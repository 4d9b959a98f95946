namespace CornerOffice.Engine;

/// <summary>The picture's size in pixels. Without a window it counts as 1920 × 1080.</summary>
public static class Screen
{
    [PerRun] private static int _width = 1920;
    [PerRun] private static int _height = 1080;

    public static int Width => _width;
    public static int Height => _height;

    internal static void SetSize(int width, int height) => (_width, _height) = (width, height);
}
