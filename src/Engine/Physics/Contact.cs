namespace CornerOffice.Engine;

public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal);

/// <summary>Two shapes that touch, as one of them feels it. Lives only during the callback.</summary>
public sealed class Contact
{
    private readonly List<ContactPoint> _points = [];

    /// <summary>This side's collider.</summary>
    public Collider Own { get; internal set; } = null!;

    /// <summary>The other side's.</summary>
    public Collider Other { get; internal set; } = null!;

    /// <summary>The other side's body; null for a part of the building.</summary>
    public Rigidbody? OtherBody => Other.AttachedBody;

    public GameObject GameObject => OtherBody == null ? Other.GameObject : OtherBody.GameObject;

    /// <summary>How fast the other side came, seen from this one, before the hit was solved.</summary>
    public Vector3 RelativeVelocity { get; internal set; }

    /// <summary>The push of the whole step on this side.</summary>
    public Vector3 Impulse { get; internal set; }

    /// <summary>Where they touch; normals point toward this side.</summary>
    public IReadOnlyList<ContactPoint> Points => _points;

    internal List<ContactPoint> PointList => _points;
}
