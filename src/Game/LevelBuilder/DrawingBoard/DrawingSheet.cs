namespace CornerOffice.LevelBuilder;

/// <summary>
/// The area on which players draw, behind the panels. The left button or a finger uses the chosen tool. Other buttons move the view, and
/// the wheel zooms.
/// </summary>
public sealed class DrawingSheet : Behaviour, IPointerDownHandler, IDragHandler, IPointerUpHandler, IScrollHandler
{
    [Authored] private DrawingBoard _board = null!;

    /// <summary>The mouse or the finger that is drawing. Other fingers are ignored.</summary>
    private PointerEvent? _pen;
    private Vector3 _start;
    private Vector2? _previewedAt;

    protected override void OnFrame()
    {
        var pixel = _pen?.Position ?? (EventSystem.Hovered == GameObject ? Input.Pointer : null);
        if (pixel == _previewedAt) return;
        _previewedAt = pixel;
        if (pixel is { } at) _board.Preview(StrokeTo(at));
        else _board.Marks.Hide();
    }

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer)
    {
        if (_pen is not null || MovesView(pointer)) return;
        _pen = pointer;
        _start = _board.View.PointAt(pointer.Position);
    }

    void IDragHandler.OnDrag(PointerEvent pointer)
    {
        if (MovesView(pointer)) _board.View.Pan(pointer.Position - pointer.Delta, pointer.Position);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent pointer)
    {
        if (pointer != _pen || pointer.Button != PointerButton.Left) return;
        _board.Apply(StrokeTo(pointer.Position));
        _pen = null;
    }

    void IScrollHandler.OnScroll(PointerEvent pointer)
    {
        _board.View.Zoom(pointer.Scroll);
        _previewedAt = null;
    }

    private bool MovesView(PointerEvent pointer) => pointer.Button != PointerButton.Left || _board.Tool is PanTool;

    private Stroke StrokeTo(Vector2 pixel)
    {
        var end = _board.View.PointAt(pixel);
        return new(_pen is null ? end : _start, end, _board.View.SightThrough(pixel));
    }
}
