namespace CornerOffice.Character;

/// <summary>Pulls a body back to a position on the floor, no matter how heavy it is.</summary>
public sealed class KeepAtXZPosition : Behaviour
{
    public Vector3 XZPosition;
    public float force = 100;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        var way = (XZPosition - _rigidbody.WorldCenterOfMass).WithY(0);
        var isFar = way.Magnitude > 0.5f;
        if (isFar) _rigidbody.AddForce(way * (force * Time.Delta), ForceMode.VelocityChange);

        var speed = _rigidbody.Velocity;
        _rigidbody.Velocity = (speed * (1 - Mathf.Clamp01((isFar ? 2 : 6) * Time.Delta))).WithY(speed.Y);
    }
}
