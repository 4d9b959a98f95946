namespace CornerOffice.Framework;

/// <summary>The curve of a hanging rope.</summary>
public static partial class MathUtils
{
    /// <summary>Hooks nearer to each other than this, seen from above, hang one above the other.</summary>
    private const float LeastSpan = 0.001f;

    /// <summary>Of the span: a point beyond it would be the other hook again, but for rounding.</summary>
    private const double AllButTheEnd = 0.99999;

    /// <summary>A rope that hangs flatter is as good as straight.</summary>
    private const double FlattestCatenary = 0.0001;

    /// <summary>With a larger one, sinh would leave the range of numbers.</summary>
    private const double SteepestCatenary = 700;

    public static Vector3[] CalculateCatenaryPoints(Vector3 start, Vector3 end, float length, int segments)
    {
        var points = new List<Vector3>();
        CalculateCatenaryPoints(start, end, length, segments, points);
        return [.. points];
    }

    /// <summary>Fills a list with points along a rope between two others. A rope too short is a straight line.</summary>
    public static void CalculateCatenaryPoints(Vector3 start, Vector3 end, float length, int segments, List<Vector3> points)
    {
        points.Clear();
        points.Add(start);
        if (Vector3.Distance(start, end) <= length)
        {
            if ((end - start).WithY(0).Magnitude > LeastSpan) AddCatenary(start, end, length, segments, points);
            else AddLoop(start, end, length, points);
        }
        points.Add(end);
    }

    /// <summary>Between hooks one above the other, a rope hangs straight down and comes back.</summary>
    private static void AddLoop(Vector3 start, Vector3 end, float length, List<Vector3> points)
    {
        var lower = start.Y < end.Y ? start : end;
        points.Add(lower.PlusY((MathF.Abs(end.Y - start.Y) - length) / 2));
    }

    /// <summary>With double precision: a taut rope is a short piece of a very wide curve.</summary>
    private static void AddCatenary(Vector3 start, Vector3 end, double length, int segments, List<Vector3> points)
    {
        var ahead = (end - start).WithY(0);
        var (span, rise) = ((double)ahead.Magnitude, (double)end.Y - start.Y);

        // The way between the hooks may have been rounded down.
        length = Math.Max(length, Math.Sqrt(span * span + rise * rise));
        var z = FindCatenaryShape(Math.Sqrt(length * length - rise * rise) / span);
        var scale = span / 2 / z;
        var lowest = (span - Math.Log((length + rise) / (length - rise)) * scale) / 2;

        // Between hooks that are near to each other, even a long rope shows at least that it hangs.
        var step = segments > 1 ? Math.Min(length / segments, span / 2) : length;
        for (var x = step; x < span * AllButTheEnd; x += step)
            points.Add((start + ahead * (float)(x / span)).PlusY((float)(HeightAt(x) - HeightAt(0))));

        double HeightAt(double x) => scale * Math.Cosh((x - lowest) / scale);
    }

    /// <summary>Finds z with sinh(z) / z equal to the ratio of rope to span.</summary>
    private static double FindCatenaryShape(double ratio)
    {
        var (low, high) = (FlattestCatenary, SteepestCatenary);
        while (high - low > FlattestCatenary * FlattestCatenary)
        {
            var z = (low + high) / 2;
            if (Math.Sinh(z) / z < ratio) low = z;
            else high = z;
        }
        return high;
    }
}
