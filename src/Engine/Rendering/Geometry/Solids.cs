namespace CornerOffice.Engine;

/// <summary>
/// The meshes of all simple solids. A vertex does not contain a position, but the corner or end to which it belongs (-1 to 1 on each
/// axis), and its normal. From these the shader makes the solid at any size, with rounded edges.
/// </summary>
internal static class Solids
{
    /// <summary>How many pixels thick a round solid must appear to get its finest mesh, and how many for the second finest.</summary>
    private const float FinePixels = 48, MiddlingPixels = 12;

    /// <summary>The size in pixels below which a rounded edge cannot be seen.</summary>
    private const float EdgePixels = 0.6f;

    /// <summary>
    /// The maximum distance in units between two vertices on the faces of a divided box, unless that needs more than
    /// <see cref="MaxSteps"/> steps.
    /// </summary>
    private const float LongestStep = 1.3f;

    private const int MaxSteps = 32;

    public static readonly Mesh Box = MakeBox("Box", 1);

    /// <summary>A box for edges that are so wide that their roundness can be seen.</summary>
    public static readonly Mesh SoftBox = MakeBox("Soft box", 4);

    public static readonly Mesh Cylinder = MakeCylinder(24);

    /// <summary>A capsule. When it is as long as it is thick, it is a sphere.</summary>
    public static readonly Mesh Round = MakeRound(24, 5);

    /// <summary>A box without rounded edges. Its instances need a rounding of 0.</summary>
    public static readonly Mesh SharpBox = MakeBox("Sharp box", 0);

    private static readonly Mesh _shadowBox = MakeShadowBox();
    private static readonly Mesh _middlingCylinder = MakeCylinder(12);
    private static readonly Mesh _coarseCylinder = MakeCylinder(6, hasRims: false);
    private static readonly Mesh _middlingRound = MakeRound(12, 3);
    private static readonly Mesh _coarseRound = MakeRound(6, 2);
    private static readonly Dictionary<(int x, int y, int z), Mesh> _dividedBoxes = [];
    private static readonly HashSet<Mesh> _sharp = [SharpBox, _coarseCylinder];

    /// <summary>Returns the coarsest mesh that still looks like a fine one. Thickness and rounding are in pixels.</summary>
    public static Mesh Simplify(Mesh fine, float thickness, float rounding)
    {
        if (ReferenceEquals(fine, Box)) return rounding < EdgePixels ? SharpBox : Box;
        if (ReferenceEquals(fine, SoftBox)) return rounding < EdgePixels * 4 ? Box : SoftBox;
        if (thickness >= FinePixels) return fine;
        if (ReferenceEquals(fine, Round)) return thickness >= MiddlingPixels ? _middlingRound : _coarseRound;
        return thickness >= MiddlingPixels ? _middlingCylinder : _coarseCylinder;
    }

    /// <summary>
    /// For a large <see cref="Box"/> or <see cref="SharpBox"/>, returns a box with additional vertices all over its faces, for light that
    /// is calculated at the vertices. Other meshes are returned as they are.
    /// </summary>
    public static Mesh Divide(Mesh mesh, in Matrix4x4 place)
    {
        if (!ReferenceEquals(mesh, Box) && !ReferenceEquals(mesh, SharpBox)) return mesh;
        var steps = (StepsAlong(place.Column0), StepsAlong(place.Column1), StepsAlong(place.Column2));
        if (steps == (1, 1, 1)) return mesh;
        if (_dividedBoxes.TryGetValue(steps, out var known)) return known;
        var divided = MakeDividedBox(steps);
        _dividedBoxes.Add(steps, divided);
        _sharp.Add(divided);
        return divided;

        static int StepsAlong(Vector4 axis) => Mathf.Clamp((int)MathF.Ceiling(((Vector3)axis).Magnitude / LongestStep), 1, MaxSteps);
    }

    /// <summary>Returns a simpler mesh for shadows, which only need the outline.</summary>
    public static Mesh ForShadow(Mesh mesh)
    {
        if (ReferenceEquals(mesh, Box)) return _shadowBox;
        if (ReferenceEquals(mesh, SoftBox)) return Box;
        if (ReferenceEquals(mesh, Round)) return _middlingRound;
        return ReferenceEquals(mesh, Cylinder) ? _middlingCylinder : mesh;
    }

    /// <summary>Whether a mesh has no triangles for rounded edges, so that its instances need a rounding of 0.</summary>
    public static bool IsSharp(Mesh mesh) => _sharp.Contains(mesh);

    /// <summary>
    /// Returns a box with only eight vertices. Each normal equals the corner of its vertex, so that the rounding in the shader leaves the
    /// corners where they are.
    /// </summary>
    private static Mesh MakeShadowBox()
    {
        var shape = new MeshBuilder();
        for (var i = 0; i < SharpBox.Triangles.Length; i += 3) shape.Triangle(Corner(i), Corner(i + 1), Corner(i + 2));
        return shape.Build("Shadow box");

        static (Vector3, Vector3) Corner(int i) => (SharpBox.Vertices[SharpBox.Triangles[i]], SharpBox.Vertices[SharpBox.Triangles[i]]);
    }

