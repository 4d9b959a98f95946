using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <content>The body in the solver's world: how it comes there, what shape it has, and how it moves the object.</content>
public sealed partial class Rigidbody : IPoseFollower
{
    // In metres per second. Nothing in a game is as fast; a body that is has been flung by joints that contradict each other.
    private const float RunawaySpeed = 250;

    // What the game moves or turns farther within one step has been put there, and is never seen on the way.
    private const float LongestMove = 0.3f;
    private const float FarthestTurn = 45;

    // The inertia of a body without any shape is that of a ball of this size.
    private static readonly ConvexShape _bare = ConvexShape.Capsule(default, default, 0.1f);

    private readonly List<Collider> _colliders = [];
    private readonly List<ConfigurableJoint> _joints = [];

    private RigidBody? _solid;
    private bool _hasLeft;
    private bool _isReshaping;
    private Vector3 _scale;
    private Vector3 _centerOfMass;

    // For each unit of mass.
    private Vector3 _inertia;

    // The object's place before and after the last step, and the one that is shown between them.
    private Place _before;
    private Place _now;
    private Place _shown;

    // Where the next step finds it, whatever the game does with it in that step.
    private Place _stepStart;

    /// <summary>Whether colliders below may hang on this body.</summary>
    internal bool HoldsColliders => !_hasLeft && IsActiveAndEnabled;

    /// <summary>
    /// The body in the solver's world, which comes into being when it is first needed; none while the object does not run.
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

    /// <summary>Whether the world looks after it in each step. A body at rest costs nothing.</summary>
    internal bool IsAttended { get; set; }

    /// <summary>Whether nothing can happen to it until somebody wakes it. A continuous body looks out for others even then.</summary>
    internal bool IsAtRest => !_solid!.IsActive && !_continuous;

    /// <summary>Whether something pushes it in this step.</summary>
    internal bool IsPushed { get; private set; }

    /// <summary>Only known of a continuous body, which the solver slows down before it reports a contact.</summary>
    internal Vector3? VelocityBeforeStep { get; private set; }

    /// <summary>How many objects it hangs on.</summary>
    internal int Depth { get; private set; }

    // Asked so that a speed that is no number counts too.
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

        // What the game left alone keeps its physical value instead of the one that is shown.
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
        Physics.World.Add(collider.Shape!, _solid!);
        ReshapeLater();
    }

    internal void Remove(Collider collider)
    {
        _colliders.Remove(collider);
        _solid!.RemoveShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
        ReshapeLater();
    }

    /// <summary>Has the forms, the centre of mass and the inertia worked out anew when they are next needed.</summary>
    internal void ReshapeLater()
    {
        if (_isReshaping || _solid is null) return;
        _isReshaping = true;
        Physics.World.ReshapeLater(this);
    }

    internal void Add(ConfigurableJoint joint) => _joints.Add(joint);
    internal void Remove(ConfigurableJoint joint) => _joints.Remove(joint);

    /// <summary>Bodies that are joined do not bump into each other.</summary>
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

    /// <summary>Pushes come in even parts: a spring that holds against one would otherwise tremble.</summary>
    internal void BeforeSubstep(float part)
    {
        // The step is going to be taken back.
        if (HasRunAway) return;
        _solid!.Velocity += (_push * part).ToSolver();
        AngularVelocity += _spin * part;
    }

    internal void AfterStep()
    {
        if (IsPushed) (_push, _spin, IsPushed) = (default, default, false);
        if (_solid!.IsActive) FollowSolid();
        (_before, _stepStart) = (_stepStart, _now);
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

    /// <summary>Left alone, the speed would multiply with every step until it is no number, and spread to all that it touches.</summary>
    private void TakeStepBack()
    {
        Physics.World.StepsTakenBack++;
        ref var data = ref _solid!.Data;

        // The solver has worked out already what the next step adds. Where the speed was no number, neither is that.
        (data.Velocity, data.AngularVelocity, data.DeltaAngularVelocity) = (default, default, default);
        WritePlace();
        Show(_now);

        // The solver begins each step with the impulses of the last.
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
        var (volume, center) = (0f, new Vector3());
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
        // Or it would drift on for ever.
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

    /// <summary>The solver names the axes that are free, the game those that are frozen.</summary>
    private MotionAxes AllowedMotion => MotionAxes.All & ~(MotionAxes)((int)_constraints >> 1);
}
