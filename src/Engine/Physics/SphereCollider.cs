namespace CornerOffice.Engine;

public sealed class SphereCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private float _radius = 0.5f;

    public Vector3 Center { get => _center; set { _center = value; OnFormChanged(); } }
    public float Radius { get => _radius; set { _radius = value; OnFormChanged(); } }

    private protected override Form CreateForm(Vector3 scale)
    {
        var widest = MathF.Max(MathF.Abs(scale.X), MathF.Max(MathF.Abs(scale.Y), MathF.Abs(scale.Z)));
        return Form.Capsule(Vector3.Scale(_center, scale), default, _radius * widest);
    }
}
