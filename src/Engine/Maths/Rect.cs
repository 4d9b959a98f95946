/*
 * Describes a rectangle by a corner and a size, and derives its edges, centre and corners from
 * these on each read. Setting an edge changes the size, while setting the position or centre moves
 * the whole rectangle. The edge tests count on a width and height that aren't negative, which
 * nothing here enforces.
 */
namespace CornerOffice.Engine;

/// <summary>A rectangle. X and y are its lower left corner.</summary>
public struct Rect(float x, float y, float width, float height) : IEquatable<Rect>
{
    public float X = x;
    public float Y = y;
    public float Width = width;
    public float Height = height;

    public Rect(Vector2 position, Vector2 size) : this(position.X, position.Y, size.X, size.Y) { }

    /// <summary>
    /// Edges given in the wrong order yield a negative size, and Contains is then false for any
    /// point.
    /// </summary>
    public static Rect MinMaxRect(float xMin, float yMin, float xMax, float yMax) => new(xMin, yMin, xMax - xMin, yMax - yMin);

    public Vector2 Position { readonly get => new(X, Y); set => (X, Y) = (value.X, value.Y); }
    public Vector2 Size { readonly get => new(Width, Height); set => (Width, Height) = (value.X, value.Y); }
    /// <summary>
    /// Setting the centre keeps the size and moves the corner.
    /// </summary>
    public Vector2 Center { readonly get => new(X + Width / 2, Y + Height / 2); set => Position = value - Size / 2; }

    /// <summary>The left edge. Setting it leaves the other edges where they are, unlike setting <see cref="X"/>.</summary>
    public float XMin { readonly get => X; set => (X, Width) = (value, XMax - value); }
    /// <summary>
    /// The right side is worked out before Y changes, so YMax is still the old edge. With Y = 2 and
    /// Height = 3, setting 4 gives Y = 4 and Height = 1.
    /// </summary>
    public float YMin { readonly get => Y; set => (Y, Height) = (value, YMax - value); }
    /// <summary>
    /// Only the width changes; the left edge stays.
    /// </summary>
    public float XMax { readonly get => X + Width; set => Width = value - X; }
    public float YMax { readonly get => Y + Height; set => Height = value - Y; }
    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => new(XMax, YMax);

    /// <summary>Returns the point at a fraction of the width and of the height, both from 0 to 1.</summary>
    public readonly Vector2 PointAt(Vector2 share) => new(X + Width * share.X, Y + Height * share.Y);

    /// <summary>
    /// The left and lower edges belong to the rectangle, the right and upper ones don't, so a point
    /// on the border between two neighbours lies in just one of them.
    /// </summary>
    public readonly bool Contains(Vector2 point) => point.X >= X && point.X < XMax && point.Y >= Y && point.Y < YMax;
    /// <summary>
    /// Rectangles that only touch along an edge don't overlap.
    /// </summary>
    public readonly bool Overlaps(Rect other) => other.XMax > X && other.X < XMax && other.YMax > Y && other.Y < YMax;

    public static bool operator ==(Rect a, Rect b) => a.X == b.X && a.Y == b.Y && a.Width == b.Width && a.Height == b.Height;
    public static bool operator !=(Rect a, Rect b) => !(a == b);
    public readonly bool Equals(Rect other) =>
        X.Equals(other.X) && Y.Equals(other.Y) && Width.Equals(other.Width) && Height.Equals(other.Height);
    public override readonly bool Equals(object? other) => other is Rect r && Equals(r);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Width, Height);
    public override readonly string ToString() => FormattableString.Invariant($"({X:0.##}, {Y:0.##}, {Width:0.##} × {Height:0.##})");
}
