/*
 * Adds the same acceleration in world space in each physics step, so the push doesn't turn with
 * the body.
 */
namespace CornerOffice.Character;

/// <summary>Accelerates a body permanently, whatever its mass.</summary>
public sealed class AddConstantForce : Behaviour
{
    [Authored] private Vector3 _constantForce = Vector3.Down;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();
    protected override void OnPhysicsStep() => _rigidbody.AddForce(_constantForce, ForceMode.Acceleration);
}
