namespace CornerOffice.Framework;

/// <content>The curve of a hanging rope, which is called a catenary.</content>
public static partial class MathUtils
{
    /// <summary>The smallest horizontal distance between two hooks. If it is smaller, one hook counts as right above the other.</summary>
    private const float MinSpan = 0.001f;

    /// <summary>
    /// Points beyond this fraction of the way between the hooks are left out. Rounding could put them on the second hook.
    /// </summary>
    private const double AllButTheEnd = 0.99999;

    /// <summary>The smallest curvature that is computed. A flatter rope looks straight.</summary>
    private const double FlattestCatenary = 0.0001;

    /// <summary>The greatest curvature that is computed. With a greater one, sinh would exceed the range of numbers.</summary>
    private const double SteepestCatenary = 700;

    public static Vector3[] CalculateCatenaryPoints(Vector3 start, Vector3 end, float length, int segments)
    {
        var points = new List<Vector3>();
        CalculateCatenaryPoints(start, end, length, segments, points);
        return [.. points];
    }

    /// <summary>Fills a list with points along a rope between two hooks. A rope that is too short becomes a straight line.</summary>
    public static void CalculateCatenaryPoints(Vector3 start, Vector3 end, float length, int segments, List<Vector3> points)
    {
        points.Clear();
        points.Add(start);
        if (Vector3.Distance(start, end) <= length)
        {
            if ((end - start).WithY(0).Magnitude > MinSpan) AddCatenary(start, end, length, segments, points);
            else AddLoop(start, end, length, points);
        }
        points.Add(end);
    }

    /// <summary>Adds the points of a rope between hooks that are one above the other: it hangs straight down and comes back up.</summary>
    private static void AddLoop(Vector3 start, Vector3 end, float length, List<Vector3> points)
    {
        var lower = start.Y < end.Y ? start : end;
        points.Add(lower.PlusY((MathF.Abs(end.Y - start.Y) - length) / 2));
    }

    /// <summary>
    /// Adds the points of a hanging rope. This needs double precision, because a tight rope is a short piece of a very wide curve.
    /// </summary>
    private static void AddCatenary(Vector3 start, Vector3 end, double length, int segments, List<Vector3> points)
    {
        var ahead = (end - start).WithY(0);
        var (span, rise) = ((double)ahead.Magnitude, (double)end.Y - start.Y);

        // Rounding may have made the rope shorter than the distance between the hooks.
        length = Math.Max(length, Math.Sqrt(span * span + rise * rise));
        var z = FindCatenaryShape(Math.Sqrt(length * length - rise * rise) / span);
        var scale = span / 2 / z;
        var lowest = (span - Math.Log((length + rise) / (length - rise)) * scale) / 2;

        // At most half of the way between the hooks, so that even a long rope between near hooks gets a point that shows how it hangs.
        var step = segments > 1 ? Math.Min(length / segments, span / 2) : length;
        for (var x = step; x < span * AllButTheEnd; x += step)
            points.Add((start + ahead * (float)(x / span)).PlusY((float)(HeightAt(x) - HeightAt(0))));

        double HeightAt(double x) => scale * Math.Cosh((x - lowest) / scale);
    }

    /// <summary>
    /// Returns the z for which sinh(z) / z is the given ratio. For hooks at the same height, that is the length of the rope divided by
    /// the distance between them.
    /// </summary>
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
