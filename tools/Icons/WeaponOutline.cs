/*
 * Turns the parts of a weapon's models into flat convex outlines and draws them on a plate. The
 * constructor does the geometry once: it samples points on each copy of a part, moves them through
 * the model's transform, projects them to two dimensions and wraps each solid in its hull. Drawing
 * only centres and scales the stored shapes, so one outline can be drawn at several places and
 * sizes.
 */
namespace CornerOffice.Icons;

/// <summary>The solids of a weapon, seen from the side, with a thin gap around each. A long weapon is drawn on the diagonal.</summary>
internal sealed class WeaponOutline
{
    private const float Gap = 0.45f;
    private const float Boldness = 0.3f;
    private const float LongAspect = 1.7f;
    private const int PointsOfARing = 20;

    private readonly List<List<Vector2>> _shapes;

    public WeaponOutline(Weapon weapon)
    {
        var solids = (from model in weapon.GetComponentsInChildren<Model>()
            from part in model.Parts
            from points in PointsOf(part)
            select points.Select(model.Transform.TransformPoint).ToList()).ToList();
        var size = SizeOf(Project(solids, degrees: 0));
        // The level projection serves to measure the weapon. At 2 wide and 1 high it exceeds 1.7
        // and is projected again at 38 degrees; at 1.5 wide it stays level.
        _shapes = Project(solids, degrees: size.X > LongAspect * size.Y ? 38 : 0);
    }

    public void Draw(Plate plate, Vector2 center, float size, Pen pen)
    {
        var extent = SizeOf(_shapes);
        var middle = _shapes.SelectMany(static shape => shape).Aggregate(Vector2.Min) + extent / 2;
        var scale = size / MathF.Max(extent.X, extent.Y);
        foreach (var shape in _shapes)
        {
            // Invariant formatting keeps the decimal point, since a decimal comma would separate
            // numbers in an SVG path.
            var corners = shape.Select(point => center + (point - middle) * scale)
                .Select(static corner => FormattableString.Invariant($"{corner.X:0.###} {corner.Y:0.###}"));
            var path = $"M{string.Join('L', corners)}Z";
            // The wider shape in the opposite pen must come first: it clears a rim of 0.45 units
            // in the solids already drawn, which the second fill leaves visible.
            plate.Fill(path, pen.Opposite(), Boldness + Gap);
            plate.Fill(path, pen, Boldness);
        }
    }

    private static Vector2 SizeOf(List<List<Vector2>> shapes)
    {
        var points = shapes.SelectMany(static shape => shape).ToList();
        return points.Aggregate(Vector2.Max) - points.Aggregate(Vector2.Min);
    }

    /// <summary>
    /// The view is along the x axis: z runs across, and y is negated because it points down on the
    /// plate.
    /// </summary>
    private static List<List<Vector2>> Project(List<List<Vector3>> solids, float degrees) => solids.ConvertAll(solid =>
        Wrap([.. solid.Select(point => Quaternion.Euler(-degrees, 0, 0) * point).Select(static point => new Vector2(point.Z, -point.Y))]));

    /// <summary>Returns points on the surface of each copy of a part.</summary>
    private static IEnumerable<IEnumerable<Vector3>> PointsOf(ModelPart part) =>
        from index in Enumerable.Range(0, part.count)
        from y in part.mirror.Contains('y') ? [1, -1] : (int[])[1]
        from z in part.mirror.Contains('z') ? [1, -1] : (int[])[1]
        select SurfaceOf(part)
            .Select(point => Vector3.Scale(part.at + part.step * index + Quaternion.Euler(part.rotation) * point, new(1, y, z)));

    private static IEnumerable<Vector3> SurfaceOf(ModelPart part)
    {
        if (part.sphere > 0) return Ball(part.sphere, y: 0);
        // The length includes the round ends: radius 1 and length 6 put the balls at 2 and -2,
        // reaching 3 and -3.
        if (part.capsule is { X: > 0 } capsule)
            return [.. Ball(capsule.X, capsule.Y / 2 - capsule.X), .. Ball(capsule.X, capsule.X - capsule.Y / 2)];
        if (part.cylinder is { X: > 0 } tube) return [.. Ring(tube.X, -tube.Y / 2), .. Ring(tube.X * part.taper, tube.Y / 2)];

        var half = (part.box + part.wedge) / 2;
        // A wedge's top has no width in x, so it shrinks to an edge along z. A box's top is scaled
        // by the taper instead.
        var top = part.wedge == Vector3.Zero ? new Vector3(part.taper, 1, part.taper) : new(0, 1, 1);
        return [.. Face(half with { Y = -half.Y }), .. Face(Vector3.Scale(half, top))];
    }

    private static Vector3[] Face(Vector3 corner) =>
        [corner, corner with { X = -corner.X }, corner with { Z = -corner.Z }, new(-corner.X, corner.Y, -corner.Z)];

    private static IEnumerable<Vector3> Ring(float radius, float y) =>
        Enumerable.Range(0, PointsOfARing).Select(i => Quaternion.Euler(0, 360f * i / PointsOfARing, 0) * new Vector3(0, y, radius));

    /// <summary>
    /// Each point of a flat ring supplies the radius and height of another ring. As X² + Z² =
    /// radius², these points lie on the sphere.
    /// </summary>
    private static IEnumerable<Vector3> Ball(float radius, float y) =>
        Ring(radius, y: 0).SelectMany(point => Ring(point.X, y + point.Z));

    /// <summary>Returns the convex hull of the points, found with the monotone chain method.</summary>
    private static List<Vector2> Wrap(List<Vector2> points)
    {
        var sorted = points.OrderBy(static point => point.X).ThenBy(static point => point.Y).ToList();
        // Each chain makes one side of the hull, dropping points that don't turn strictly the same
        // way. The chains share their end points.
        return [.. Chain(sorted), .. Chain(Enumerable.Reverse(sorted))];

        static List<Vector2> Chain(IEnumerable<Vector2> row)
        {
            var chain = new List<Vector2>();
            foreach (var point in row)
            {
                while (chain.Count > 1 && Vector3.Cross(chain[^1] - chain[^2], point - chain[^2]).Z <= 0) chain.RemoveAt(chain.Count - 1);
                chain.Add(point);
            }
            return chain;
        }
    }
}
