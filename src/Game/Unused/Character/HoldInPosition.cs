/*
 * Records the pose once at the beginning, then restores it in each physics step until the hold
 * time has run down.
 */
namespace CornerOffice.Character;

/// <summary>Keeps a new body where it was created, for some seconds.</summary>
public sealed class HoldInPosition : Behaviour
{
    [Authored] private float _holdTime = 2;

    private Rigidbody _rigidbody = null!;
    private Vector3 _startPosition;
    private Quaternion _startRotation;

    protected override void OnBegin()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        (_startPosition, _startRotation) = (Transform.Position, Transform.Rotation);
    }

    protected override void OnPhysicsStep()
    {
        if (_holdTime <= 0) return;
        _holdTime -= Time.Delta;
        // Without this, speed gathered during the hold, such as from gravity, would be released at
        // its end.
        _rigidbody.Velocity = Vector3.Zero;
        Transform.SetPositionAndRotation(_startPosition, _startRotation);
    }
}
