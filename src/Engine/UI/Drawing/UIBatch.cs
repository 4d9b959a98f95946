using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// Everything that the UI shows in one frame, with four vertices for each panel, letter and picture. It works without a graphics card.
/// </summary>
internal sealed class UIBatch
{
    public const int MaxMasks = 32;

    /// <summary>
    /// At the plain quality, a panel of more square pixels than this, without rounded corners or a border, gets a draw call of its own,
    /// because a simpler shader draws it faster.
    /// </summary>
    private const float LargePixels = 20000;

    private static readonly Rect _whole = new(0, 0, 1, 1);

    private readonly List<UIVertex> _vertices = [];
    private readonly List<UIDrawCall> _calls = [];
    private readonly List<UIMask> _masks = [];

    public ReadOnlySpan<UIVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    public ReadOnlySpan<UIDrawCall> Calls => CollectionsMarshal.AsSpan(_calls);
    public ReadOnlySpan<UIMask> Masks => CollectionsMarshal.AsSpan(_masks);

    /// <summary>The opacity of everything that is added next. The opacity of all groups around it is included.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The index of the mask for everything that is added next, or -1 for none.</summary>
    public int Mask { get; set; } = -1;

    public void Clear()
    {
        _vertices.Clear();
        _calls.Clear();
        _masks.Clear();
        (Alpha, Mask) = (1, -1);
    }

    /// <summary>
    /// Sets whether everything that is added next is in the scene, where nearer objects hide it, or over the whole picture.
    /// </summary>
    public void StandInScene(bool inScene) => Begin(new(0, null, inScene));

    /// <summary>
    /// Adds a mask for everything that is added next. When there are too many masks it is ignored, since showing too much is better than
    /// too little.
    /// </summary>
    public void AddMask(in UIMask mask)
    {
        if (_masks.Count == MaxMasks) return;
        _masks.Add(mask with { Outer = Mask });
        Mask = _masks.Count - 1;
    }

    /// <summary>
    /// Adds a panel, its shadow or its border. Rounded corners belong to the whole panel, even if only a part of it is visible.
    /// </summary>
    public void AddPanel(in DrawSpace space, Rect whole, Rect visible, in UIPaint paint)
    {
        if (IsLargeAndBare(space, visible, paint))
        {
            var before = _calls[^1];
            Begin(before with { IsBare = true });
            Add(space, visible, whole, default, UIVertex.Panel, paint);
            Begin(before);
            return;
        }

        var margin = MathF.Max(0, paint.Blur) + 1 / space.PixelsPerUnit;
        var seen = visible == whole ? Grow(whole, margin) : Rect.MinMaxRect(
            visible.XMin == whole.XMin ? whole.XMin - margin : visible.XMin,
            visible.YMin == whole.YMin ? whole.YMin - margin : visible.YMin,
            visible.XMax == whole.XMax ? whole.XMax + margin : visible.XMax,
            visible.YMax == whole.YMax ? whole.YMax + margin : visible.YMax);
        Add(space, seen, whole, default, UIVertex.Panel, paint);
    }

    /// <summary>Adds a part of the atlas.</summary>
    public void AddCell(in DrawSpace space, Rect place, Rect texels, in UIPaint paint) =>
        Add(space, place, place, texels, UIVertex.Cell, paint);

    /// <summary>Adds a whole texture, which needs a draw call of its own.</summary>
    public void AddTexture(in DrawSpace space, Rect place, Texture texture, in UIPaint paint)
    {
        var before = _calls[^1];
        Begin(before with { Texture = texture });
        // The image ends in the middle of its outermost pixels. Beyond that, the texture repeats, and its opposite edge would be visible.
        var texel = new Vector2(1f / texture.Width, 1f / texture.Height);
        Add(space, place, place, new(texel / 2, Vector2.One - texel), UIVertex.Texture, paint);
        Begin(before);
    }

    private bool IsLargeAndBare(in DrawSpace space, Rect visible, in UIPaint paint)
    {
        if (!Quality.Current.IsPlain || Mask >= 0 || _calls[^1].InScene || !space.IsUpright) return false;
        if (paint is not { Corner: 0, Border: 0, Blur: 0, Fill: 1 }) return false;
        return visible.Width * visible.Height * space.PixelsPerUnit * space.PixelsPerUnit > LargePixels;
    }

    private void Begin(UIDrawCall call)
    {
        if (_calls.Count > 0 && _calls[^1] with { First = 0 } == call with { First = 0 }) return;
        if (_calls.Count > 0 && _calls[^1].First == _vertices.Count) _calls.RemoveAt(_calls.Count - 1);
        _calls.Add(call with { First = _vertices.Count });
    }

    private void Add(in DrawSpace space, Rect place, Rect shape, Rect texels, float kind, in UIPaint paint)
    {
        // Invisible things are left out, since they would take as long to draw as visible ones.
        if (paint.Top.A <= 0 && paint.Bottom.A <= 0 && (paint.Border <= 0 || paint.BorderColor.A <= 0)) return;
        var part = CutToMask(space, place, out var mask);
        if (part.Width <= 0 || part.Height <= 0) return;

        Begin(_calls[^1] with { IsMasked = mask >= 0 });
        var vertex = new UIVertex
        {
            HalfSize = shape.Size / 2,
            Corner = MathF.Min(paint.Corner, MathF.Min(shape.Width, shape.Height) / 2),
            Edge = paint.Blur > 0 ? -paint.Blur : paint.Border,
            Fill = paint.Fill,
            Kind = kind,
            Mask = mask,
            Border = Pack(paint.BorderColor),
        };
        var (bottom, top) = (Pack(paint.ColorAt(part.YMin)), Pack(paint.ColorAt(part.YMax)));
        var center = shape.Center;
        for (var corner = 0; corner < 4; corner++)
        {
            var (right, up) = (corner is 1 or 2, corner is 2 or 3);
            var share = new Vector2(right ? part.XMax : part.XMin, up ? part.YMax : part.YMin);
            var point = place.PointAt(share);
            vertex.Position = space.ToClip(point);
            vertex.Local = point - center;
            vertex.Texel = texels.PointAt(share);
            vertex.Color = up ? top : bottom;
            _vertices.Add(vertex);
        }
    }

