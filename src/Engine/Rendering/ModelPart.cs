namespace CornerOffice.Engine;

/// <summary>A drawing on a surface, as large in the world whatever the solid's size.</summary>
public enum Pattern
{
    None,
    Tiles,
    Planks,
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

    /// <summary>The axes on which it stands mirrored too: <c>x</c>, or <c>xz</c> for the four legs of a table.</summary>
    public string mirror = "";
}
