/*
 * Turns the solid parts of a template into flat coloured polygons in a square sprite. Draw gets
 * one cloud of points for each solid from FindSolids, which uses Corners for the shape of a part
 * and Copies for its repeats and mirror images. Outline then reduces each cloud to its convex
 * hull, so hollows in a solid are not drawn. Nothing is kept between calls.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>
/// Draws a flat picture of a character from the shapes of its template, so that the picture always matches the character.
/// </summary>
public static class Likeness
{
    private const float GridSize = 100;
    /// <summary>
    /// Measured in world units, like the points, and not in units of the sprite's grid.
    /// </summary>
    private const float Margin = 0.06f;
    private const int RingPoints = 12;
    private const string EyeLid = "Lid";

    /// <summary>The rotation of the character, who almost faces the viewer. The viewer is at -z.</summary>
    private static readonly Quaternion _turn = Quaternion.Euler(0, 155, 0);

    /// <param name="template">A character that stands upright.</param>
    /// <param name="shareOfHeight">The fraction of the character that is shown, from the top. 1 shows all of it.</param>
    public static Sprite Draw(GameObject template, float shareOfHeight)
    {
        // The viewer is at -z, so the solids with the greatest mean z are the farthest. They are
        // added first, and nearer ones later cover them. Max below throws if the template has no
        // points.
        var solids = FindSolids(template).OrderByDescending(static solid => solid.points.Average(static point => point.Z)).ToList();
        var heights = solids.SelectMany(static solid => solid.points).Select(static point => point.Y).ToList();
        // With a height of 2 and a share of 0.5, the side is 1.12: the upper 1 plus a margin of
        // 0.06 at both ends.
        var side = (heights.Max() - heights.Min()) * shareOfHeight + 2 * Margin;
        // The picture is centred on x = 0, and _turn rotates around the world's origin, so the
        // template should stand there.
        var corner = new Vector2(-side / 2, heights.Max() + Margin);

        var sprite = DataAsset.Create<Sprite>(template.Name);
        sprite.size = Vector2.One * GridSize;
        foreach (var (points, color) in solids)
        {
            var outline = Outline([.. points.Select(point => new Vector2(point.X - corner.X, corner.Y - point.Y) * (GridSize / side))]);
            // The invariant format keeps a point as the decimal sign in each language. Two points
            // give, for example, "M10.0 20.0L30.0 20.0Z".
            var path = string.Join('L', outline.Select(static point => FormattableString.Invariant($"{point.X:0.0} {point.Y:0.0}")));
            sprite.shapes.Add(new() { path = $"M{path}Z", color = color });
        }
        return sprite;
    }

    private static IEnumerable<(Vector3[] points, Color color)> FindSolids(GameObject template)
    {
        var clothes = template.GetComponentsInChildren<CharacterRecolorObject>();
        var skin = Assets.Find<Material>("EnemyBody")!;
        foreach (var model in template.GetComponentsInChildren<Model>().Where(static model => model.Name != EyeLid))
        {
            var worn = clothes.LastOrDefault(piece => piece.Renderers.Contains(model))?.EnemyMaterial;
            var isEye = model.GetComponentsInParent<GooglyEyeFakeJoint>(includeInactive: true).Length > 0;
            // Clothing decides the colour first. Without it, an eye keeps its own material and
            // anything else gets the skin.
            var tint = (worn ?? (isEye ? model.SharedMaterial : skin)).color;
            foreach (var part in model.Parts)
                foreach (var points in Copies(part))
                    yield return (Array.ConvertAll(points, point => _turn * model.Transform.TransformPoint(point)), part.color * tint);
        }
    }

    private static IEnumerable<Vector3[]> Copies(ModelPart part)
    {
        var rotation = Quaternion.Euler(part.rotation);
        for (var i = 0; i < part.count; i++)
        {
            // With at.X = 0.3, step.X = 0.1 and a count of 2, an unrotated part is centred at x =
            // 0.3 and 0.4. Mirroring comes after this move, so it adds copies at -0.3 and -0.4.
            Vector3[] points = [.. Corners(part).Select(point => rotation * point + part.at + part.step * i)];
            yield return points;
            if (part.mirror.Contains('x')) yield return Array.ConvertAll(points, static point => point.WithX(-point.X));
        }
    }

    private static IEnumerable<Vector3> Corners(ModelPart part)
    {
        // The first shape with a size above zero wins, and a capsule is what remains.
        if (part.sphere > 0) return Sphere(part.sphere, y: 0);
        if (part.cylinder.X > 0)
            return Ring(part.cylinder.X, -part.cylinder.Y / 2).Concat(Ring(part.cylinder.X * part.taper, part.cylinder.Y / 2));
        if (part.wedge.Y > 0) return Face(part.wedge, -1, new(1, 1)).Concat(Face(part.wedge, 1, new(0, 1)));
        if (part.box.Y > 0) return Face(part.box, -1, Vector2.One).Concat(Face(part.box, 1, Vector2.One * part.taper));
        // A radius of 0.1 and a length of 0.5 put the sphere centres at -0.15 and 0.15. The hull
        // fills the space between them. A capsule shorter than its diameter gets a reach of 0
        // instead of a negative one.
        var reach = MathF.Max(0, part.capsule.Y / 2 - part.capsule.X);
        return Sphere(part.capsule.X, -reach).Concat(Sphere(part.capsule.X * part.taper, reach));
    }

    private static IEnumerable<Vector3> Face(Vector3 size, float side, Vector2 share) =>
        from x in new[] { -share.X, share.X }
        from z in new[] { -share.Y, share.Y }
        select new Vector3(x * size.X, side * size.Y, z * size.Z) / 2;

    private static IEnumerable<Vector3> Ring(float radius, float y) =>
        Enumerable.Range(0, RingPoints).Select(i => Quaternion.Euler(0, 360f * i / RingPoints, 0) * new Vector3(radius, y, 0));

    private static IEnumerable<Vector3> Sphere(float radius, float y) => Enumerable.Range(0, RingPoints + 1)
        .Select(static i => Mathf.Pi * i / RingPoints).SelectMany(angle => Ring(radius * MathF.Sin(angle), y + radius * MathF.Cos(angle)));

    /// <summary>Returns the convex hull of the points. It runs along one side from left to right, and back along the other.</summary>
    private static List<Vector2> Outline(Vector2[] points)
    {
        var sorted = points.OrderBy(static point => point.X).ThenBy(static point => point.Y).ToList();
        // Both halves contain the leftmost and the rightmost point, so these occur twice in the
        // result.
        return [.. Side(sorted), .. Side(Enumerable.Reverse(sorted))];
    }

    private static List<Vector2> Side(IEnumerable<Vector2> points)
    {
        List<Vector2> side = [];
        foreach (var point in points)
        {
            // Drops the last point while it doesn't make a turn to the outer side. For (0, 0), (1,
            // 0) and (2, 0) the product is 0, so the middle point goes, as do duplicates.
            while (side is [.., var before, var last] && Vector2.Dot(Vector2.Perpendicular(last - before), point - last) <= 0)
                side.RemoveAt(side.Count - 1);
            side.Add(point);
        }
        return side;
    }
}
