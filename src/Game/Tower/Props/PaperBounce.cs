/*
 * Spins the paper when something on the player layer touches it and, if floating is on, lifts it
 * with fading strength, both timed from the last accepted hit.
 */
namespace CornerOffice.Tower;

/// <summary>Paper that flutters up when a hero runs through it.</summary>
public sealed class PaperBounce : Behaviour
{
    private const float FlutterSeconds = 2;

    [Authored] private float _extraTorque = 10;

    /// <summary>Whether the paper floats for a while after it has been hit.</summary>
    [Authored] private bool _extraFloat = true;

    private Rigidbody _rigidbody = null!;
    /// <summary>
    /// Makes the time since the last hit infinite, so new paper doesn't float and its first hit
    /// counts.
    /// </summary>
    private float _lastBounceTime = float.NegativeInfinity;

    private float SecondsSinceBounce => Time.Now - _lastBounceTime;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (!_extraFloat || SecondsSinceBounce >= FlutterSeconds) return;
        // An upward acceleration that fades evenly: 30 at the hit, 15 after one second, 0 after
        // two.
        var lift = 30 * (1 - SecondsSinceBounce / FlutterSeconds);
        _rigidbody.AddForce(Vector3.Up * (lift * Time.Delta), ForceMode.VelocityChange);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.GameObject.Layer != LayerNumbers.Player || SecondsSinceBounce <= FlutterSeconds) return;
        _lastBounceTime = Time.Now;
        AddTorqueForTime.AddRelativeTorque(GameObject, Axis.X, Random.Value < 0.5f ? -_extraTorque : _extraTorque, 0.3f);
    }
}
