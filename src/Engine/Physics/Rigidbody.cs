using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// A body that is moved by forces. A velocity that is set can be read back at once, while a push takes effect with the next step.
/// Position and rotation are those of the last step. The <see cref="Transform"/> has the values for drawing, which lie between two steps.
/// </summary>
public sealed partial class Rigidbody : Behaviour
{
    private const float MinMass = 0.0001f;

    [Authored] private float _mass = 1;
    [Authored] private float _drag;
    [Authored] private float _angularDrag = 0.05f;
    [Authored] private bool _useGravity = true;
    [Authored] private bool _kinematic;
    [Authored] private bool _continuous;
    [Authored] private float _maxAngularVelocity = 50;
    [Authored] private RigidbodyConstraints _constraints;

    // The centre of mass and the moments of inertia, if content or code sets them. While they are null, they are computed from the
    // colliders.
    [Authored] private Vector3? _fixedCenterOfMass;
    [Authored] private Vector3? _fixedInertia;

    private Quaternion _inertiaRotation = Quaternion.Identity;

    // The pushes for the next step, as changes of velocity.
    private Vector3 _push;
    private Vector3 _spin;

    public float Mass
    {
        get => _mass;
        set
        {
            _mass = MathF.Max(value, MinMass);
            WriteMass();
        }
    }

    /// <summary>How fast the body slows down. A drag of 2 takes 2% of the speed in each physics step of 0.01 s.</summary>
    public float Drag { get => _drag; set { _drag = value; WriteDrag(Time.PhysicsStep); } }

    public float AngularDrag { get => _angularDrag; set { _angularDrag = value; WriteDrag(Time.PhysicsStep); } }

    public bool UseGravity
    {
        get => _useGravity;
        set
        {
            _useGravity = value;
            if (_solid is null) return;
            _solid.AffectedByGravity = value;
            _solid.SetActivationState(true);
        }
    }

    /// <summary>Whether only the game moves the body. It then pushes others aside, and ignores forces and velocities.</summary>
    public bool IsKinematic
    {
        get => _kinematic;
        set
        {
            if (_kinematic == value) return;
            _kinematic = value;
            WriteMotion();
        }
    }

    /// <summary>
    /// Whether the body never flies through thin things, however fast it is. Meant for small, fast things such as projectiles, as it
    /// costs more time.
    /// </summary>
    public bool IsContinuous
    {
        get => _continuous;
        set
        {
            _continuous = value;
            if (_solid is not null) Physics.World.Attend(this);
        }
    }

    public RigidbodyConstraints Constraints
    {
        get => _constraints;
        set
        {
            if (_constraints == value) return;
            _constraints = value;
            if (_solid is not null) _solid.AllowedMotion = AllowedMotion;
        }
    }

    /// <summary>
    /// A mask of layers that can't hold this body down: moving things on these layers push it only to the side. While the mask isn't
    /// empty, the body has no friction with anything. If both bodies in a contact have a mask, they push each other in all directions.
    /// </summary>
    public int RisesPastLayers { get; set; }

    /// <summary>
    /// Whether the body passes through moving things on <see cref="RisesPastLayers"/>, instead of being pushed to the side. For thin
    /// bodies such as arms, which would get caught on them.
    /// </summary>
    public bool RisesThrough { get; set; }

    /// <summary>The greatest speed of turning, in radians per second.</summary>
    public float MaxAngularVelocity { get => _maxAngularVelocity; set => _maxAngularVelocity = value; }

    public Vector3 Position { get => Solid is null ? Transform.Position : _now.Position; set => Transform.Position = value; }
    public Quaternion Rotation { get => Solid is null ? Transform.Rotation : _now.Rotation; set => Transform.Rotation = value; }

    /// <summary>
    /// The velocity in metres per second. On a kinematic body, setting it has no effect, because the body would drift through everything.
    /// </summary>
    public Vector3 Velocity
    {
        get => Solid?.Velocity.ToEngine() ?? default;
        set
        {
            CheckIsFinite(value);
            if (!_kinematic && Solid is { } solid) solid.Velocity = value.ToSolver();
        }
    }

