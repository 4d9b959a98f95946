/*
 * Each physics step applies an impulse proportional to the remaining distance, so heavier bodies
 * respond more slowly.
 */
namespace CornerOffice.Character;

/// <summary>Pulls a body to a z position, like a spring.</summary>
public sealed class KeepOnZPlane : Behaviour
{
    public float zPos;
    public float force = 10;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        var missing = zPos - _rigidbody.WorldCenterOfMass.Z;
        // Damps z speed only beyond 0.33 units; a step of 0.02 s keeps 1 - 0.24 = 76% of it.
        if (MathF.Abs(missing) > 0.33f) _rigidbody.Velocity = _rigidbody.Velocity.WithZ(_rigidbody.Velocity.Z * (1 - 12 * Time.Delta));
        _rigidbody.AddForce(Vector3.Forward * (missing * force * Time.Delta), ForceMode.Impulse);
    }
}
