namespace CornerOffice.Engine;

/// <summary>A part of a model, prepared for drawing.</summary>
internal readonly struct Solid
{
    private const float UsualEdge = 0.02f;
    private const float WideEdge = 0.025f;

    /// <summary>
    /// The largest rounding of the edges, as a share of the part's thinnest side. It doesn't limit parts that set their own rounding.
    /// </summary>
    private const float WidestEdge = 0.2f;

    private const float EntirelyRound = 1000;

    public readonly Mesh Mesh;

    /// <summary>Transforms from a solid of size 1 to the model's space.</summary>
    public readonly Matrix4x4 Place;

    public readonly Color Color;
    public readonly float Glow;

    /// <summary>
    /// Four values for the shader: the radius of the rounded edges, the width and the depth of the upper end as fractions of those of the
    /// lower end, and the number of the pattern.
    /// </summary>
    public readonly Vector4 Form;

    /// <summary><c>Thickness</c> is the larger of the sizes along x and z. <c>Length</c> is the largest of all three sizes.</summary>
    public readonly float Thickness, Length;

    private Solid(ModelPart part, Vector3 at, Quaternion rotation)
    {
        var (size, edge) = (part.box, part.edge);
        Mesh = edge > WideEdge ? Solids.SoftBox : Solids.Box;
        var taper = new Vector2(part.taper, part.taper);
        if (part.wedge != Vector3.Zero) (size, taper) = (part.wedge, new(0, 1));
        if (part.cylinder != Vector2.Zero) (Mesh, size) = (Solids.Cylinder, Upright(part.cylinder));
        if (part.capsule != Vector2.Zero) (Mesh, size, edge) = (Solids.Round, Upright(part.capsule), EntirelyRound);
        if (part.sphere != 0) (Mesh, size, edge) = (Solids.Round, Vector3.One * (part.sphere * 2), EntirelyRound);

        var thinnest = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        Thickness = MathF.Max(size.X, size.Z);
        Length = MathF.Max(Thickness, size.Y);
        Place = Matrix4x4.TRS(at, rotation, size);
        Color = part.color;
        Glow = part.glow;
        Form = new(edge ?? MathF.Min(UsualEdge, thinnest * WidestEdge), taper.X, taper.Y, (int)part.pattern);
    }

    /// <summary>
    /// Whether the solid is a cylinder that is no longer than it is wide. At the plain quality, it needs a finer mesh than other solids,
    /// because all corners of a coarse one would be seen at once.
    /// </summary>
    public bool IsDisc => ReferenceEquals(Mesh, Solids.Cylinder) && Length == Thickness;

    public bool IsSeeThrough => Color.A < 1;
    public Pattern Pattern => (Pattern)Form.W;

    /// <summary>
    /// Adds a solid for each repetition of a part in a row (see <see cref="ModelPart.count"/>), and for each of their mirror images.
    /// </summary>
    public static void AddTo(List<Solid> solids, ModelPart part)
    {
        for (var i = 0; i < part.count; i++) AddImages(solids, part, part.at + part.step * i);
    }

    private static void AddImages(List<Solid> solids, ModelPart part, Vector3 place)
    {
        for (var image = 0; image < 1 << part.mirror.Length; image++)
        {
            var (at, rotation) = (place, Quaternion.Euler(part.rotation));
            for (var i = 0; i < part.mirror.Length; i++)
                if ((image >> i & 1) != 0) Reflect(part.mirror[i], ref at, ref rotation);
            solids.Add(new(part, at, rotation));
        }
    }

    private static void Reflect(char axis, ref Vector3 at, ref Quaternion rotation)
    {
        var (x, y, z) = (axis == 'x' ? -1 : 1, axis == 'y' ? -1 : 1, axis == 'z' ? -1 : 1);
        at = new(at.X * x, at.Y * y, at.Z * z);
        rotation = new(rotation.X * y * z, rotation.Y * x * z, rotation.Z * x * y, rotation.W);
    }

    private static Vector3 Upright(Vector2 radiusAndLength) => new(radiusAndLength.X * 2, radiusAndLength.Y, radiusAndLength.X * 2);
}
