/*
 * Builds small menus under one canvas and inspects the vertices, masks and draw calls that the
 * painter leaves in a shared batch. Draw updates the canvases and then paints, so a test changes
 * its elements, calls Draw and reads the batch afterwards. The last test checks instead that a
 * malformed sprite path is reported.
 */
namespace CornerOffice.Engine.Tests;

public sealed class UIDrawingTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly UIBatch _batch = new();
    private readonly UIPainter _painter;
    private readonly Canvas _canvas = new GameObject("Canvas").AddComponent<Canvas>();

    public UIDrawingTests() => _painter = new(_batch);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AWholeMenuTakesOneDrawCallAndNoAllocations()
    {
        var column = Add<Column>(_canvas.Transform);
        for (var i = 0; i < 12; i++)
        {
            var panel = Add<Image>(column.Transform);
            panel.RectTransform.SizeDelta = new(400, 60);
            panel.GameObject.AddComponent<Button>();
            Add<Text>(panel.Transform).Value = "Press <button=South> to <color=#ff0000>resign</color> 辞职";
        }
        // The first frames may allocate while buffers grow and texts are prepared. They are drawn
        // before the measurement, which is about a menu that no longer changes.
        for (var i = 0; i < 3; i++) Draw();
        Assert.Equal(1, _batch.Calls.Length);
        Assert.True(_batch.Vertices.Length > 12 * 16 * 4);

        // The count belongs to this thread, so tests that run on other threads do not disturb it.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) Draw();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void GroupsFadeAndMasksNest()
    {
        var group = Add<CanvasGroup>(_canvas.Transform);
        group.Alpha = 0.5f;
        var outer = Add<Mask>(group.Transform);
        outer.RectTransform.SizeDelta = new(300, 300);
        var inner = Add<Mask>(outer.Transform);
        inner.RectTransform.SizeDelta = new(100, 100);
        Add<Image>(inner.Transform).RectTransform.SizeDelta = new(50, 50);
        Draw();
        var masks = _batch.Masks;
        // Each mask holds the index of the one around it, and -1 ends the chain. The image's
        // vertices carry index 1, the inner mask, from which the outer one is reached.
        Assert.Equal((2, -1, 0), (masks.Length, masks[0].Outer, masks[1].Outer));
        Assert.Equal(1, _batch.Vertices[0].Mask);
        // A colour is packed with 16 bits to a channel, and a full channel stands for
        // UIVertex.Brightest. Half alpha is thus stored as 0.5 divided by that value.
        Assert.Equal(0.5f / UIVertex.Brightest, (_batch.Vertices[0].Color >> 48) / 65535f, 0.001f);

        group.Alpha = 0;
        Draw();
        // A fully faded group adds no vertices at all, rather than transparent ones.
        Assert.Equal(0, _batch.Vertices.Length);
    }

    /// <summary>
    /// An upright rectangle is cut to the mask, together with its shading. A rotated one stays whole, and the shader hides what is
    /// outside.
    /// </summary>
    [Fact]
    public void OnlyWhatIsInsideAMaskIsDrawn()
    {
        var window = Add<Mask>(_canvas.Transform);
        window.RectTransform.SizeDelta = new(100, 100);
        var panel = Add<Image>(window.Transform);
        panel.RectTransform.SizeDelta = new(60, 200);
        (panel.Color, panel.Shade) = (Color.White, Color.Black);
        Draw();
        var (lower, upper) = (_batch.Vertices[0], _batch.Vertices[2]);
        Assert.Equal(-50, lower.Local.Y, 0.01f);
        Assert.Equal(50, upper.Local.Y, 0.01f);
        // The panel reaches from -100 to 100 and shades from black at the bottom to white at the
        // top. Cut at -50 and 50, its edges have a brightness of 0.25 and 0.75, which is a ratio
        // of 3.
        Assert.Equal(3, (upper.Color & ushort.MaxValue) / (double)(lower.Color & ushort.MaxValue), 0.1);

        panel.Transform.EulerAngles = new(0, 0, 10);
        Draw();
        Assert.Equal(100, _batch.Vertices[2].Local.Y, 1f);

        panel.Transform.EulerAngles = default;
        // The panel now spans 100 to 300, wholly above the mask's upper edge at 50.
        panel.RectTransform.AnchoredPosition = new(0, 200);
        Draw();
        Assert.Equal(0, _batch.Vertices.Length);
    }

    [Fact]
    public void APictureThatCannotBeDrawnIsReported()
    {
        using var content = new TestContent(("data/sprites.yaml", "Sprite: { Good: { path: M0 0h4v4Z }, Bad: { path: a kitten } }"));
        // Single also proves that the well-formed sprite causes no message.
        Assert.Contains("a kitten", Assert.Single(Assets.Check()));
    }

    private void Draw()
    {
        Canvas.UpdateAll();
        _painter.Paint(Screen.Width, Screen.Height);
    }

    private static T Add<T>(Transform parent) where T : UIComponent, new()
    {
        var element = new GameObject(typeof(T).Name).AddComponent<T>();
        element.Transform.SetParent(parent, keepWorldPose: false);
        return element;
    }
}
