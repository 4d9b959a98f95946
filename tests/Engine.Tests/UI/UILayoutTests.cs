/*
 * Checks where the layout puts rectangles, mostly by comparing sizes and screen rectangles with
 * sums worked out by hand. Each test hangs elements under one canvas, sets anchors, sizes or
 * layout components, and usually calls Canvas.UpdateAll once before it measures. One update must
 * be enough, even where a size depends on a text or on a resize handler. The expected numbers rest
 * on a screen of 1920 by 1080 unless a test sets another size.
 */
namespace CornerOffice.Engine.Tests;

public sealed class UILayoutTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Canvas _canvas = new GameObject("Canvas").AddComponent<Canvas>();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The canvas is scaled by the smaller of width / 1920 and height / 1080, so it never has less
    /// room than 1920 by 1080. For 1024 by 768 the scale is 0.533, and the height becomes 768 /
    /// 0.533 = 1440.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1920, 1080)]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(2560, 1080, 2560, 1080)]
    [InlineData(1024, 768, 1920, 1440)]
    public void TheLayoutFitsEveryWindowSize(int width, int height, float canvasWidth, float canvasHeight)
    {
        Screen.SetSize(width, height);
        Canvas.UpdateAll();
        Assert.Equal(new(canvasWidth, canvasHeight), _canvas.RectTransform.Rect.Size, Near);
        Assert.Equal(new(0, 0, width, height), _canvas.RectTransform.ScreenRect, Near);
    }

    /// <summary>
    /// On a stretched axis the size is added to that of the parent: Fill gives 1920 + 200 = 2120,
    /// and half of the surplus hangs over at the left, hence -100. On the other axes the position
    /// counts from the anchored edge: for BottomRight, 1920 - 20 - 200 = 1700.
    /// </summary>
    [Theory]
    [InlineData(Anchor.Left, 120, 40, 120, 540, 200, 80)]
    [InlineData(Anchor.BottomRight, -20, 10, 1700, 10, 200, 80)]
    [InlineData(Anchor.Fill, 0, 0, -100, -40, 2120, 1160)]
    [InlineData(Anchor.FillTop, 0, -10, -100, 990, 2120, 80)]
    public void AnchorsPlaceAndSizeARectangle(Anchor anchor, float x, float y, float left, float bottom, float width, float height)
    {
        var element = Add(_canvas.Transform);
        element.AnchorTo(anchor);
        (element.AnchoredPosition, element.SizeDelta) = (new(x, y), new(200, 80));
        Assert.Equal(new(left, bottom, width, height), element.ScreenRect, Near);
    }

    [Fact]
    public void PositionAndOffsetsOfARectangleAgree()
    {
        var parent = Add(_canvas.Transform);
        parent.SizeDelta = new(400, 200);
        var child = Add(parent);
        (child.AnchorMin, child.AnchorMax) = (Vector2.Zero, Vector2.One);
        (child.OffsetMin, child.OffsetMax) = (new(10, 20), new(-30, -40));
        // The offsets are insets from the parent's corners: 400 - 10 - 30 = 360 and 200 - 20 - 40
        // = 140.
        Assert.Equal(new(360, 140), child.Rect.Size, Near);

        child.Position = parent.TransformPoint(new(5, 5, 0));
        Assert.Equal(new(5, 5), child.AnchoredPosition, Near);
        parent.SizeDelta = new(500, 200);
        // Both anchors stretch with the parent, so the 40 units of inset remain: 500 - 40 = 460.
        // The centre stays where it was put.
        Assert.Equal(460, child.Rect.Width, 0.01f);
        Assert.Equal(new Vector3(5, 5, 0), child.LocalPosition);
    }

    [Fact]
    public void AColumnFitsItsTextsInTheFirstFrame()
    {
        var column = Add(_canvas.Transform).GameObject.AddComponent<Column>();
        (column.Spacing, column.Padding) = (10, 20);
        var first = Add(column.Transform).GameObject.AddComponent<Text>();
        var second = Add(column.Transform);
        second.SizeDelta = new(300, 50);
        first.Value = "Resume";
        Canvas.UpdateAll();

        var size = column.RectTransform.Rect.Size;
        // The width is that of the wider child plus padding, 300 + 2 * 20. The height adds 50 for
        // the second child, 10 for spacing and 40 for padding to the text.
        Assert.Equal(new(340, first.MeasuredSize.Y + 100), size, Near);
        // Local positions count from the column's centre. Going down from the top edge come the
        // padding, the text, the spacing and half of the second child's height.
        Assert.Equal(size.Y / 2 - 20 - first.MeasuredSize.Y - 10 - 25, second.LocalPosition.Y, 0.01f);

        first.GameObject.SetActive(false);
        Canvas.UpdateAll();
        // An inactive child takes up neither height nor spacing, which leaves 20 + 50 + 20.
        Assert.Equal(new(340, 90), column.RectTransform.Rect.Size, Near);
        Assert.Equal(Vector3.Zero, second.LocalPosition);
    }

    [Fact]
    public void AStretchedTextWrapsAndMovesWhatFollows()
    {
        var column = Add(_canvas.Transform).GameObject.AddComponent<Column>();
        column.Alignment = LayoutAlignment.Stretch;
        column.RectTransform.Width = 300;
        var text = Add(column.Transform).GameObject.AddComponent<Text>();
        text.Value = "Memo to all staff: the stairs are closed, the windows are open.";
        var below = Add(column.Transform);
        below.Height = 30;
        Canvas.UpdateAll();
        // The text gets this high only by wrapping at the column's width of 300, so the width has
        // to be settled before the height is measured.
        Assert.True(text.RectTransform.Rect.Height > text.FontSize * 2.5f);
        Assert.Equal(text.RectTransform.Rect.Height + 30, column.RectTransform.Rect.Height, 0.01f);
        Assert.Equal(text.RectTransform.ScreenRect.YMin, below.ScreenRect.YMax, 0.01f);
    }

    [Fact]
    public void AGridFillsItsRowsAndTweensCanMoveItsCells()
    {
        var grid = Add(_canvas.Transform).GameObject.AddComponent<Grid>();
        (grid.Columns, grid.Spacing) = (3, 10);
        var background = Add(grid.Transform);
        background.AnchorTo(Anchor.Fill);
        // A free element is left out of the cells. Otherwise the background would take the first
        // cell and push the others along.
        background.IsFree = true;
        var cells = Enumerable.Range(0, 4).Select(_ => Add(grid.Transform)).ToArray();
        Canvas.UpdateAll();
        // Four cells in three columns make two rows. With cells of 100 by 100 that is 3 * 100 + 2
        // * 10 wide and 2 * 100 + 10 high.
        Assert.Equal(new(320, 210), grid.RectTransform.Rect.Size, Near);
        Assert.Equal(grid.RectTransform.ScreenRect, background.ScreenRect, Near);
        Assert.Equal(cells[0].LocalPosition + new Vector3(0, -110, 0), cells[3].LocalPosition);

        cells[1].AnchoredPosition += Vector2.Up * 5;
        var moved = cells[1].LocalPosition;
        Canvas.UpdateAll();
        // An update without any change to the layout must not put the cell back, or a tween could
        // not move it.
        Assert.Equal(moved, cells[1].LocalPosition);
    }

    [Fact]
    public void AScrollViewBeginsAtTheTop()
    {
        var view = Add(_canvas.Transform).GameObject.AddComponent<ScrollView>();
        view.RectTransform.SizeDelta = new(200, 100);
        view.Content = Add(view.Transform);
        view.Content.SizeDelta = new(200, 300);
        Canvas.UpdateAll();
        Assert.Equal(view.RectTransform.ScreenRect.YMax, view.Content.ScreenRect.YMax, 0.01f);
        // Position 0 is the bottom: the content, 200 higher than the view, moves up until the
        // lower edges meet.
        view.VerticalPosition = 0;
        Canvas.UpdateAll();
        Assert.Equal(view.RectTransform.ScreenRect.YMin, view.Content.ScreenRect.YMin, 0.01f);
    }

    [Fact]
    public void ACameraCanvasFillsTheViewAndConvertsPoints()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        // The camera is moved and turned so that a conversion which ignored its pose would give
        // wrong points.
        camera.Transform.SetPositionAndRotation(new(3, 2, -5), Quaternion.Euler(10, 30, 0));
        (_canvas.Mode, _canvas.PlaneDistance) = (CanvasMode.Camera, 7);
        var element = Add(_canvas.Transform);
        element.AnchorTo(Anchor.TopLeft);
        element.SizeDelta = new(100, 50);
        Canvas.UpdateAll();
        // The rectangle passes through the camera's projection and back to pixels, so this allows
        // half a pixel instead of the tolerance in Near.
        Assert.Equal(new(0, 1030, 100, 50), element.ScreenRect, (a, b) => (a.Min - b.Min).Magnitude + (a.Max - b.Max).Magnitude < 0.5f);
        Assert.True(element.ContainsScreenPoint(new(90, 1070)));
        Assert.False(element.ContainsScreenPoint(new(110, 1070)));
    }

    [Fact]
    public void ARectangleWithAFixedAspectIsRightInTheFirstFrame()
    {
        var picture = Add(_canvas.Transform);
        picture.AnchorTo(Anchor.FillLeft);
        picture.GameObject.AddComponent<TwiceAsWideAsHigh>();
        Screen.SetSize(1920, 1440);
        Canvas.UpdateAll();
        Assert.Equal(new(2880, 1440), picture.Rect.Size, Near);
    }

    private sealed class TwiceAsWideAsHigh : UIComponent, IResizeHandler
    {
        /// <summary>
        /// The width follows from the height, and the height comes from the parent through the
        /// anchors. Setting the width therefore does not change its own input, and the resizing
        /// settles.
        /// </summary>
        public void OnResize() => RectTransform.Width = RectTransform.Rect.Height * 2;
    }

    private static RectTransform Add(Transform parent)
    {
        var element = new GameObject("Element").AddComponent<RectTransform>();
        // Without the world pose, the element keeps its local values and so starts out relative to
        // its new parent.
        element.SetParent(parent, keepWorldPose: false);
        return element;
    }

    private static bool Near(Vector2 a, Vector2 b) => (a - b).Magnitude < 0.01f;
    private static bool Near(Rect a, Rect b) => Near(a.Min, b.Min) && Near(a.Max, b.Max);
}