    /// <summary>The speed of turning in radians per second, about the axes of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => Solid?.AngularVelocity.ToEngine() ?? default;
        set
        {
            CheckIsFinite(value);
            if (!_kinematic && Solid is { } solid) solid.AngularVelocity = Vector3.ClampMagnitude(value, _maxAngularVelocity).ToSolver();
        }
    }

    /// <summary>The centre of mass in the body's own space. It is computed from the colliders unless it is set.</summary>
    public Vector3 CenterOfMass
    {
        get
        {
            _ = Solid;
            return _fixedCenterOfMass ?? Unscale(_centerOfMass);
        }
        set
        {
            _fixedCenterOfMass = value;
            ReshapeLater();
        }
    }

    /// <summary>The centre of mass in the world, after the last step.</summary>
    public Vector3 WorldCenterOfMass => Solid?.Position.ToEngine() ?? Transform.Position;

    /// <summary>
    /// The position in the world at which the centre of mass is drawn in this frame. For the camera, and for things that are drawn beside
    /// the body.
    /// </summary>
    public Vector3 SeenCenterOfMass =>
        Solid is null ? Transform.Position : Transform.Position + Transform.Rotation * _centerOfMass;

    /// <summary>
    /// The moments of inertia about the axes of <see cref="InertiaTensorRotation"/>. They are computed from the colliders unless they are
    /// set.
    /// </summary>
    public Vector3 InertiaTensor
    {
        get
        {
            _ = Solid;
            return _fixedInertia ?? _inertia * _mass;
        }
        set
        {
            _fixedInertia = value;
            WriteMass();
        }
    }

    public Quaternion InertiaTensorRotation
    {
        get => _inertiaRotation;
        set
        {
            _inertiaRotation = value;
            WriteMass();
        }
    }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) => Push(force * ImpulseOf(mode), default);

    /// <summary>Pushes the body at a point in the world, which turns it, too.</summary>
    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force)
    {
        var impulse = force * ImpulseOf(mode);
        Push(impulse, Vector3.Cross(position - WorldCenterOfMass, impulse));
    }

    /// <summary>Turns the body about an axis of the world.</summary>
    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        if (mode is ForceMode.Force or ForceMode.Impulse)
        {
            Push(default, torque * ImpulseOf(mode));
            return;
        }
        if (!Wake()) return;
        _spin += torque * (mode == ForceMode.Acceleration ? Time.PhysicsStep : 1);
    }

    /// <summary>Turns the body about an axis of its own.</summary>
    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force) => AddTorque(Rotation * torque, mode);

    /// <summary>
    /// Pushes the body away from a centre: less with the distance, and not at all beyond the radius. A negative force pulls. For the
    /// direction of the push, the centre counts as lower by <paramref name="upwards"/>, which lifts things off the ground.
    /// </summary>
    public void AddExplosionForce(float force, Vector3 center, float radius, float upwards = 0, ForceMode mode = ForceMode.Force)
    {
        var distance = Vector3.Distance(WorldCenterOfMass, center);
        if (distance >= radius) return;
        var away = (WorldCenterOfMass - center + Vector3.Up * upwards).Normalized;
        if (away == Vector3.Zero) away = Vector3.Up;
        AddForce(away * (force * (1 - distance / radius)), mode);
    }

    public Vector3 GetPointVelocity(Vector3 worldPoint) => Velocity + Vector3.Cross(AngularVelocity, worldPoint - WorldCenterOfMass);

    public void ResetCenterOfMass()
    {
        _fixedCenterOfMass = null;
        ReshapeLater();
    }

    public void ResetInertiaTensor()
    {
        (_fixedInertia, _inertiaRotation) = (null, Quaternion.Identity);
        WriteMass();
    }

    private void Push(Vector3 impulse, Vector3 angularImpulse)
    {
        if (impulse.SqrMagnitude == 0 && angularImpulse.SqrMagnitude == 0) return;
        CheckIsFinite(impulse + angularImpulse);
        if (!Wake()) return;
        _push += impulse / _mass;
        _spin += JVector.Transform(angularImpulse.ToSolver(), _solid!.Data.InverseInertiaWorld).ToEngine();
    }

    /// <summary>
    /// Throws if a velocity or a push is not finite. It would spoil the body's position, and then those of all bodies that it touches.
    /// </summary>
    private void CheckIsFinite(Vector3 v)
    {
        if (!float.IsFinite(v.X + v.Y + v.Z)) throw new ArgumentException($"{Name} cannot be moved by {v}");
    }

    private bool Wake()
    {
        if (_kinematic || Solid is not { } solid) return false;
        solid.SetActivationState(true);
        Physics.World.Attend(this);
        return true;
    }

    /// <summary>Returns the factor that turns a push of this kind into an impulse.</summary>
    private float ImpulseOf(ForceMode mode) => mode switch
    {
        ForceMode.Force => Time.PhysicsStep,
        ForceMode.Impulse => 1,
        ForceMode.Acceleration => _mass * Time.PhysicsStep,
        _ => _mass,
    };
}
