using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// A body that is moved by forces. Writing its velocity shows at once, a push after the next step.
/// It answers the pose of the last step, while the <see cref="Transform"/> is interpolated for drawing.
/// </summary>
public sealed class Rigidbody : Behaviour, IPoseFollower
{
    private const float LeastMass = 0.0001f;

    // The inertia of a body without any shape is that of a ball of this size.
    private static readonly Form _bare = Form.Capsule(default, default, 0.1f);

    [Authored] private float _mass = 1;
    [Authored] private float _drag;
    [Authored] private float _angularDrag = 0.05f;
    [Authored] private bool _useGravity = true;
    [Authored] private bool _kinematic;
    [Authored] private bool _continuous;
    [Authored] private float _maxAngularVelocity = 50;
    [Authored] private RigidbodyConstraints _constraints;

    private readonly List<Collider> _colliders = [];
    private readonly List<ConfigurableJoint> _joints = [];

    private RigidBody? _solid;
    private bool _hasLeft;
    private bool _isReshaping;
    private Vector3 _scale;
    private Vector3 _centerOfMass;
    private Vector3? _setCenterOfMass;
    private Vector3 _inertia;
    private Vector3? _setInertia;
    private Quaternion _inertiaRotation = Quaternion.Identity;

    // The object's place after the last two steps, and the one that is shown between them.
    private Place _before;
    private Place _now;
    private Place _shown;

    private Vector3 _push;
    private Vector3 _spin;
    private bool _isPushed;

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
            if (_solid is not null) _solid.EnableCcd = value;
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

    /// <summary>The fastest turning, in radians per second.</summary>
    public float MaxAngularVelocity { get => _maxAngularVelocity; set => _maxAngularVelocity = value; }

    public Vector3 Position { get => Solid is null ? Transform.Position : _now.Position; set => Transform.Position = value; }
    public Quaternion Rotation { get => Solid is null ? Transform.Rotation : _now.Rotation; set => Transform.Rotation = value; }

    public Vector3 Velocity
    {
        get => Solid?.Velocity.ToEngine() ?? default;
        set
        {
            if (Solid is { } solid) solid.Velocity = value.ToSolver();
        }
    }

    /// <summary>In radians per second about the world's axes.</summary>
    public Vector3 AngularVelocity
    {
        get => Solid?.AngularVelocity.ToEngine() ?? default;
        set
        {
            if (Solid is { } solid) solid.AngularVelocity = Vector3.ClampMagnitude(value, _maxAngularVelocity).ToSolver();
        }
    }

    /// <summary>In the body's own space. Worked out from the colliders unless it is set.</summary>
    public Vector3 CenterOfMass
    {
        get
        {
            _ = Solid;
            return _setCenterOfMass ?? Unscale(_centerOfMass);
        }
        set
        {
            _setCenterOfMass = value;
            ReshapeLater();
        }
    }

    public Vector3 WorldCenterOfMass => Solid?.Position.ToEngine() ?? Transform.Position;

