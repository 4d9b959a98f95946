/*
 * Describes a box by a center and size in the object's own units, which CreateForm multiplies by
 * the scale; each setter calls OnFormChanged.
 */
namespace CornerOffice.Engine;

public sealed class BoxCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private Vector3 _size = Vector3.One;

    public Vector3 Center { get => _center; set { _center = value; OnFormChanged(); } }
    public Vector3 Size { get => _size; set { _size = value; OnFormChanged(); } }

    private protected override Form CreateForm(Vector3 scale) => Form.Box(Vector3.Scale(_center, scale), Vector3.Scale(_size, scale));
}
