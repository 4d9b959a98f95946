// Without this symbol, the compiler leaves out the calls of DebugUtils that draw, as it does in the builds for players.
#define DEBUG
namespace CornerOffice.Framework.Tests;

/// <summary>Shapes that are drawn for one frame must be at their position in that frame, and gone in the next.</summary>
public sealed class DrawingUtilsTests : IDisposable
{
    /// <summary>
    /// Field initializers run from top to bottom, so the stage exists before the camera's object is
    /// created. Keep this order.
    /// </summary>
    private readonly Stage _stage = new(width: 192, height: 108);
    private readonly Texture _picture = new();
    private readonly Camera _camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();

    public DrawingUtilsTests()
    {
        _camera.Transform.Position = new(0, 0, -10);
        _camera.Background = Color.Black;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void MeshesDrawnForOneFrameKeepTheirTextureAndThenVanish()
    {
        var green = new Texture();
        green.SetPixels(1, 1, [Color.Green]);
        var thing = new GameObject("Thing").AddComponent<MeshRenderer>();
        // The thing stands far above the places that are checked, so the green found there comes
        // from the draw calls and not from its own renderer.
        thing.Transform.Position = new(0, 50, 0);
        thing.Mesh = new()
        {
            Vertices = [new(-0.4f, -0.4f, 0), new(0, 0.8f, 0), new(0.4f, -0.4f, 0)],
            Normals = [Vector3.Back, Vector3.Back, Vector3.Back],
            Triangles = [0, 1, 2],
        };
        thing.SharedMaterial = new() { shader = "unlit", emission = Color.Clear, texture = green };
        var model = new GameObject("Model").AddComponent<Model>();
        // The model takes over the thing's position, and its only part sits 1.5 below that. This
        // explains the offsets used further down.
        model.Transform.SetParent(thing.Transform, keepWorldPose: false);
        (model.Parts, model.SharedMaterial) = ([new() { box = Vector3.One * 0.5f, at = new(0, -1.5f, 0) }], thing.SharedMaterial);
        model.GameObject.SetActive(false);

        // The white material has no texture, yet green is expected everywhere, so the drawing
        // methods must carry over the texture of the thing.
        var (turn, size, white) = (Quaternion.Identity, Vector3.One, new Material { shader = "unlit", emission = Color.Clear });
        DrawingUtils.DrawMesh(thing, new(-5, 0, 0), turn, size, null, white, 0);
        // This method adds the thing's own position, so -50 cancels its height of 50. The other
        // calls replace the position and need no such correction.
        DrawingUtils.DrawMeshTransformed(thing, new(-3, -50, 0), turn, size, null, white, 0);
        DrawingUtils.DrawMeshFilter(thing, Matrix4x4.Translate(new(-1, 0, 0)), null, null, 0);
        // The part is 1.5 below the model's origin, so moving the model up by 1.5 brings the part
        // to y = 0, where the color is checked.
        DrawingUtils.DrawSkinnedMesh(model, Matrix4x4.Translate(new(1, 1.5f, 0)), white, null, 0);
        DrawingUtils.DrawGameObject(thing.GameObject, new(3, 0, 0), turn, size, null, 0);
        DrawingUtils.DrawGameObjectBuffer(thing.GameObject, new(5, 0, 0), turn, size, _camera, white, 0);
        TakePicture();
        Assert.All([-5, -3, -1, 1, 3, 5], x => Assert.Equal(Color.Green, ColorAt(new(x, 0, 0)), AreAlike));

        // The model is switched off. DrawGameObject leaves it out, and DrawGameObjectBuffer shows it.
        Assert.Equal([Color.Black, Color.Green], new[] { 3, 5 }.Select(x => ColorAt(new(x, -1.5f, 0))), AreAlike);
        // Nothing has been drawn since the last picture, so any green left over would be a shape
        // that outlived its frame.
        TakePicture();
        Assert.DoesNotContain(_picture.Pixels.ToArray(), pixel => pixel.G > 0.1f);
        // Five copies of a mesh take no more draw calls than one.
        Assert.Equal(CountCallsFor(1), CountCallsFor(5));

        // Reads the counter right after the frame, before another one can change it.
        int CountCallsFor(int copies)
        {
            for (var i = 0; i < copies; i++) DrawingUtils.DrawMesh(thing, new(i, 0, 0), turn, size, null, white, 0);
            TakePicture();
            return Graphics.DrawCalls;
        }
    }

    [Fact]
    public void DebugTextsAreDrawnInTheSceneAndOverIt()
    {
        // The character is a filled square, so a single pixel inside it is enough to check its
        // color.
        DebugUtils.DrawText(new(3, 0, 0), '■', Color.Green);
        Gui.ContentColor = Color.Red;
        Gui.DrawText(new(0, 0, 192, 108), new GuiContent("■").WithTooltip("■■■■"), FontStyles.TopRightAligned.WithFontSize(30));
        DrawingUtils.DrawLine(new(10, 20), new(60, 20), Color.Blue, 5, antiAlias: false);
        DrawingUtils.DrawLine(new(10, 40), new(60, 40), Color.Blue, 5, antiAlias: true);
        // A line whose ends are the same has no direction and no length. It must leave the pixel
        // black and not fail.
        DrawingUtils.DrawLine(new(10, 60), new(10, 60));
        TakePicture();
        Assert.Equal(Color.Green, ColorAt(new(3, 0, 0)), AreAlike);
        // The point (30, 30) lies between the two lines, which are 5 thick around y = 20 and y =
        // 40. It shows that they don't spread.
        Assert.Equal([Color.Red, Color.Blue, Color.Blue, Color.Black, Color.Black],
            new Vector2[] { new(177, 20), new(30, 20), new(30, 40), new(30, 30), new(10, 60) }.Select(PixelAt), AreAlike);
        // WithFontSize has returned a copy, and hasn't changed the shared style.
        Assert.Equal((Anchor.TopRight, 16), (FontStyles.TopRightAligned.Alignment, FontStyles.TopRightAligned.FontSize));
    }

    /// <summary>
    /// Draws one frame into the picture, and checks that the previous render target is back
    /// afterwards.
    /// </summary>
    private void TakePicture()
    {
        var before = Graphics.Target;
        using (new TemporaryActiveRenderTexture(_picture)) _stage.DrawFrame();
        Assert.Same(before, Graphics.Target);
    }

    private Color ColorAt(Vector3 world)
    {
        // The screen point counts Y from the bottom and PixelAt from the top, so Y is turned
        // round: with a height of 108, 0 becomes 107.
        var pixel = _camera.WorldToScreenPoint(world);
        return PixelAt(new(pixel.X, _picture.Height - 1 - pixel.Y));
    }

    /// <summary>Returns the color of a pixel, counted from the upper left corner.</summary>
    private Color PixelAt(Vector2 place) => _picture.Pixels[(_picture.Height - 1 - (int)place.Y) * _picture.Width + (int)place.X];

    /// <summary>
    /// Compares the sum of the differences in red, green and blue, and ignores alpha. The wide
    /// limit accepts blended or slightly shaded pixels.
    /// </summary>
    private static bool AreAlike(Color a, Color b) => MathF.Abs(a.R - b.R) + MathF.Abs(a.G - b.G) + MathF.Abs(a.B - b.B) < 0.5f;
}