    /// <summary>
    /// Returns the part of a rectangle inside its mask, as shares of the rectangle's size. The whole rectangle is returned if it is
    /// rotated against its mask, if it is in the scene, or if the mask is a hole. Sets <paramref name="mask"/> to the mask that must
    /// still be drawn. If the mask has straight edges, the cut has already done its work. The plain quality then leaves the mask out,
    /// because software rendering takes twice as long with one.
    /// </summary>
    private Rect CutToMask(in DrawSpace space, Rect place, out int mask)
    {
        mask = Mask;
        if (mask < 0 || _calls[^1].InScene || _masks[mask] is not { IsHole: 0 } cut) return _whole;

        var (min, max) = (cut.ToMask(space.ToPixels(place.Min)), cut.ToMask(space.ToPixels(place.Max)));
        var lowerRight = cut.ToMask(space.ToPixels(new(place.XMax, place.YMin)));
        var isUpright = max.X > min.X && max.Y > min.Y && Vector2.Distance(lowerRight, new(max.X, min.Y)) < 0.01f;
        if (!isUpright) return _whole;

        if (Quality.Current.IsPlain && cut.HasStraightEdges) mask = (int)cut.Outer;
        return Rect.MinMaxRect(
            Mathf.InverseLerp(min.X, max.X, -cut.HalfSize.X), Mathf.InverseLerp(min.Y, max.Y, -cut.HalfSize.Y),
            Mathf.InverseLerp(min.X, max.X, cut.HalfSize.X), Mathf.InverseLerp(min.Y, max.Y, cut.HalfSize.Y));
    }

    private ulong Pack(Color color)
    {
        var alpha = color.A * Alpha;
        return Pack(color.R) | Pack(color.G) << 16 | Pack(color.B) << 32 | Pack(alpha) << 48;
    }

    private static ulong Pack(float channel) => (ulong)(Mathf.Clamp(channel / UIVertex.Brightest, 0, 1) * ushort.MaxValue);

    private static Rect Grow(Rect rect, float by) => new(rect.X - by, rect.Y - by, rect.Width + 2 * by, rect.Height + 2 * by);
}

/// <summary>The colours and the edge of a panel, letter or picture.</summary>
internal record struct UIPaint(Color Top, Color Bottom)
{
    public UIPaint(Color color) : this(color, color) { }

    public float Corner { get; set; }
    public float Border { get; set; }
    public Color BorderColor { get; set; }

    /// <summary>The distance to which a shadow reaches beyond its shape.</summary>
    public float Blur { get; set; }

    /// <summary>The share of the full circle that is shown, clockwise from the top.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>Returns the colour at a height from 0, the bottom, to 1, the top.</summary>
    public readonly Color ColorAt(float share) => Bottom * (1 - share) + Top * share;
}

/// <summary>Vertices that are drawn in one call.</summary>
/// <param name="First">The index of the first vertex.</param>
/// <param name="Texture">The texture that is shown besides the atlas, or null.</param>
/// <param name="InScene">Whether the elements are in the scene, hidden by what is nearer.</param>
/// <param name="IsBare">Whether there are only plain rectangles, which a simpler shader can draw.</param>
/// <param name="IsMasked">Whether there are masks over the elements.</param>
internal readonly record struct UIDrawCall(int First, Texture? Texture, bool InScene, bool IsBare = false, bool IsMasked = false);

/// <summary>
/// A mask or hole with rounded corners and soft edges. It contains what is needed to convert a pixel to a position in its own space.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal record struct UIMask
{
    /// <summary>The pixel in the middle of the mask.</summary>
    public Vector2 Origin;

    /// <summary>
    /// The x axis of the mask's own space: the dot product with a pixel's offset from <see cref="Origin"/> is the pixel's x position
    /// there. <see cref="Up"/> gives y.
    /// </summary>
    public Vector2 Right;

    public Vector2 Up;
    public Vector2 HalfSize;
    public float Corner;
    public float Softness;
    public float IsHole;

    /// <summary>The index of the mask around this one, or -1 for none.</summary>
    public float Outer;

    /// <summary>Whether the mask has neither rounded corners nor an edge that is softer than a pixel.</summary>
    public readonly bool HasStraightEdges => Corner == 0 && Softness < Right.Magnitude * 1.01f;

    /// <summary>Returns the position of a pixel in the mask's own space.</summary>
    public readonly Vector2 ToMask(Vector2 pixel) => new(Vector2.Dot(pixel - Origin, Right), Vector2.Dot(pixel - Origin, Up));
}

[StructLayout(LayoutKind.Sequential)]
internal struct UIVertex
{
    public const float Panel = 0;
    public const float Cell = 1;
    public const float Texture = 2;

    /// <summary>The brightest value of a colour. Vertices contain colours as fractions of it.</summary>
    public const float Brightest = 8;

    public Vector4 Position;
    public Vector2 Texel;

    /// <summary>The position relative to the middle of the shape.</summary>
    public Vector2 Local;

    public Vector2 HalfSize;
    public float Corner;

    /// <summary>The width of the border. A negative value is the reach of a blur instead.</summary>
    public float Edge;

    public float Fill;
    public float Kind;
    public float Mask;
    public ulong Color;
    public ulong Border;
}
