namespace CornerOffice.Engine;

/// <summary>
/// A collider with the shape of a cylinder with round ends. Without sizes of its own it is as long and thick as the object's model.
/// </summary>
public sealed class CapsuleCollider : Collider
{
    [Authored] private Vector3? _center;
    [Authored] private float? _radius;
    [Authored] private float? _height;
    [Authored] private int _direction = 1;

    public Vector3 Center { get => _center ?? (_height is null ? ModelBounds.Center : default); set { _center = value; OnFormChanged(); } }
    public float Radius { get => _radius ?? Across(ModelBounds.Extents); set { _radius = value; OnFormChanged(); } }

    /// <summary>The length from end to end, with the round ends.</summary>
    public float Height { get => _height ?? ModelBounds.Size[_direction]; set { _height = value; OnFormChanged(); } }

    /// <summary>The axis along which the capsule lies: 0 is x, 1 is y, 2 is z.</summary>
    public int Direction { get => _direction; set { _direction = value; OnFormChanged(); } }

    private protected override ConvexShape CreateConvexShape(Vector3 scale)
    {
        var radius = Radius * Across(scale);
        var halfLine = new Vector3();
        halfLine[_direction] = MathF.Max(0, Height * MathF.Abs(scale[_direction]) / 2 - radius);
        return ConvexShape.Capsule(Vector3.Scale(Center, scale), halfLine, radius);
    }

    private float Across(Vector3 v) => MathF.Max(MathF.Abs(v[(_direction + 1) % 3]), MathF.Abs(v[(_direction + 2) % 3]));
}
