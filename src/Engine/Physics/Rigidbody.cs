using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// A body that is moved by forces. Writing its velocity shows at once, a push after the next step.
/// It answers the pose of the last step, while the <see cref="Transform"/> is interpolated for drawing.
/// </summary>
public sealed partial class Rigidbody : Behaviour
{
    private const float LeastMass = 0.0001f;

    [Authored] private float _mass = 1;
    [Authored] private float _drag;
    [Authored] private float _angularDrag = 0.05f;
    [Authored] private bool _useGravity = true;
    [Authored] private bool _kinematic;
    [Authored] private bool _continuous;
    [Authored] private float _maxAngularVelocity = 50;
    [Authored] private RigidbodyConstraints _constraints;

    // Without these, the colliders decide.
    [Authored] private Vector3? _fixedCenterOfMass;
    [Authored] private Vector3? _fixedInertia;

    private Quaternion _inertiaRotation = Quaternion.Identity;

    // What pushes it in the next step, as changes of velocity.
    private Vector3 _push;
    private Vector3 _spin;

    public float Mass
    {
        get => _mass;
        set
        {
            _mass = MathF.Max(value, LeastMass);
            WriteMass();
        }
    }

    /// <summary>The part of its speed that a body loses in a second.</summary>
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

    /// <summary>Moved by the game only, and pushing others aside. It keeps a velocity that it is given afterwards.</summary>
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

    /// <summary>Never flies through thin things, however fast. For projectiles: it costs more.</summary>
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
    /// A mask of layers. Whatever moves there pushes this body only to the side, and does not hold it down: meanwhile it slips along all
    /// that it touches. Two for which that is so push each other as ever.
    /// </summary>
    public int RisesPastLayers { get; set; }

    /// <summary>What it rises past does not push it to the side either, or a thin thing would get caught.</summary>
    public bool RisesThrough { get; set; }

    /// <summary>The fastest turning, in radians per second.</summary>
    public float MaxAngularVelocity { get => _maxAngularVelocity; set => _maxAngularVelocity = value; }

    public Vector3 Position { get => Solid is null ? Transform.Position : _now.Position; set => Transform.Position = value; }
    public Quaternion Rotation { get => Solid is null ? Transform.Rotation : _now.Rotation; set => Transform.Rotation = value; }

    /// <summary>A kinematic body takes none: it would drift through everything.</summary>
    public Vector3 Velocity
    {
        get => Solid?.Velocity.ToEngine() ?? default;
        set
        {
            CheckIsFinite(value);
            if (!_kinematic && Solid is { } solid) solid.Velocity = value.ToSolver();
        }
    }

    /// <summary>In radians per second about the world's axes.</summary>
    public Vector3 AngularVelocity
    {
        get => Solid?.AngularVelocity.ToEngine() ?? default;
        set
        {
            CheckIsFinite(value);
            if (!_kinematic && Solid is { } solid) solid.AngularVelocity = Vector3.ClampMagnitude(value, _maxAngularVelocity).ToSolver();
        }
    }

    /// <summary>In the body's own space. Worked out from the colliders unless it is set.</summary>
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

    /// <summary>As the last step left it.</summary>
    public Vector3 WorldCenterOfMass => Solid?.Position.ToEngine() ?? Transform.Position;

    /// <summary>Where that is seen in this frame, between two steps: for the camera, and for what is drawn beside the body.</summary>
    public Vector3 SeenCenterOfMass =>
        Solid is null ? Transform.Position : Transform.Position + Transform.Rotation * _centerOfMass;

    /// <summary>
    /// How hard the body is to turn about each axis of <see cref="InertiaTensorRotation"/>. Worked out from the colliders unless it is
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

    /// <summary>Pushes at a point of the world, which turns the body too.</summary>
    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force)
    {
        var impulse = force * ImpulseOf(mode);
        Push(impulse, Vector3.Cross(position - WorldCenterOfMass, impulse));
    }

    /// <summary>Turns about an axis of the world.</summary>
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

    /// <summary>Turns about an axis of the body.</summary>
    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force) => AddTorque(Rotation * torque, mode);

    /// <summary>
    /// Pushes away from a centre, less with distance and not at all beyond the radius; a negative force pulls.
    /// The centre counts as lower by <paramref name="upwards"/>, which lifts things off the ground.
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

    /// <summary>One body that is nowhere would take all that it touches along.</summary>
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

    /// <summary>What a force of this kind is worth as an impulse.</summary>
    private float ImpulseOf(ForceMode mode) => mode switch
    {
        ForceMode.Force => Time.PhysicsStep,
        ForceMode.Impulse => 1,
        ForceMode.Acceleration => _mass * Time.PhysicsStep,
        _ => _mass,
    };
}