    /// <summary>How hard the body is to turn about each axis of <see cref="InertiaTensorRotation"/>. Worked out from the colliders unless it is set.</summary>
    public Vector3 InertiaTensor
    {
        get
        {
            _ = Solid;
            return _setInertia ?? _inertia * _mass;
        }
        set
        {
            _setInertia = value;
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

    /// <summary>Whether colliders below may hang on this body.</summary>
    internal bool HoldsColliders => !_hasLeft && IsActiveAndEnabled;

    /// <summary>The body in the solver's world, which comes into being when it is first needed; none while the object does not run.</summary>
    internal RigidBody? Solid
    {
        get
        {
            EnterWorld();
            if (_isReshaping && _solid is not null) Reshape();
            return _solid;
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
        _setCenterOfMass = null;
        ReshapeLater();
    }

    public void ResetInertiaTensor()
    {
        (_setInertia, _inertiaRotation) = (null, Quaternion.Identity);
        WriteMass();
    }

    public void WakeUp() => Wake();

    protected override void OnEnable()
    {
        _hasLeft = false;
        _ = Solid;
    }

    protected override void OnDisable() => LeaveWorld();
    protected override void OnDestroy() => LeaveWorld();

    void IPoseFollower.OnPoseWritten()
    {
        if (_scale != Transform.LossyScale) ReshapeLater();

        // What the game left alone keeps its physical value instead of the one that is shown.
        var written = Place.Of(Transform);
        var moved = Place.Differ(written.Position, _shown.Position);
        var turned = Place.Differ(written.Rotation, _shown.Rotation);
        if (!moved && !turned) return;
        _now = _before = new(moved ? written.Position : _now.Position, turned ? written.Rotation : _now.Rotation);
        _shown = written;
        WritePlace();
    }

    void IPoseFollower.OnParentChanged() => Physics.World.SortBodies();

    internal Place PlaceOf(Transform part) => Place.Of(part).SeenFrom(Place.Of(Transform));

    /// <summary>Where a point of the body's own space is in the physical world.</summary>
    internal Vector3 WorldOf(Vector3 local) => Solid!.Position.ToEngine() + Rotation * ToSolid(local).ToEngine();

    internal Vector3 LocalOf(Vector3 point) => Unscale(Quaternion.Inverse(Rotation) * (point - Solid!.Position.ToEngine()) + _centerOfMass);

    /// <summary>A point of the body's own space as the solver counts it: from the centre of mass.</summary>
    internal JVector ToSolid(Vector3 local)
    {
        _ = Solid;
        return (Vector3.Scale(local, _scale) - _centerOfMass).ToSolver();
    }

    internal void Add(Collider collider)
    {
        _colliders.Add(collider);
        _solid!.AddShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
        _isReshaping = true;
    }

    internal void Remove(Collider collider)
    {
        _colliders.Remove(collider);
        _solid!.RemoveShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
        _isReshaping = true;
    }

    /// <summary>Has the forms, the centre of mass and the inertia worked out anew when they are next needed.</summary>
    internal void ReshapeLater() => _isReshaping = true;

    internal void Add(ConfigurableJoint joint) => _joints.Add(joint);
    internal void Remove(ConfigurableJoint joint) => _joints.Remove(joint);

    /// <summary>Bodies that are joined do not bump into each other.</summary>
    internal bool IsJoinedTo(Rigidbody other)
    {
        foreach (var joint in _joints)
            if (joint.Ties(other)) return true;
        return false;
    }

    /// <summary>How many objects it hangs on.</summary>
    internal int Depth { get; private set; }

    internal void MeasureDepth()
    {
        Depth = 0;
        for (var above = Transform.Parent; above is not null; above = above.Parent) Depth++;
    }

    internal void BeforeStep(bool isStepNew)
    {
        _ = Solid;
        if (isStepNew) WriteDrag(Time.PhysicsStep);
        _isPushed = _push.SqrMagnitude > 0 || _spin.SqrMagnitude > 0;
    }

    /// <summary>Pushes come in even parts: a spring that holds against one would otherwise tremble.</summary>
    internal void BeforeSubstep(float part)
    {
        if (!_isPushed) return;
        _solid!.Velocity += (_push * part).ToSolver();
        AngularVelocity += _spin * part;
    }

    internal void AfterStep()
    {
        _before = _now;
        if (_isPushed) (_push, _spin, _isPushed) = (default, default, false);
        if (!_solid!.IsActive) return;

        var turning = _solid.AngularVelocity.ToEngine();
        if (turning.SqrMagnitude > _maxAngularVelocity * _maxAngularVelocity) AngularVelocity = turning;
        var rotation = _solid.Orientation.ToEngine();
        _now = new(_solid.Position.ToEngine() - rotation * _centerOfMass, rotation);
        Show(_now);
    }

    /// <summary>Shows the object where it was so far between the last two steps.</summary>
    internal void ShowBetween(float fraction)
    {
        if (_before.DiffersFrom(_now)) Show(Place.Between(_before, _now, fraction));
    }

    internal void ShowPhysical()
    {
        if (_shown.DiffersFrom(_now)) Show(_now);
    }

    private void Show(in Place place)
    {
        _shown = place;
        Transform.SetPoseQuietly(place.Position, place.Rotation);
    }

    internal void EnterWorld()
    {
        if (_solid is not null || !HoldsColliders) return;
        _solid = Physics.World.Add(this);
        _solid.AffectedByGravity = _useGravity;
        _solid.EnableCcd = _continuous;
        _solid.AllowedMotion = AllowedMotion;
        _now = _before = _shown = Place.Of(Transform);
        WriteMotion();
        WriteDrag(Time.PhysicsStep);
        Transform.AddFollower(this);
        _isReshaping = true;
        foreach (var collider in GameObject.GetComponentsInChildren<Collider>()) collider.Settle();
    }

    private void LeaveWorld()
    {
        _hasLeft = true;
        if (_solid is null) return;
        Transform.RemoveFollower(this);
        var colliders = _colliders.ToArray();
        foreach (var collider in colliders) collider.Leave();
        while (_joints.Count > 0) _joints[^1].Disconnect();
        Physics.World.Remove(this, _solid);
        _solid = null;
        foreach (var collider in colliders) collider.Settle();
    }

    private void Reshape()
    {
        _isReshaping = false;
        _scale = Transform.LossyScale;
        var (volume, center) = (0f, new Vector3());
        foreach (var collider in _colliders)
        {
            var form = collider.FormInBody(this);
            collider.Shape!.Form = form;
            if (collider.IsTrigger) continue;
            volume += form.Volume;
            center += form.Center * form.Volume;
        }
        _centerOfMass = _setCenterOfMass is { } set ? Vector3.Scale(set, _scale) : volume > 0 ? center / volume : default;

        _inertia = volume > 0 ? default : _bare.Inertia;
        foreach (var collider in _colliders)
        {
            var form = collider.Shape!.Form;
            form.MoveBy(-_centerOfMass);
            collider.Shape.Form = form;
            if (!collider.IsTrigger) _inertia += form.Inertia * (form.Volume / volume);
        }
        WriteMass();
        WritePlace();
        foreach (var joint in _joints) joint.OnReshaped();
    }

    private void WriteMass()
    {
        if (_solid is null) return;
        var inertia = _setInertia ?? _inertia * _mass;
        var turned = JMatrix.CreateFromQuaternion(_inertiaRotation.ToSolver());
        _solid.SetMassInertia(JSymmetricMatrix.Transform(JSymmetricMatrix.CreateScale(inertia.ToSolver()), turned), _mass);
    }

    private void WriteDrag(float step)
    {
        if (_solid is not null) _solid.Damping = (Mathf.Clamp01(_drag * step), Mathf.Clamp01(_angularDrag * step));
    }

    private void WriteMotion()
    {
        if (_solid is null) return;
        if (!_kinematic)
        {
            _solid.MotionType = MotionType.Dynamic;
            return;
        }
        // Or it would drift on for ever.
        (_solid.Velocity, _solid.AngularVelocity) = (default, default);
        _solid.MotionType = MotionType.Kinematic;
    }

    private void WritePlace()
    {
        _solid!.Data.Position = (_now.Position + _now.Rotation * _centerOfMass).ToSolver();
        _solid.Orientation = _now.Rotation.ToSolver();
    }

    private void Push(Vector3 impulse, Vector3 angularImpulse)
    {
        if (!Wake()) return;
        _push += impulse / _mass;
        _spin += JVector.Transform(angularImpulse.ToSolver(), _solid!.Data.InverseInertiaWorld).ToEngine();
    }

    private bool Wake()
    {
        if (_kinematic || Solid is not { } solid) return false;
        solid.SetActivationState(true);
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

    private Vector3 Unscale(Vector3 v) => new(v.X / _scale.X, v.Y / _scale.Y, v.Z / _scale.Z);

    /// <summary>The solver names the axes that are free, the game those that are frozen.</summary>
    private MotionAxes AllowedMotion => MotionAxes.All & ~(MotionAxes)((int)_constraints >> 1);
}
