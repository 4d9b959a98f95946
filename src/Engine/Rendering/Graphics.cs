using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws the scenes. Without an OpenGL context the game runs on unseen.</summary>
public static class Graphics
{
    [PerRun] private static readonly List<(string path, int scale)> _screenshots = [];
    [PerRun] private static readonly DebugDrawings _debugDrawings = new();

    private static FrameRenderer? _renderer;

    /// <summary>Before a camera gathers what it sees.</summary>
    [PerRun] public static Action<Camera>? BeforeCulling;

    [PerRun] public static Action<Camera>? BeforeRendering;
    [PerRun] public static Action<Camera>? AfterRendering;

    /// <summary>While it is set, it also gets each finished picture, and its size.</summary>
    [PerRun] public static Texture? Target;

    /// <summary>Before anything of a picture is drawn.</summary>
    [PerRun] internal static Action? BeforeDrawing;

    /// <summary>The context, while there is one.</summary>
    internal static GL? Gl { get; private set; }

    /// <summary>How many draw calls the last frame took.</summary>
    public static int DrawCalls => _renderer?.DrawCalls ?? 0;

    /// <summary>How many triangles of solids the last frame had, those of shadows included.</summary>
    public static int Triangles => _renderer?.Triangles ?? 0;

    /// <summary>Whether the processor must draw, for want of a graphics card or its driver.</summary>
    internal static bool HasNoCard
    {
        get
        {
            var drawer = Gl?.GetStringS(StringName.Renderer) ?? "";
            return drawer.Contains("llvmpipe") || drawer.Contains("softpipe") || drawer.Contains("SwiftShader");
        }
    }

    internal static DebugDrawings DebugDrawings => _debugDrawings;

    /// <summary>Whether this picture may take longer, as nobody sees anything on it.</summary>
    internal static bool CompilesAhead { get; private set; }

    /// <summary>Shows a mesh in this frame only; to one camera, or to all.</summary>
    public static void DrawMesh(Mesh mesh, in Matrix4x4 matrix, Material material, int layer = 0, Camera? camera = null) =>
        _debugDrawings.Add(mesh, matrix, material, layer, camera);

    /// <summary>Shows a model elsewhere in this frame only, perhaps in another material; it may be a template's.</summary>
    public static void DrawModel(Model model, in Matrix4x4 matrix, Material? material = null, int layer = 0, Camera? camera = null) =>
        _debugDrawings.Add(model, matrix, material ?? model.SharedMaterial, layer, camera);

    /// <summary>Shows a single solid in this frame only.</summary>
    public static void DrawSolid(ModelPart part, in Matrix4x4 matrix, Material material) =>
        DrawModel(new Model { Parts = [part] }, matrix, material);

    /// <summary>Shows a thin line in this frame only.</summary>
    public static void DrawLine(Vector3 from, Vector3 to, Color color) => _debugDrawings.Add(from, to, color);

    /// <summary>Shows words in this frame only, equally large wherever they stand.</summary>
    public static void DrawText(Vector3 at, string text, Color color) => _debugDrawings.Add(at, text, color);

    /// <summary>Writes the next frame to a PNG file, so many times larger than the screen.</summary>
    public static void SaveScreenshot(string path, int scale = 1) => _screenshots.Add((path, scale));

    /// <summary>
    /// Has the driver compile with the next picture what fights will show, if it has yet to. That may take a second: the screen should be
    /// black.
    /// </summary>
    public static void CompileAhead() => CompilesAhead = true;

    /// <summary>Draws from now on with this context, which must be current.</summary>
    internal static void Open(GL gl)
    {
        (Gl, _renderer) = (gl, new(gl));
        if (HasNoCard) DriverMemory.Keep();
    }

    /// <summary>Before the context goes.</summary>
    internal static void Close()
    {
        _renderer?.Dispose();
        (Gl, _renderer) = (null, null);
    }

    internal static void Draw()
    {
        BeforeDrawing?.Invoke();
        var isVisible = Screen.Width > 0 && Screen.Height > 0;
        if (isVisible && _renderer is not null && Gl is not null)
        {
            Gui.BeforeDrawing?.Invoke();
            Draw(Gl, _renderer);
        }
        ForgetDrawings();
    }

    /// <summary>What was asked to be seen in this frame only, whether or not anybody has seen it.</summary>
    internal static void ForgetDrawings()
    {
        _debugDrawings.Clear();
        Gui.Clear();
        CompilesAhead = false;
    }

    private static void Draw(GL gl, FrameRenderer renderer)
    {
        foreach (var (path, scale) in _screenshots)
            if (scale != 1) Screenshot.Save(gl, renderer.Draw(Screen.Width * scale, Screen.Height * scale), path);
        var picture = renderer.Draw(Screen.Width, Screen.Height);
        foreach (var (path, scale) in _screenshots)
            if (scale == 1) Screenshot.Save(gl, picture, path);
        _screenshots.Clear();
        if (Target != null) Screenshot.Copy(gl, picture, Target);
        picture.Show(Screen.Width, Screen.Height);
    }
}
