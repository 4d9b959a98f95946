namespace CornerOffice.Engine;

/// <summary>A pattern that the shader draws on a surface, so that a simple solid looks detailed.</summary>
public enum Pattern
{
    None,
    Tiles,
    Planks,
    Carpet,

    /// <summary>The windows of a distant building, some of them lit.</summary>
    Facade,

    /// <summary>Opaque at the lower edge, transparent at the upper one.</summary>
    Fade,

    /// <summary>Opaque in the middle, transparent at the rim.</summary>
    Halo,

    /// <summary>Lines of text on a screen that glows.</summary>
    Screen,

    Books,

    /// <summary>Lines of writing.</summary>
    Lines,

    /// <summary>The slanting stripes of a warning.</summary>
    Stripes,

    /// <summary>A beam of light in dusty air: brightest near the upper edge, and transparent at all edges.</summary>
    Beam,
}

/// <summary>
/// One solid of a model. Set exactly one of box, wedge, capsule, cylinder and sphere. The position is that of the solid's middle.
/// Capsules and cylinders are upright.
/// </summary>
public sealed class ModelPart
{
    /// <summary>The width, height and depth of a box.</summary>
    public Vector3 box;

    /// <summary>The width, height and depth of a wedge: a box whose upper face is a line along z, like a roof.</summary>
    public Vector3 wedge;

    /// <summary>The radius and the whole length of a capsule, with its round ends.</summary>
    public Vector2 capsule;

    /// <summary>The radius and the length of a cylinder.</summary>
    public Vector2 cylinder;

    /// <summary>The radius of a sphere.</summary>
    public float sphere;

    public Vector3 at;

    /// <summary>The rotation in degrees around x, y and z.</summary>
    public Vector3 rotation;

    /// <summary>The size of the upper end as a share of the lower one.</summary>
    public float taper = 1;

    /// <summary>The radius of the rounded edges in units. Null gives small ones that suit the solid.</summary>
    public float? edge;

    public Color color = Color.White;

    /// <summary>How much the solid glows in its own colour. Above 1 there is light around it, too.</summary>
    public float glow;

    public Pattern pattern;

    /// <summary>The number of solids in a row. Each is moved by <see cref="step"/> from the one before.</summary>
    public int count = 1;

    public Vector3 step;

    /// <summary>The axes on which the solid is repeated as a mirror image: <c>x</c>, or <c>xz</c> for the four legs of a table.</summary>
    public string mirror = "";
}
