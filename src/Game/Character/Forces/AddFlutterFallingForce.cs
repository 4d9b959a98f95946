namespace CornerOffice.Character;

/// <summary>Makes a light thing fall like a sheet of paper, from side to side.</summary>
public sealed class AddFlutterFallingForce : Behaviour
{
    private const int Surfaces = LayerMasks.Solid | LayerMasks.Characters | LayerMasks.OneWayPlatform;

    [Authored] private float _flutterSpeed = 4;
    [Authored] private Vector3 _downwardForce = Vector3.Down;
    [Authored] private float _accumulatedSideFrequency = 1;
    [Authored] private float _sideForce = 2;
    [Authored] private float _sideLiftForce = 2;

    private Rigidbody _rigidbody = null!;
    private float _flutter;

    // The side to which the thing glides. It moves toward 1 while the right edge is lower, and toward -1 while the left edge is lower.
    private float _side;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        _flutter += _flutterSpeed * Time.Delta;
        if (TouchesSomething()) _rigidbody.AddForce(_downwardForce * 8, ForceMode.Acceleration);
        else Sail();
        _rigidbody.AddForce(_downwardForce * (2 - 2 * MathF.Abs(MathF.Sin(_flutter))), ForceMode.Acceleration);
    }

    /// <summary>Pushes the thing to the side that <see cref="_side"/> tells, and lifts the edge on that side.</summary>
    private void Sail()
    {
        var (right, left) = (Transform.TransformPoint(Vector3.Right), Transform.TransformPoint(Vector3.Left));
        var lean = right.Y < left.Y ? 1 : -1;
        _side = Mathf.Clamp(_side + lean * _accumulatedSideFrequency * Time.Delta, -1, 1);
        if (_side == 0) return;

        var way = Transform.Right.WithZ(0) * (_side * _sideForce) + Vector3.Up * (MathF.Abs(_side) * _sideLiftForce);
        _rigidbody.AddForceAtPosition(way, _side > 0 ? right : left, ForceMode.Acceleration);
    }

    private bool TouchesSomething()
    {
        foreach (var collider in Surroundings.InSphere(Transform.Position, 0.4f, Surfaces))
            if (collider.AttachedBody != _rigidbody) return true;
        return false;
    }
}
