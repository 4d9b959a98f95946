using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws the scenes. Without an OpenGL context the game runs, but shows nothing.</summary>
public static class Graphics
{
    [PerRun] private static readonly List<(string path, int scale)> _screenshots = [];
    [PerRun] private static readonly DebugDrawings _debugDrawings = new();

    private static FrameRenderer? _renderer;

    /// <summary>Called before a camera collects what it shows.</summary>
    [PerRun] public static Action<Camera>? BeforeCulling;

    [PerRun] public static Action<Camera>? BeforeRendering;
    [PerRun] public static Action<Camera>? AfterRendering;

    /// <summary>A texture into which each finished picture is copied, or null. It takes on the size of the picture.</summary>
    [PerRun] public static Texture? Target;

    /// <summary>Called before anything of a frame is drawn.</summary>
    [PerRun] internal static Action? BeforeDrawing;

    /// <summary>The OpenGL context, or null if there is none.</summary>
    internal static GL? Gl { get; private set; }

    /// <summary>The number of draw calls in the last frame.</summary>
    public static int DrawCalls => _renderer?.DrawCalls ?? 0;

    /// <summary>The number of triangles of solids in the last frame, including those for shadows.</summary>
    public static int Triangles => _renderer?.Triangles ?? 0;

    /// <summary>Whether the game is drawn in software, because there is no graphics card or no driver for it.</summary>
    internal static bool HasNoCard
    {
        get
        {
            var drawer = Gl?.GetStringS(StringName.Renderer) ?? "";
            return drawer.Contains("llvmpipe") || drawer.Contains("softpipe") || drawer.Contains("SwiftShader");
        }
    }

    internal static DebugDrawings DebugDrawings => _debugDrawings;

    /// <summary>
    /// Whether <see cref="CompileAhead"/> was called for this frame. Nobody notices if such a frame takes longer, because the screen is
    /// black.
    /// </summary>
    [PerRun] internal static bool CompilesAhead { get; private set; }

    /// <summary>Draws a mesh in this frame only, for one camera or, with null, for all.</summary>
    public static void DrawMesh(Mesh mesh, in Matrix4x4 matrix, Material material, int layer = 0, Camera? camera = null) =>
        _debugDrawings.Add(mesh, matrix, material, layer, camera);

    /// <summary>
    /// Draws a model at another position, in this frame only. It may be a template's model, and may have another material.
    /// </summary>
    public static void DrawModel(Model model, in Matrix4x4 matrix, Material? material = null, int layer = 0, Camera? camera = null) =>
        _debugDrawings.Add(model, matrix, material ?? model.SharedMaterial, layer, camera);

    /// <summary>Draws a single solid in this frame only.</summary>
    public static void DrawSolid(ModelPart part, in Matrix4x4 matrix, Material material) =>
        DrawModel(new Model { Parts = [part] }, matrix, material);

    /// <summary>Draws a thin line in this frame only.</summary>
    public static void DrawLine(Vector3 from, Vector3 to, Color color) => _debugDrawings.Add(from, to, color);

    /// <summary>Draws a text in this frame only. It has the same size at every distance.</summary>
    public static void DrawText(Vector3 at, string text, Color color) => _debugDrawings.Add(at, text, color);

    /// <summary>Writes the next frame to a PNG file. With a scale, the picture is larger than the screen by that factor.</summary>
    public static void SaveScreenshot(string path, int scale = 1) => _screenshots.Add((path, scale));

    /// <summary>
    /// Makes the driver compile the shaders that fights need, while it draws the next frame. This can take a second, so call it while the
    /// screen is black. Nothing happens if the driver has kept the shaders from an earlier time, or if <see cref="Quality.Current"/> is not
    /// a plain level.
    /// </summary>
    public static void CompileAhead() => CompilesAhead = true;

    /// <summary>Starts to draw with an OpenGL context, which must be current.</summary>
    internal static void Open(GL gl)
    {
        _renderer = new(gl);
        Gl = gl;
        if (HasNoCard) DriverMemory.Keep();
    }

    /// <summary>Frees everything on the graphics card. Must be called before the context is destroyed.</summary>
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

    /// <summary>Removes everything that was to be drawn in this frame only, even if the frame was never shown.</summary>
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
