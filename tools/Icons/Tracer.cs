using System.Text;

namespace CornerOffice.Icons;

/// <summary>
/// Turns the drawing on a plate into one SVG path. The outlines of holes run in the opposite direction, so that the holes stay empty when
/// the path is filled.
/// </summary>
internal static class Tracer
{
    private const float Threshold = 127.5f;

    /// <summary>How far an outline may differ from the drawing, in units. An icon is 24 units wide.</summary>
    private const float Tolerance = 0.035f;

    private const float SmallestSpeck = 0.45f;

    private static readonly (int x, int y)[] _corners = [(0, 0), (1, 0), (1, 1), (0, 1)];

    public static string Trace(Plate plate)
    {
        var steps = FindSteps(plate.Coverage);
        var path = new StringBuilder();
        foreach (var start in steps.Keys.ToList())
        {
            var outline = new List<Vector2>();
            for (var at = start; steps.Remove(at, out var step); at = step.next) outline.Add(step.point);
            if (outline.Exists(point => Vector2.Distance(point, outline[0]) > SmallestSpeck)) Write(Simplify(outline), path);
        }
        return path.ToString();
    }

    /// <summary>
    /// Returns, for each point of the outlines, the point that follows it. The method is marching squares: each point lies between two
    /// pixels.
    /// </summary>
    private static Dictionary<(int, int), ((int, int) next, Vector2 point)> FindSteps(byte[] coverage)
    {
        var steps = new Dictionary<(int, int), ((int, int), Vector2)>();
        for (var y = -1; y < Plate.Pixels; y++)
            for (var x = -1; x < Plate.Pixels; x++)
                for (var side = 0; side < 4; side++)
                {
                    var (from, to) = (Corner(x, y, side), Corner(x, y, side + 1));
                    if (At(from) > Threshold || At(to) < Threshold) continue;
                    var exit = side + 1;
                    while (At(Corner(x, y, exit + 1)) > Threshold) exit++;
                    var share = (Threshold - At(from)) / (At(to) - At(from));
                    var point = Vector2.Lerp(new(from.x, from.y), new(to.x, to.y), share) + Vector2.One / 2;
                    steps[Between(from, to)] = (Between(Corner(x, y, exit), Corner(x, y, exit + 1)), point / Plate.PixelsPerUnit);
                }
        return steps;

        float At((int x, int y) pixel) =>
            (uint)pixel.x < Plate.Pixels && (uint)pixel.y < Plate.Pixels ? coverage[pixel.y * Plate.Pixels + pixel.x] : 0;
    }

    private static (int x, int y) Corner(int x, int y, int corner) => (x + _corners[corner % 4].x, y + _corners[corner % 4].y);
    private static (int, int) Between((int x, int y) a, (int x, int y) b) => (a.x + b.x, a.y + b.y);

    /// <summary>
    /// Leaves out points that lie almost on a line. It keeps the two ends and the point that is furthest from the line between them, and
    /// then does the same with both halves.
    /// </summary>
    private static List<Vector2> Simplify(List<Vector2> points)
    {
        var (start, way) = (points[0], points[^1] - points[0]);
        var furthest = Enumerable.Range(0, points.Count).MaxBy(Stray);
        if (Stray(furthest) <= Tolerance) return [start, points[^1]];
        return [.. Simplify(points[..(furthest + 1)]), .. Simplify(points[furthest..]).Skip(1)];

        float Stray(int i) =>
            Vector2.Distance(points[i],
                start + way * Mathf.Clamp01(Vector2.Dot(points[i] - start, way) / MathF.Max(way.SqrMagnitude, 1e-9f)));
    }

    private static void Write(List<Vector2> outline, StringBuilder path)
    {
        var rounded = outline.ConvertAll(static point => new Vector2(MathF.Round(point.X, 2), MathF.Round(point.Y, 2)));
        var steps = rounded.Zip(rounded.Skip(1), static (from, to) => Format(to - from));
        path.Append($"M{Format(rounded[0])}l{string.Join(' ', steps)}Z".Replace(" -", "-"));
    }

    private static string Format(Vector2 point) => $"{Format(point.X)} {Format(point.Y)}";
    private static string Format(float number) => MathF.Abs(number) < 0.005f ? "0" : $"{number:#.##}";
}
