using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <content>The body in the solver's world: how it is created there, its shape, and how it moves the object.</content>
public sealed partial class Rigidbody : IPoseFollower
{
    // The speed, in metres per second, above which a step is undone. Nothing in a game is this fast, unless joints that
    // contradict each other have thrown it.
    private const float RunawaySpeed = 250;

    // The longest way, in metres, that counts as a movement within a step. If the game moves a body further, the body is drawn at its new
    // place at once.
    private const float LongestMove = 0.3f;
    private const float FarthestTurn = 45;

    // A body without any shape is as hard to turn as this sphere.
    private static readonly ConvexShape _bare = ConvexShape.Capsule(default, default, 0.1f);

    private readonly List<Collider> _colliders = [];
    private readonly List<ConfigurableJoint> _joints = [];

    private RigidBody? _solid;
    private bool _hasLeft;
    private bool _isReshaping;
    private Vector3 _scale;
    private Vector3 _centerOfMass;

    // The moments of inertia for a mass of 1.
    private Vector3 _inertia;

    // The object's place before the last step, after it, and the one at which it is drawn.
    private Place _before;
    private Place _now;
    private Place _shown;

    // The object's place at the start of the current step. Between two steps, it is the place at which the next step will start. Small
    // moves by the game during a step don't change it.
    private Place _stepStart;

    /// <summary>Whether the colliders of the object and of its children can be attached to this body.</summary>
    internal bool HoldsColliders => !_hasLeft && IsActiveAndEnabled;

    /// <summary>
    /// The body in the solver's world. It is created when code first asks for it, and is null while this component or its object is
    /// disabled.
    /// </summary>
    internal RigidBody? Solid
    {
        get
        {
            EnterWorld();
            if (_isReshaping && _solid is not null) Reshape();
            return _solid;
        }
    }

    /// <summary>Whether the world updates the body in each step. Bodies at rest are skipped.</summary>
    internal bool IsAttended { get; set; }

    /// <summary>
    /// Whether the body needs no updates until something wakes it. A continuous body always needs them, because it looks for things in
    /// its way.
    /// </summary>
    internal bool IsAtRest => !_solid!.IsActive && !_continuous;

    /// <summary>Whether code pushes or turns the body in this step.</summary>
    internal bool IsPushed { get; private set; }

    /// <summary>
    /// The velocity before the step, or null if the body is not continuous. The solver slows down a continuous body before it reports a
    /// contact.
    /// </summary>
    internal Vector3? VelocityBeforeStep { get; private set; }

    /// <summary>
    /// The number of ancestors that the body's object has. Bodies are updated in this order, parents before their children.
    /// </summary>
    internal int Depth { get; private set; }

    // Written with a negation, so that a speed that is not a number counts, too.
    private bool HasRunAway => !(_solid!.Velocity.LengthSquared() < RunawaySpeed * RunawaySpeed)
        || !float.IsFinite(_solid.AngularVelocity.LengthSquared());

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

        // If the game wrote only the position or only the rotation, the other one keeps its physical value, not the one that is drawn.
        var written = Place.Of(Transform);
        CheckIsFinite(written.Position);
        var moved = Place.Differ(written.Position, _shown.Position);
        var turned = Place.Differ(written.Rotation, _shown.Rotation);
        if (!moved && !turned) return;
        _now = Write(_now);
        var isOnItsWay = Time.InPhysicsStep && IsAttended && !IsFar(written, _shown);
        if (!isOnItsWay) (_before, _stepStart) = (Write(_before), Write(_stepStart));
        _shown = written;
        WritePlace();

