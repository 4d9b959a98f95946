namespace CornerOffice.Engine;

/// <summary>
/// The position and size of a UI element: a rectangle that is anchored to the parent's rectangle. If no size is set and both anchors are
/// at the same point, the rectangle is as large as its content.
/// </summary>
[WrittenAs("Rect")]
public sealed class RectTransform : Transform
{
    [Authored] private Anchor _anchor;
    [Authored] private Vector2? _anchorMin;
    [Authored] private Vector2? _anchorMax;
    [Authored] private Vector2? _pivot;
    [Authored] private Vector2 _offset;
    [Authored] private Vector2? _size;
    [Authored] private float? _width;
    [Authored] private float? _height;
    [Authored] private bool _free;

    private Vector2 _contentSize;
    private Rect _rect;
    private Vector2 _toldSize;

    /// <summary>The position of the lower left anchor in the parent's rectangle, as fractions of the parent's size.</summary>
    public Vector2 AnchorMin { get => _anchorMin ?? _anchor.Min(); set { _anchorMin = value; GoStale(); } }

    /// <summary>The position of the upper right anchor in the parent's rectangle, as fractions of the parent's size.</summary>
    public Vector2 AnchorMax { get => _anchorMax ?? _anchor.Max(); set { _anchorMax = value; GoStale(); } }

    /// <summary>
    /// The point, as fractions of the rectangle's size, that defines its position, and around which it is rotated and scaled.
    /// </summary>
    public Vector2 Pivot { get => _pivot ?? _anchor.Pivot(); set { _pivot = value; GoStale(); } }

