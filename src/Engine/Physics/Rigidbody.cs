namespace CornerOffice.Engine;

/// <summary>How a push is measured. Continuous forces are given as force × step in <see cref="Impulse"/>.</summary>
public enum ForceMode
{
    /// <summary>A force that acts for this step; mass counts.</summary>
    Force,
    /// <summary>Mass counts.</summary>
    Impulse,
    /// <summary>An acceleration that acts for this step; mass does not count.</summary>
    Acceleration,
    /// <summary>Mass does not count.</summary>
    VelocityChange,
}

/// <summary>World axes along and about which a body cannot move.</summary>
[Flags]
public enum RigidbodyConstraints
{
    None = 0,
    FreezePositionX = 2,
    FreezePositionY = 4,
    FreezePositionZ = 8,
    FreezePosition = 14,
    FreezeRotationX = 16,
    FreezeRotationY = 32,
    FreezeRotationZ = 64,
    FreezeRotation = 112,
    FreezeAll = 126,
}

/// <summary>
/// A body that is moved by forces. Writing its velocity shows at once, a push after the next step.
/// It answers the pose of the last step, while the <see cref="Transform"/> is interpolated for drawing.
/// </summary>
public sealed class Rigidbody : Behaviour
{
    [Authored] private float _mass = 1;
    [Authored] private float _drag;
    [Authored] private float _angularDrag = 0.05f;
    [Authored] private bool _useGravity = true;
    [Authored] private bool _kinematic;
    [Authored] private RigidbodyConstraints _constraints;

    public float Mass { get => _mass; set => _mass = value; }
    public float Drag { get => _drag; set => _drag = value; }
    public float AngularDrag { get => _angularDrag; set => _angularDrag = value; }
    public bool UseGravity { get => _useGravity; set => _useGravity = value; }

    /// <summary>Moved by the game only, and pushing others aside.</summary>
    public bool IsKinematic { get => _kinematic; set => _kinematic = value; }

    public RigidbodyConstraints Constraints { get => _constraints; set => _constraints = value; }
    public float MaxAngularVelocity { get; set; } = 50;

    public Vector3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion Rotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 Velocity { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>In radians per second about the world's axes.</summary>
    public Vector3 AngularVelocity { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector3 CenterOfMass { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 WorldCenterOfMass => throw new NotImplementedException();
    public Vector3 InertiaTensor { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion InertiaTensorRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) => throw new NotImplementedException();
    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force) => throw new NotImplementedException();
    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force) => throw new NotImplementedException();
    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force) => throw new NotImplementedException();

    /// <summary>Pushes away from a centre, less with distance and not at all beyond the radius; a negative force pulls.</summary>
    public void AddExplosionForce(float force, Vector3 center, float radius, float upwards = 0, ForceMode mode = ForceMode.Force) => throw new NotImplementedException();

    public Vector3 GetPointVelocity(Vector3 worldPoint) => throw new NotImplementedException();
    public void ResetCenterOfMass() => throw new NotImplementedException();
    public void ResetInertiaTensor() => throw new NotImplementedException();
    public void WakeUp() => throw new NotImplementedException();
}
