using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws the scenes. Without an OpenGL context the game runs on unseen.</summary>
public static class Graphics
{
    [PerRun] private static readonly List<IOverlay> _overlays = [];

    /// <summary>Before a camera gathers what it sees.</summary>
    [PerRun] public static Action<Camera>? BeforeCulling;

    [PerRun] public static Action<Camera>? BeforeRendering;
    [PerRun] public static Action<Camera>? AfterRendering;

    /// <summary>How many draw calls the last frame took.</summary>
    public static int DrawCalls => throw new NotImplementedException();

    internal static List<IOverlay> Overlays => _overlays;

    /// <summary>Shows a mesh in this frame only; to one camera, or to all.</summary>
    public static void DrawMesh(Mesh mesh, in Matrix4x4 matrix, Material material, int layer = 0, Camera? camera = null) =>
        throw new NotImplementedException();

    /// <summary>Shows a thin line in this frame only.</summary>
    public static void DrawLine(Vector3 from, Vector3 to, Color color) => throw new NotImplementedException();

    /// <summary>Writes the next frame to a PNG file, so many times larger than the screen.</summary>
    public static void SaveScreenshot(string path, int scale = 1) => throw new NotImplementedException();

    /// <summary>Draws from now on with this context, which must be current.</summary>
    internal static void Open(GL gl) => throw new NotImplementedException();

    /// <summary>Before the context goes.</summary>
    internal static void Close() => throw new NotImplementedException();

    internal static void Draw()
    {
    }
}
