namespace CornerOffice.Framework;

/// <summary>The curve of a hanging rope.</summary>
public static partial class MathUtils
{
    private const float CatenaryStep = 0.001f;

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
        if (Vector3.Distance(start, end) > length)
        {
            points.Add(start);
            points.Add(end);
            return;
        }

        var ahead = (end - start).WithY(0);
        var (span, rise) = (ahead.Magnitude, end.Y - start.Y);
        var z = FindCatenaryShape(MathF.Sqrt(length * length - rise * rise) / span);
        var scale = span / 2 / z;
        var lowest = (span - MathF.Log((length + rise) / (length - rise)) * scale) / 2;
        var depth = (rise - length * CosH(z) / SinH(z)) / 2;

        var step = length / Math.Max(segments, 1);
        for (var x = 0f; x < span; x += step)
            points.Add(start + ahead / span * x + Vector3.Up * (depth + scale * CosH((x - lowest) / scale)));
        points.Add(end);
    }

    /// <summary>Finds z with sinh(z) / z equal to the ratio of rope to span.</summary>
    private static float FindCatenaryShape(float ratio)
    {
        var z = CatenaryStep;
        if (ratio <= 1.0000169f) return z;
        do z += CatenaryStep;
        while (SinH(z) / z < ratio);
        return z;
    }
}