    /// <summary>Returns a box with six faces, and with edges and corners that are rounded in this many steps.</summary>
    private static Mesh MakeBox(string name, int steps)
    {
        var shape = new MeshBuilder();
        for (var face = 0; face < 6; face++)
        {
            var normal = Axis(face);
            var (u, v) = (Axis((face / 2 * 2 + 2) % 6), Axis((face / 2 * 2 + 4) % 6));
            shape.Quad(normal - u - v, normal + u - v, normal + u + v, normal - u + v, normal);
        }
        for (var a = 0; a < 6; a++)
            for (var b = a / 2 * 2 + 2; b < 6; b++)
            {
                var along = Axis((3 - a / 2 - b / 2) * 2);
                shape.RoundEdge(Axis(a) + Axis(b) - along, Axis(a) + Axis(b) + along, Axis(a), Axis(b), steps);
            }
        for (var corner = 0; corner < 8; corner++)
            shape.RoundCorner(Axis(corner & 1), Axis(2 + (corner >> 1 & 1)), Axis(4 + (corner >> 2)), steps);
        return shape.Build(name);
    }

    private static Mesh MakeDividedBox((int x, int y, int z) steps)
    {
        var shape = new MeshBuilder();
        for (var face = 0; face < 6; face++)
        {
            var normal = Axis(face);
            var (u, v) = (Axis((face / 2 * 2 + 2) % 6), Axis((face / 2 * 2 + 4) % 6));
            var (across, up) = (StepsAlong(u), StepsAlong(v));
            for (var i = 0; i < across; i++)
                for (var j = 0; j < up; j++)
                {
                    var (left, right) = (u * (i * 2 / across - 1), u * ((i + 1) * 2 / across - 1));
                    var (lower, upper) = (v * (j * 2 / up - 1), v * ((j + 1) * 2 / up - 1));
                    shape.Quad(normal + left + lower, normal + right + lower, normal + right + upper, normal + left + upper, normal);
                }
        }
        return shape.Build("Divided box");

        float StepsAlong(Vector3 axis) => Vector3.Dot(axis, new(steps.x, steps.y, steps.z));
    }

    private static Mesh MakeCylinder(int around, bool hasRims = true)
    {
        var shape = new MeshBuilder();
        for (var i = 0; i < around; i++)
        {
            var (a, b) = (Outward(i, around), Outward(i + 1, around));
            shape.Triangle((a + Vector3.Up, Vector3.Up), (b + Vector3.Up, Vector3.Up), (Vector3.Up, Vector3.Up));
            shape.Triangle((a + Vector3.Down, Vector3.Down), (b + Vector3.Down, Vector3.Down), (Vector3.Down, Vector3.Down));
            Belt(a + Vector3.Up, b + Vector3.Up, a, b, a, b, Vector3.Down * 2);
            if (!hasRims) continue;
            Belt(a + Vector3.Up, b + Vector3.Up, Vector3.Up, Vector3.Up, a, b);
            Belt(a + Vector3.Down, b + Vector3.Down, a, b, Vector3.Down, Vector3.Down);
        }
        return shape.Build("Cylinder");

        // Adds a belt between an upper and a lower edge. The upper edge leads from "from" to "to", and "lower" is the way from there to the
        // lower edge. The other four vectors are normals. On a rounded rim, both edges are in the same place, and only their normals
        // differ.
        void Belt(Vector3 from, Vector3 to, Vector3 upperFrom, Vector3 upperTo, Vector3 lowerFrom, Vector3 lowerTo, Vector3 lower = default)
        {
            shape.Triangle((from, upperFrom), (to, upperTo), (to + lower, lowerTo));
            shape.Triangle((from, upperFrom), (to + lower, lowerTo), (from + lower, lowerFrom));
        }
    }

    private static Mesh MakeRound(int around, int ringsOfAnEnd)
    {
        var shape = new MeshBuilder();
        for (var ring = 0; ring <= ringsOfAnEnd * 2; ring++)
            for (var i = 0; i < around; i++)
            {
                var (a, b) = (Point(ring, i), Point(ring, i + 1));
                var (c, d) = (Point(ring + 1, i + 1), Point(ring + 1, i));
                shape.Triangle(a, b, c);
                shape.Triangle(a, c, d);
            }
        return shape.Build("Round");

        // The ring in the middle exists twice: as the rim of the upper end and of the lower one.
        (Vector3, Vector3) Point(int ring, int i)
        {
            var isUpper = ring <= ringsOfAnEnd;
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (isUpper ? ring : ring - 1) / ringsOfAnEnd);
            return (isUpper ? Vector3.Up : Vector3.Down, Outward(i, around) * sin + Vector3.Up * cos);
        }
    }

    /// <summary>Returns one of the six directions, in the order +x, -x, +y, -y, +z, -z.</summary>
    private static Vector3 Axis(int number)
    {
        var axis = default(Vector3);
        axis[number / 2] = number % 2 == 0 ? 1 : -1;
        return axis;
    }

    private static Vector3 Outward(int step, int around)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.Tau / around);
        return new(cos, 0, sin);
    }
}
