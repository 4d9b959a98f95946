namespace CornerOffice.Engine;

/// <summary>
/// The place of a UI element: a rectangle fixed to the one above it. Where it has no width or height of its own, it
/// takes that of what it shows.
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

    /// <summary>The place of the lower left anchor in the rectangle above, as fractions of its size.</summary>
    public Vector2 AnchorMin { get => _anchorMin ?? _anchor.Min(); set { _anchorMin = value; GoStale(); } }

    /// <summary>The place of the upper right anchor in the rectangle above, as fractions of its size.</summary>
    public Vector2 AnchorMax { get => _anchorMax ?? _anchor.Max(); set { _anchorMax = value; GoStale(); } }

    /// <summary>The point, as fractions of the own size, that is moved, and about which it turns and grows.</summary>
    public Vector2 Pivot { get => _pivot ?? _anchor.Pivot(); set { _pivot = value; GoStale(); } }

    /// <summary>From the anchors to the pivot.</summary>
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

    /// <summary>How much larger it is than the space between its anchors; its size, where they meet.</summary>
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

    /// <summary>The one side of <see cref="SizeDelta"/>. Set alone, it lets the other go on following what the rectangle shows.</summary>
    public float WidthDelta { get => SizeDelta.X; set { _width = value; GoStale(); } }

    /// <summary>The other side of <see cref="SizeDelta"/>; see <see cref="WidthDelta"/>.</summary>
    public float HeightDelta { get => SizeDelta.Y; set { _height = value; GoStale(); } }

    /// <summary>The whole width. Setting it gives the rectangle one of its own, whatever it shows.</summary>
    public float Width { get => Rect.Width; set { _width = value - (Rect.Width - SizeDelta.X); GoStale(); } }

    /// <summary>The whole height. Setting it gives the rectangle one of its own, whatever it shows.</summary>
    public float Height { get => Rect.Height; set { _height = value - (Rect.Height - SizeDelta.Y); GoStale(); } }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - Vector2.Scale(SizeDelta, Pivot);
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + Vector2.Scale(SizeDelta, Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The horizontal part of both offsets. The height goes on following what the rectangle shows.</summary>
    public void SetHorizontalOffsets(float min, float max)
    {
        WidthDelta = max - min;
        AnchoredPosition = new(min + (max - min) * Pivot.X, AnchoredPosition.Y);
    }

    /// <summary>The vertical part of both offsets. The width goes on following what the rectangle shows.</summary>
    public void SetVerticalOffsets(float min, float max)
    {
        HeightDelta = max - min;
        AnchoredPosition = new(AnchoredPosition.X, min + (max - min) * Pivot.Y);
    }

    /// <summary>Whether the layout above leaves it where its anchors put it, as a background.</summary>
    public bool IsFree { get => _free; set => _free = value; }

    /// <summary>The rectangle in its own space, where the pivot is at zero.</summary>
    public Rect Rect { get { Refresh(); return _rect; } }

    /// <summary>Sets anchors and pivot together.</summary>
    public void AnchorTo(Anchor anchor)
    {
        (_anchor, _anchorMin, _anchorMax, _pivot) = (anchor, null, null, null);
        GoStale();
    }

    /// <summary>Bottom left, top left, top right, bottom right. On overlay canvases in pixels of the window.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = TransformPoint(new(rect.XMin, rect.YMin, 0));
        corners[1] = TransformPoint(new(rect.XMin, rect.YMax, 0));
        corners[2] = TransformPoint(new(rect.XMax, rect.YMax, 0));
        corners[3] = TransformPoint(new(rect.XMax, rect.YMin, 0));
    }

    /// <summary>The place of a pixel of the window in its own space; false where the view does not meet its plane.</summary>
    public bool ScreenToLocal(Vector2 pixel, out Vector2 local)
    {
        local = default;
        return GameObject.GetComponentInParent<Canvas>() is { } canvas && MeetsAt(canvas.Root.RayThrough(pixel), out local);
    }

    /// <summary>Whether a pixel of the window, counted from its lower left corner, shows a part of the rectangle.</summary>
    public bool ContainsScreenPoint(Vector2 pixel) => ScreenToLocal(pixel, out var local) && Rect.Contains(local);

    /// <summary>The size of what it shows, for where it has none of its own.</summary>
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

    /// <summary>Whether its size has changed since the last call.</summary>
    internal bool TakeResize()
    {
        if (Rect.Size == _toldSize) return false;
        _toldSize = _rect.Size;
        return true;
    }

    /// <summary>The upright box around it in pixels of the window, as the player sees it.</summary>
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

    /// <summary>The upright box around four points.</summary>
    internal static Rect Around(ReadOnlySpan<Vector3> corners)
    {
        Vector2 min = corners[0], max = min;
        foreach (var corner in corners) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return Rect.MinMaxRect(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>Where a line of sight meets its plane, in its own space. It goes past whatever has shrunk to nothing.</summary>
    internal bool MeetsAt(Ray sight, out Vector2 local)
    {
        var plane = new Plane(Forward, Position);
        var meets = plane.Raycast(sight, out var distance);
        local = InverseTransformPoint(sight.GetPoint(distance));
        return meets && LossyScale is { X: not 0, Y: not 0 };
    }

    /// <summary>Lets both anchors meet in the upper left corner of the rectangle above.</summary>
    internal void FixToTopLeft()
    {
        if (AnchorMin == Vector2.Up && AnchorMax == Vector2.Up) return;
        AnchorMin = AnchorMax = Vector2.Up;
    }

    /// <summary>Puts the upper left corner so far right of and below that of the rectangle above; whether it was elsewhere.</summary>
    internal bool PlaceFromTopLeft(float x, float y)
    {
        FixToTopLeft();
        var (size, pivot) = (Rect.Size, Pivot);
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

    /// <summary>The nearest rectangle upward: a plain object between two rectangles does not part them.</summary>
    private RectTransform? Above
    {
        get
        {
            for (var above = Parent; above is not null; above = above.Parent)
                if (above is RectTransform rect) return rect;
            return null;
        }
    }

    /// <summary>The point between the anchors from which the pivot is measured.</summary>
    private Vector2 AnchorPoint(Rect space) =>
        space.Min + Vector2.Scale(space.Size, AnchorMin + Vector2.Scale(AnchorMax - AnchorMin, Pivot));

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SetHorizontalOffsets(min.X, max.X);
        SetVerticalOffsets(min.Y, max.Y);
    }
}