    /// <summary>The position of the pivot relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => Above is null ? LocalPosition : _offset;
        set
        {
            if (Above is null) LocalPosition = new(value.X, value.Y, LocalPosition.Z);
            _offset = value;
            GoStale();
        }
    }

    /// <summary>
    /// How much larger the rectangle is than the space between its anchors. If both anchors are at the same point, this is the whole
    /// size.
    /// </summary>
    public Vector2 SizeDelta
    {
        get => new(
            _width ?? _size?.X ?? (AnchorMin.X == AnchorMax.X ? _contentSize.X : 0),
            _height ?? _size?.Y ?? (AnchorMin.Y == AnchorMax.Y ? _contentSize.Y : 0));
        set
        {
            (_size, _width, _height) = (value, null, null);
            GoStale();
        }
    }

    /// <summary>The width of <see cref="SizeDelta"/>. If only this is set, the height still follows the content.</summary>
    public float WidthDelta { get => SizeDelta.X; set { _width = value; GoStale(); } }

    /// <summary>The height of <see cref="SizeDelta"/>. If only this is set, the width still follows the content.</summary>
    public float HeightDelta { get => SizeDelta.Y; set { _height = value; GoStale(); } }

    /// <summary>The whole width. Once it is set, it no longer follows the content.</summary>
    public float Width { get => Rect.Width; set { _width = value - (Rect.Width - SizeDelta.X); GoStale(); } }

    /// <summary>The whole height. Once it is set, it no longer follows the content.</summary>
    public float Height { get => Rect.Height; set { _height = value - (Rect.Height - SizeDelta.Y); GoStale(); } }

    /// <summary>The position of the lower left corner relative to the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - Vector2.Scale(SizeDelta, Pivot);
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The position of the upper right corner relative to the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + Vector2.Scale(SizeDelta, Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>Sets the x of both offsets. The height still follows the content, if it did so before.</summary>
    public void SetHorizontalOffsets(float min, float max)
    {
        WidthDelta = max - min;
        AnchoredPosition = new(min + (max - min) * Pivot.X, AnchoredPosition.Y);
    }

    /// <summary>Sets the y of both offsets. The width still follows the content, if it did so before.</summary>
    public void SetVerticalOffsets(float min, float max)
    {
        HeightDelta = max - min;
        AnchoredPosition = new(AnchoredPosition.X, min + (max - min) * Pivot.Y);
    }

    /// <summary>
    /// Whether the parent's layout ignores the element, so that its anchors decide its position. Used for backgrounds, frames and the
    /// like.
    /// </summary>
    public bool IsFree { get => _free; set => _free = value; }

    /// <summary>The rectangle in its own space, where the pivot is at (0, 0).</summary>
    public Rect Rect { get { Refresh(); return _rect; } }

    /// <summary>Sets the anchors and the pivot together.</summary>
    public void AnchorTo(Anchor anchor)
    {
        (_anchor, _anchorMin, _anchorMax, _pivot) = (anchor, null, null, null);
        GoStale();
    }

    /// <summary>
    /// Fills in the corners in the order lower left, upper left, upper right, lower right. On overlay canvases they are in pixels of the
    /// window.
    /// </summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = TransformPoint(new(rect.XMin, rect.YMin, 0));
        corners[1] = TransformPoint(new(rect.XMin, rect.YMax, 0));
        corners[2] = TransformPoint(new(rect.XMax, rect.YMax, 0));
        corners[3] = TransformPoint(new(rect.XMax, rect.YMin, 0));
    }

    /// <summary>
    /// Gets the position of a pixel of the window in the rectangle's own space. Returns false if the rectangle is on no canvas or is
    /// scaled to nothing, or if the line of sight through the pixel misses the rectangle's plane.
    /// </summary>
    public bool ScreenToLocal(Vector2 pixel, out Vector2 local)
    {
        local = default;
        return GameObject.GetComponentInParent<Canvas>() is { } canvas && MeetsAt(canvas.Root.RayThrough(pixel), out local);
    }

    /// <summary>Whether a pixel is within the rectangle. Pixels count from the lower left corner of the window.</summary>
    public bool ContainsScreenPoint(Vector2 pixel) => ScreenToLocal(pixel, out var local) && Rect.Contains(local);

    /// <summary>The size of the content, for a rectangle without a size of its own.</summary>
    internal Vector2 ContentSize
    {
        get => _contentSize;
        set
        {
            if (_contentSize == value) return;
            _contentSize = value;
            GoStale();
        }
    }

    internal bool HasOwnWidth => _width.HasValue || _size.HasValue || AnchorMin.X != AnchorMax.X;

    /// <summary>Returns whether the size has changed since the last call.</summary>
    internal bool TakeResize()
    {
        if (Rect.Size == _toldSize) return false;
        _toldSize = _rect.Size;
        return true;
    }

    /// <summary>The bounding rectangle on the screen, in pixels of the window.</summary>
    public Rect ScreenRect
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            GetWorldCorners(corners);
            var camera = GameObject.GetComponentInParent<Canvas>()?.Root.Camera;
            if (camera != null)
                foreach (ref var corner in corners) corner = camera.WorldToScreenPoint(corner);
            return Around(corners);
        }
    }

    /// <summary>The bounding rectangle in the viewport, from 0 to 1 on both axes.</summary>
    public Rect AreaInView
    {
        get
        {
            var (area, unit) = (ScreenRect, new Vector2(1f / Screen.Width, 1f / Screen.Height));
            return new(Vector2.Scale(area.Position, unit), Vector2.Scale(area.Size, unit));
        }
    }

    /// <summary>Returns the bounding rectangle of some points.</summary>
    internal static Rect Around(ReadOnlySpan<Vector3> corners)
    {
        Vector2 min = corners[0], max = min;
        foreach (var corner in corners) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return Rect.MinMaxRect(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>
    /// Gets the position where a ray meets the rectangle's plane, in the rectangle's own space. Returns false if it misses the plane, or
    /// if the rectangle is scaled to nothing.
    /// </summary>
    internal bool MeetsAt(Ray sight, out Vector2 local)
    {
        var plane = new Plane(Forward, Position);
        var meets = plane.Raycast(sight, out var distance);
        local = InverseTransformPoint(sight.GetPoint(distance));
        return meets && LossyScale is { X: not 0, Y: not 0 };
    }

    /// <summary>Puts both anchors in the upper left corner of the parent's rectangle.</summary>
    internal void FixToTopLeft()
    {
        if (AnchorMin == Vector2.Up && AnchorMax == Vector2.Up) return;
        AnchorMin = AnchorMax = Vector2.Up;
    }

    /// <summary>
    /// Places the upper left corner <paramref name="x"/> to the right of the parent's upper left corner, and <paramref name="y"/> below
    /// it. Returns whether the rectangle has moved.
    /// </summary>
    internal bool PlaceFromTopLeft(float x, float y)
    {
        FixToTopLeft();
        var size = Rect.Size;
        var pivot = Pivot;
        var place = new Vector2(x + size.X * pivot.X, -y - size.Y * (1 - pivot.Y));
        if (place == _offset) return false;
        AnchoredPosition = place;
        return true;
    }

    private protected override Vector3 Settle(Vector3 local)
    {
        var above = Above;
        var space = above?.Rect ?? default;
        var size = Vector2.Scale(AnchorMax - AnchorMin, space.Size) + SizeDelta;
        _rect = new(-Vector2.Scale(size, Pivot), size);
        if (above is null) return local;

        var place = AnchorPoint(space) + _offset;
        return new(place.X, place.Y, local.Z);
    }

    private protected override void OnPlaced(Vector3 local)
    {
        if (Above is { } above) _offset = (Vector2)local - AnchorPoint(above.Rect);
    }

    /// <summary>The nearest parent that has a rectangle. Objects without one are skipped.</summary>
    private RectTransform? Above
    {
        get
        {
            for (var above = Parent; above is not null; above = above.Parent)
                if (above is RectTransform rect) return rect;
            return null;
        }
    }

    /// <summary>Returns the point between the anchors from which the pivot is measured.</summary>
    private Vector2 AnchorPoint(Rect space) =>
        space.Min + Vector2.Scale(space.Size, AnchorMin + Vector2.Scale(AnchorMax - AnchorMin, Pivot));

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SetHorizontalOffsets(min.X, max.X);
        SetVerticalOffsets(min.Y, max.Y);
    }
}
