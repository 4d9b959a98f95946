namespace CornerOffice.Engine;

/// <summary>Shows a part of a larger element. The mouse wheel and dragging scroll it.</summary>
public sealed class ScrollView : UIComponent, IArranger, IMask, IScrollHandler, IDragHandler
{
    private const float UnitsPerNotch = 120;

    [Authored] private RectTransform _content = null!;

    private Vector2 _position = new(0, 1);

    /// <summary>The element that is scrolled.</summary>
    public RectTransform Content { get => _content; set => _content = value; }

    /// <summary>The vertical scroll position: 1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition { get => _position.Y; set => _position.Y = Mathf.Clamp01(value); }

    /// <summary>The horizontal scroll position: 0 at the left, 1 at the right.</summary>
    public float HorizontalPosition { get => _position.X; set => _position.X = Mathf.Clamp01(value); }

    /// <summary>How much larger the content is than the visible part.</summary>
    private Vector2 Hidden => Vector2.Max(_content.Rect.Size - RectTransform.Rect.Size, Vector2.Zero);

    bool IArranger.Arrange()
    {
        var hidden = Hidden;
        return _content.PlaceFromTopLeft(-hidden.X * _position.X, -hidden.Y * (1 - _position.Y));
    }

    void IMask.Apply(UIBatch batch, in DrawSpace space) => Mask.Apply(batch, space, RectTransform.Rect);
    bool IMask.LetsThrough(Vector2 point) => RectTransform.Rect.Contains(point);

    void IScrollHandler.OnScroll(PointerEvent pointer) => Move(new(0, -pointer.Scroll * UnitsPerNotch));
    void IDragHandler.OnDrag(PointerEvent pointer) => Move(pointer.Delta / Transform.LossyScale.X);

    /// <summary>Moves the content by a distance in its own units.</summary>
    private void Move(Vector2 by)
    {
        var hidden = Hidden;
        if (hidden.X > 0) HorizontalPosition -= by.X / hidden.X;
        if (hidden.Y > 0) VerticalPosition -= by.Y / hidden.Y;
    }
}
