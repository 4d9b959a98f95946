namespace CornerOffice.Framework;

/// <summary>Divides rectangles, and returns changed copies of them.</summary>
public static class RectExtensions
{
    private const float LineHeight = 20;

    /// <summary>Returns rectangles with these widths, side by side. A width of 0 stands for the remaining space.</summary>
    public static Rect[] DivideHorizontally(this Rect rect, params float[] widths) => rect.DivideHorizontallyWithSpacing(0, widths);

    /// <summary>
    /// Returns rectangles with these widths, side by side with gaps between them. A width of 0 stands for the remaining space. The gaps
    /// are not subtracted from that space, so the last rectangle then sticks out.
    /// </summary>
    public static Rect[] DivideHorizontallyWithSpacing(this Rect rect, float spacing, params float[] widths)
    {
        var rest = rect.Width - widths.Sum();
        var x = rect.X;
        return widths.SelectArray(width =>
        {
            var part = rect.WithX(x).WithWidth(width == 0 ? rest : width);
            x = part.XMax + spacing;
            return part;
        });
    }

    public static Rect[] DivideHorizontallyEqually(this Rect rect, int divisions, float spacing)
    {
        var width = (rect.Width - (divisions - 1) * spacing) / divisions;
        return Enumerable.Range(0, divisions).SelectArray(i => rect.WithX(rect.X + i * (width + spacing)).WithWidth(width));
    }

    public static Rect WithWidth(this Rect rect, float width) => new(rect.X, rect.Y, width, rect.Height);
    public static Rect WithHeight(this Rect rect, float height) => new(rect.X, rect.Y, rect.Width, height);
    public static Rect WithX(this Rect rect, float x) => new(x, rect.Y, rect.Width, rect.Height);
    public static Rect WithY(this Rect rect, float y) => new(rect.X, y, rect.Width, rect.Height);
    public static Rect WithPosition(this Rect rect, Vector2 position) => new(position, rect.Size);
    public static Rect WithPosition(this Rect rect, float x, float y) => rect.WithPosition(new(x, y));
    public static Rect WithCenter(this Rect rect, Vector2 center) => new(center - rect.Size / 2, rect.Size);
    public static Rect WithCenter(this Rect rect, float x, float y) => rect.WithCenter(new Vector2(x, y));
    public static Rect WithSize(this Rect rect, Vector2 size) => new(rect.Position, size);
    public static Rect WithSize(this Rect rect, float x, float y) => rect.WithSize(new(x, y));

    /// <summary>Returns the rectangle with its y increased by one line, which is 20. <paramref name="lineCount"/> is ignored.</summary>
    public static Rect WithAddedLine(this Rect rect, int lineCount = 1) => rect.WithY(rect.Y + LineHeight);

    /// <summary>
    /// Whether another rectangle is completely inside this one. Their edges may touch, and equal rectangles contain each other.
    /// <paramref name="includeEqual"/> makes no difference.
    /// </summary>
    public static bool Contains(this Rect rect, Rect other, bool includeEqual) =>
        (includeEqual && rect == other) || (other.X >= rect.X && other.Y >= rect.Y && other.XMax <= rect.XMax && other.YMax <= rect.YMax);
}
