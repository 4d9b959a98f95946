namespace CornerOffice.Engine;

public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal);

/// <summary>A contact of two shapes, from the view of one of them. It is valid only during the callback that receives it.</summary>
public sealed class Contact
{
    private readonly List<ContactPoint> _points = [];

    /// <summary>The collider on this side, which is the side of the object that gets the callback.</summary>
    public Collider Own { get; internal set; } = null!;

    public Collider Other { get; internal set; } = null!;

    /// <summary>The body on the other side, or null if there is none, as for a wall.</summary>
    public Rigidbody? OtherBody => Other.AttachedBody;

    /// <summary>The object on the other side: the one with the body or, without a body, the one with the collider.</summary>
    public GameObject GameObject => OtherBody == null ? Other.GameObject : OtherBody.GameObject;

    /// <summary>The velocity of the other side relative to this one, just before they touched.</summary>
    public Vector3 RelativeVelocity { get; internal set; }

    /// <summary>The impulse on this side during the whole step.</summary>
    public Vector3 Impulse { get; internal set; }

    /// <summary>The points of contact. Their normals point toward this side.</summary>
    public IReadOnlyList<ContactPoint> Points => _points;

    internal List<ContactPoint> PointList => _points;
}
