/*
 * Describes a capsule in the object's own units, which CreateForm scales into a radius and half a
 * middle line; each setter calls OnFormChanged.
 */
namespace CornerOffice.Engine;

public sealed class CapsuleCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private float _radius = 0.5f;
    [Authored] private float _height = 2;
    [Authored] private int _direction = 1;

    public Vector3 Center { get => _center; set { _center = value; OnFormChanged(); } }
    public float Radius { get => _radius; set { _radius = value; OnFormChanged(); } }

    /// <summary>From end to end, the round ends included.</summary>
    public float Height { get => _height; set { _height = value; OnFormChanged(); } }

    /// <summary>The axis along which it lies: 0 is x, 1 is y, 2 is z.</summary>
    public int Direction { get => _direction; set { _direction = value; OnFormChanged(); } }

    private protected override Form CreateForm(Vector3 scale)
    {
        // The other two axes, wrapped modulo 3: direction 1 gives 2 and 0. One radius must serve
        // both, so the larger scale counts.
        var across = MathF.Max(MathF.Abs(scale[(_direction + 1) % 3]), MathF.Abs(scale[(_direction + 2) % 3]));
        var radius = _radius * across;
        var halfLine = new Vector3();
        // Half the length without the round ends: height 2 and radius 0.5 at scale 1 give 0.5.
        // Stays 0 if the ends alone exceed the height.
        halfLine[_direction] = MathF.Max(0, _height * MathF.Abs(scale[_direction]) / 2 - radius);
        return Form.Capsule(Vector3.Scale(_center, scale), halfLine, radius);
    }
}
