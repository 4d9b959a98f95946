// Without this symbol, the compiler leaves out all calls that draw debug shapes, as it does in the game.
#define DEBUG
using SkiaSharp;

namespace CornerOffice.Framework.Tests;

public sealed class DebugShapeTests : IDisposable
{
    private readonly Stage _stage = new(width: 200, height: 200);
    private readonly string _file = Path.GetTempFileName();

    public void Dispose()
    {
        _stage.Dispose();
        File.Delete(_file);
    }

    [Fact]
    public void DebugShapesAreDrawnIfTheCallerDefinesDebug()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -4);
        // The matrix applies only inside the using statement. It moves the red square from the
        // origin to x = -1, while the green one is drawn afterwards without it, at x = 1.
        using (new TemporaryGizmoMatrix(Matrix4x4.Translate(Vector3.Left))) DebugUtils.DrawSolidSquare(Vector3.Zero, 1, colour: Color.Red);
        DebugUtils.DrawSquare(Vector3.Right, 1, colour: Color.Green);
        _stage.SavePicture(_file);

        using var picture = SKBitmap.Decode(_file);
        Assert.Equal((true, false), (IsSeen(picture, -1, static pixel => pixel.Red), IsSeen(picture, 1, static pixel => pixel.Red)));
        Assert.Equal((false, true), (IsSeen(picture, -1, static pixel => pixel.Green), IsSeen(picture, 1, static pixel => pixel.Green)));
    }

    /// <summary>
    /// The remainder of the index is the pixel's column, and its sign relative to the middle tells
    /// the side. With a width of 200, column 30 gives -1 and column 170 gives 1, while column 100
    /// gives 0 and belongs to neither side.
    /// </summary>
    private static bool IsSeen(SKBitmap picture, int side, Func<SKColor, byte> channel) => picture.Pixels.Index()
        .Any(pixel => Math.Sign(pixel.Index % picture.Width - picture.Width / 2) == side && channel(pixel.Item) > 150);
}
