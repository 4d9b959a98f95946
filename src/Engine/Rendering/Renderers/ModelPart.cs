namespace CornerOffice.Engine;

/// <summary>A drawing on a surface, which gives a plain solid the detail of many.</summary>
public enum Pattern
{
    None,
    Tiles,
    Planks,
    Carpet,

    /// <summary>Windows of a building far away, some of them lit.</summary>
    Facade,

    /// <summary>Solid at the lower edge, gone at the upper one.</summary>
    Fade,

    /// <summary>Solid in the middle, gone at the rim.</summary>
    Halo,

    /// <summary>Lines of work on something that glows.</summary>
    Screen,

    Books,

    /// <summary>Written lines.</summary>
    Lines,

    /// <summary>The slanting stripes of a warning.</summary>
    Stripes,

    /// <summary>Light in dusty air: solid at the upper edge, gone at the lower one, soft at the sides.</summary>
    Beam,
}

/// <summary>
/// One solid of a model: write exactly one of box, wedge, capsule, cylinder and sphere. Solids stand around their middle,
/// long ones along y.
/// </summary>
public sealed class ModelPart
{
    /// <summary>Width, height and depth.</summary>
    public Vector3 box;

    /// <summary>A box whose upper face has shrunk to a line along z, like a roof.</summary>
    public Vector3 wedge;

    /// <summary>Radius and whole length, round ends included.</summary>
    public Vector2 capsule;

    /// <summary>Radius and length.</summary>
    public Vector2 cylinder;

    /// <summary>The radius.</summary>
    public float sphere;

    public Vector3 at;

    /// <summary>In degrees about x, y and z.</summary>
    public Vector3 rotation;

    /// <summary>The size of the upper end, when that of the lower one is 1.</summary>
    public float taper = 1;

    /// <summary>How round the edges are; as they come, when nothing is written.</summary>
    public float? edge;

    public Color color = Color.White;

    /// <summary>How much light of its own colour it gives off; above 1 it shines.</summary>
    public float glow;

    public Pattern pattern;

    /// <summary>How many stand in a row, each a step from the one before.</summary>
    public int count = 1;

    public Vector3 step;

    /// <summary>The axes on which it stands mirrored too: <c>x</c>, or <c>xz</c> for the four legs of a table.</summary>
    public string mirror = "";
}
