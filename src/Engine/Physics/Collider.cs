namespace CornerOffice.Engine;

/// <summary>A shape that others bump into, or, as a trigger, one that only notices them.</summary>
public abstract class Collider : Behaviour
{
    [Authored] private bool _trigger;
    [Authored] private PhysicsMaterial? _material;

    public bool IsTrigger { get => _trigger; set => _trigger = value; }
    public PhysicsMaterial? Material { get => _material; set => _material = value; }

    /// <summary>The body that the shape belongs to: the nearest upward, or none for a part of the building.</summary>
    public Rigidbody? AttachedBody => throw new NotImplementedException();

    public Bounds Bounds => throw new NotImplementedException();

    /// <summary>The nearest point on or in the shape; the point itself when it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point) => throw new NotImplementedException();
}

public sealed class BoxCollider : Collider
{
    public Vector3 center;
    public Vector3 size;
}

public sealed class SphereCollider : Collider
{
    public Vector3 center;
    public float radius;
}

public sealed class CapsuleCollider : Collider
{
    public Vector3 center;
    public float radius;
    public float height;

    /// <summary>The axis along which it lies: 0 is x, 1 is y, 2 is z.</summary>
    public int direction = 1;
}

/// <summary>How a surface slides and bounces.</summary>
public sealed class PhysicsMaterial : DataAsset
{
    public float friction = 0.6f;
    public float bounciness;
}