        Place Write(in Place place) => new(moved ? written.Position : place.Position, turned ? written.Rotation : place.Rotation);
    }

    void IPoseFollower.OnParentChanged() => Physics.World.SortBodies();

    internal Place PlaceOf(Transform part) => Place.Of(part).SeenFrom(Place.Of(Transform));

    /// <summary>Converts a point from the body's space to its physical position in the world.</summary>
    internal Vector3 WorldOf(Vector3 local) => Solid!.Position.ToEngine() + Rotation * ToSolid(local).ToEngine();

    internal Vector3 LocalOf(Vector3 point) => Unscale(Quaternion.Inverse(Rotation) * (point - Solid!.Position.ToEngine()) + _centerOfMass);

    /// <summary>Returns a point of the body's space as the solver measures it, from the centre of mass.</summary>
    internal JVector ToSolid(Vector3 local)
    {
        _ = Solid;
        return (Vector3.Scale(local, _scale) - _centerOfMass).ToSolver();
    }

    internal void Add(Collider collider)
    {
        _colliders.Add(collider);
        Physics.World.Add(collider.Shape!, _solid!);
        ReshapeLater();
    }

    internal void Remove(Collider collider)
    {
        _colliders.Remove(collider);
        _solid!.RemoveShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
        ReshapeLater();
    }

    /// <summary>Marks the shapes, the centre of mass and the inertia to be computed again before they are next needed.</summary>
    internal void ReshapeLater()
    {
        if (_isReshaping || _solid is null) return;
        _isReshaping = true;
        Physics.World.ReshapeLater(this);
    }

    internal void Add(ConfigurableJoint joint) => _joints.Add(joint);
    internal void Remove(ConfigurableJoint joint) => _joints.Remove(joint);

    /// <summary>Returns whether a joint connects the two bodies. Such bodies don't collide with each other.</summary>
    internal bool IsJoinedTo(Rigidbody other)
    {
        foreach (var joint in _joints)
            if (joint.Ties(other)) return true;
        return false;
    }

    internal void MeasureDepth()
    {
        Depth = 0;
        for (var above = Transform.Parent; above is not null; above = above.Parent) Depth++;
    }

    internal void BeforeStep()
    {
        IsPushed = _push.SqrMagnitude > 0 || _spin.SqrMagnitude > 0;
        VelocityBeforeStep = _continuous ? Velocity : null;
    }

    /// <summary>
    /// Gives the body an equal fraction of its push in each substep. If it got the whole push at once, a spring that holds against it
    /// would tremble.
    /// </summary>
    internal void BeforeSubstep(float fraction)
    {
        // This step will be undone.
        if (HasRunAway) return;
        _solid!.Velocity += (_push * fraction).ToSolver();
        AngularVelocity += _spin * fraction;
    }

    internal void AfterStep()
    {
        if (IsPushed) (_push, _spin, IsPushed) = (default, default, false);
        if (_solid!.IsActive) FollowSolid();
        (_before, _stepStart) = (_stepStart, _now);
    }

    /// <summary>Draws the object at its place between the last two steps.</summary>
    internal void ShowBetween(float fraction)
    {
        if (_before.DiffersFrom(_now)) Show(Place.Between(_before, _now, fraction));
    }

    internal void ShowPhysical()
    {
        if (_shown.DiffersFrom(_now)) Show(_now);
    }

    internal void EnterWorld()
    {
        if (_solid is not null || !HoldsColliders) return;
        _solid = Physics.World.Add(this);
        _solid.AffectedByGravity = _useGravity;
        _solid.AllowedMotion = AllowedMotion;
        _now = _before = _shown = _stepStart = Place.Of(Transform);
        WriteMotion();
        WriteDrag(Time.PhysicsStep);
        Transform.AddFollower(this);
        ReshapeLater();
        foreach (var collider in GameObject.GetComponentsInChildren<Collider>()) collider.Settle();
    }

    private void FollowSolid()
    {
        if (HasRunAway)
        {
            TakeStepBack();
            return;
        }
        var turning = _solid!.AngularVelocity.ToEngine();
        if (turning.SqrMagnitude > _maxAngularVelocity * _maxAngularVelocity) AngularVelocity = turning;
        var rotation = _solid.Orientation.ToEngine();
        _now = new(_solid.Position.ToEngine() - rotation * _centerOfMass, rotation);
        Show(_now);
    }

    /// <summary>
    /// Undoes the last step for this body. Without this, its speed would multiply with every step until it is not a number, and spread to
    /// all bodies that it touches.
    /// </summary>
    private void TakeStepBack()
    {
        Physics.World.StepsTakenBack++;
        ref var data = ref _solid!.Data;

        // The solver has already computed how much the next step will change the angular velocity. That value is wrong by now, too.
        (data.Velocity, data.AngularVelocity, data.DeltaAngularVelocity) = (default, default, default);
        WritePlace();
        Show(_now);

        // The solver begins each step with the impulses of the last one, which must be forgotten.
        foreach (var joint in _joints) joint.Rebuild();
        foreach (var contact in _solid.Contacts) contact.Handle.Data.UsageMask = 0;
    }

    private static bool IsFar(in Place a, in Place b) =>
        Vector3.Distance(a.Position, b.Position) > LongestMove || Quaternion.Angle(a.Rotation, b.Rotation) > FarthestTurn;

    private void LeaveWorld()
    {
        _hasLeft = true;
        if (_solid is null) return;
        Transform.RemoveFollower(this);
        var colliders = _colliders.ToArray();
        foreach (var collider in colliders) collider.Leave();
        while (_joints.Count > 0) _joints[^1].Disconnect();
        Physics.World.Remove(this, _solid);
        (_solid, _isReshaping) = (null, false);
        foreach (var collider in colliders) collider.Settle();
    }

    private void Reshape()
    {
        _isReshaping = false;
        _scale = Transform.LossyScale;
        var volume = 0f;
        var center = new Vector3();
        foreach (var collider in _colliders)
        {
            var convex = collider.ConvexShapeInBody(this);
            collider.Shape!.ConvexShape = convex;
            if (collider.IsTrigger) continue;
            volume += convex.Volume;
            center += convex.Center * convex.Volume;
        }
        if (_fixedCenterOfMass is { } place) _centerOfMass = Vector3.Scale(place, _scale);
        else _centerOfMass = volume > 0 ? center / volume : default;

        _inertia = volume > 0 ? default : _bare.Inertia;
        foreach (var collider in _colliders)
        {
            var convex = collider.Shape!.ConvexShape;
            convex.MoveBy(-_centerOfMass);
            collider.Shape.ConvexShape = convex;
            if (!collider.IsTrigger) _inertia += convex.Inertia * (convex.Volume / volume);
        }
        WriteMass();
        WritePlace();
        foreach (var joint in _joints) joint.OnReshaped();
    }

    private void WriteMass()
    {
        if (_solid is null) return;
        var inertia = _fixedInertia ?? _inertia * _mass;
        var turned = JMatrix.CreateFromQuaternion(_inertiaRotation.ToSolver());
        _solid.SetMassInertia(JSymmetricMatrix.Transform(JSymmetricMatrix.CreateScale(inertia.ToSolver()), turned), _mass);
    }

    internal void WriteDrag(float step)
    {
        if (_solid is not null) _solid.Damping = (Mathf.Clamp01(_drag * step), Mathf.Clamp01(_angularDrag * step));
    }

    private void WriteMotion()
    {
        if (_solid is null) return;
        Physics.World.ListJointsAnew();
        if (!_kinematic)
        {
            _solid.MotionType = MotionType.Dynamic;
            return;
        }
        // A kinematic body would keep its velocity and drift away.
        (_solid.Velocity, _solid.AngularVelocity) = (default, default);
        (_push, _spin) = (default, default);
        _solid.MotionType = MotionType.Kinematic;
    }

    private void Show(in Place place)
    {
        _shown = place;
        Transform.SetPoseQuietly(place.Position, place.Rotation);
    }

    private void WritePlace()
    {
        _solid!.Data.Position = (_now.Position + _now.Rotation * _centerOfMass).ToSolver();
        _solid.Orientation = _now.Rotation.ToSolver();
    }

    private Vector3 Unscale(Vector3 v) => Transform.Divide(v, _scale);

    /// <summary>
    /// The axes along and about which the solver can move the body. The game's constraints are the frozen axes, and each of their flags
    /// is one bit higher than the solver's.
    /// </summary>
    private MotionAxes AllowedMotion => MotionAxes.All & ~(MotionAxes)((int)_constraints >> 1);
}
