using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace CornerOffice.Engine;

/// <summary>All bodies and joints of the game. Defines what happens in a step, and in which order.</summary>
internal sealed class PhysicsWorld : IDisposable
{
    // Four short substeps, instead of one long step, keep limbs in their joints and close to their drives.
    private const int Substeps = 4;

    // In any other mode the order of contacts, and with it the fight, would differ each time the program is started.
    private readonly World _solver = new() { SubstepCount = Substeps, SolverIterations = (3, 1), SolveMode = SolveMode.Deterministic };
    private readonly CollisionFilter _filter = new();
    private readonly Touches _touches;
    private readonly Triggers _triggers;
    private readonly Foresight _foresight;
    private readonly Encounters _encounters;
    private readonly ShapeTree _shapes;
    private readonly List<Rigidbody> _bodies = [];
    private readonly List<ConfigurableJoint> _joints = [];
    private readonly List<ConfigurableJoint> _torn = [];
    private readonly List<Rigidbody> _changed = [];

    // The members of _bodies and _joints that must be updated in each step, in the same order. Most of a tower is at rest, and must cost
    // nothing.
    private readonly List<Rigidbody> _attended = [];
    private readonly List<ConfigurableJoint> _driven = [];

    // The few bodies and joints that must be updated in each substep.
    private readonly List<Rigidbody> _pushedBodies = [];
    private readonly List<ConfigurableJoint> _measuredJoints = [];

    private bool _isSorted = true;
    private bool _areAttendedListed = true;
    private bool _areDrivenListed = true;
    private float _lastStep;

    public PhysicsWorld()
    {
        _solver.PreStep += _ => _encounters!.Find();
        _solver.PreSubStep += _ => BeforeSubstep();
        _solver.PostSubStep += _ => AfterSubstep();
        _touches = new(_solver);
        _triggers = new(_filter);
        _foresight = new(_solver);
        _encounters = new(_solver, _filter);
        _shapes = new(_solver.DynamicTree);
    }

    public World Solver => _solver;

    /// <summary>All bodies, at rest or not.</summary>
    public ListView<Rigidbody> Bodies => new(_bodies);

    /// <summary>How often a body's step was undone because it had become too fast.</summary>
    public int StepsTakenBack { get; set; }

    /// <summary>The tree of all shapes, up to date.</summary>
    public ShapeTree Shapes
    {
        get
        {
            ReshapeBodies();
            return _shapes;
        }
    }

    /// <inheritdoc cref="ShapeTree.ForgetLayers"/>
    public void ForgetLayers() => _shapes.ForgetLayers();

    /// <summary>Called after the solver has added a shape to its tree, moved it there, or removed it.</summary>
    public void Place(ColliderShape shape, int leaf)
    {
        _shapes.Place(shape, leaf);
        if (!shape.IsAttended) _encounters.LookAtAll();
    }

    public void Dispose() => _solver.Dispose();

    /// <summary>Moves the physics on by one step, then calls behaviours about contacts and triggers.</summary>
    public void Step(float seconds)
    {
        if (!_isSorted) SortNow();
        var isStepNew = seconds != _lastStep;
        _lastStep = seconds;
        _solver.Gravity = Physics.Gravity.ToSolver();
        _measuredJoints.Clear();
        DriveJoints(seconds);
        ReshapeBodies();
        if (isStepNew)
            foreach (var body in _bodies) body.WriteDrag(seconds);
        ListAttended();
        _pushedBodies.Clear();
        foreach (var body in _attended)
        {
            body.BeforeStep();
            if (body.IsPushed) _pushedBodies.Add(body);
            if (body.IsContinuous && !body.IsKinematic) _foresight.LookAhead(body.Solid!, seconds);
        }
        _touches.BeforeStep();

        _solver.Step(seconds, multiThread: false);
        _shapes.ForgetBranches();

        AttendActive();
        foreach (var body in _attended) body.AfterStep();
        LeaveResting();
        BreakJoints();
        _touches.Tell();
        _triggers.Tell();
    }

    /// <summary>Draws moving bodies at their places between the last two steps.</summary>
    public void ShowBetween(float fraction)
    {
        foreach (var body in _attended) body.ShowBetween(fraction);
    }

    /// <summary>Puts moving bodies back where the last step left them.</summary>
    public void ShowPhysical()
    {
        foreach (var body in _attended) body.ShowPhysical();
    }

    public RigidBody Add(Rigidbody body)
    {
        _bodies.Add(body);
        _isSorted = false;
        body.IsAttended = true;
        var solid = _touches.Watch(_solver.CreateRigidBody());
        solid.Tag = body;
        return solid;
    }

    public void Remove(Rigidbody body, RigidBody solid)
    {
        _bodies.Remove(body);
        _attended.Remove(body);
        body.IsAttended = false;
        _solver.Remove(solid);
    }

    /// <summary>Updates the body from the next step on, until it is at rest.</summary>
    public void Attend(Rigidbody body)
    {
        if (body.IsAttended) return;
        body.IsAttended = true;
        _areAttendedListed = false;
    }

    /// <summary>
    /// Makes the next step look again for the joints that need work. Call this after a change that decides whether a joint can rest.
    /// </summary>
    public void ListJointsAnew() => _areDrivenListed = false;

    /// <summary>Makes the next step sort the bodies again. Call this after a body got another parent.</summary>
    public void SortBodies() => _isSorted = false;

    /// <summary>Marks a body's shape to be computed again before it is next needed. Call this after its colliders have changed.</summary>
    public void ReshapeLater(Rigidbody body) => _changed.Add(body);

    public void Add(ColliderShape shape, RigidBody body)
    {
        body.AddShape(shape, MassInertiaUpdateMode.Preserve);
        _encounters.Add(shape);
    }

    /// <summary>Creates a body that holds the shape of a part of the building.</summary>
    public RigidBody CreateFixture(Place place, ColliderShape shape)
    {
        var fixture = _solver.CreateRigidBody();
        fixture.MotionType = MotionType.Static;
        Add(shape, fixture);
        fixture.Data.Position = place.Position.ToSolver();
        fixture.Orientation = place.Rotation.ToSolver();
        return fixture;
    }

    public void Remove(RigidBody fixture) => _solver.Remove(fixture);

    public void Add(ConfigurableJoint joint)
    {
        _joints.Add(joint);
        ListJointsAnew();
    }

    public void Remove(ConfigurableJoint joint)
    {
        _joints.Remove(joint);
        ListJointsAnew();
    }

    private void DriveJoints(float seconds)
    {
        if (!_areDrivenListed) ListDriven();
        foreach (var joint in _driven)
        {
            joint.BeforeStep(seconds);
            if (joint.MeasuresForce) _measuredJoints.Add(joint);
            if (joint.IsAtRest) ListJointsAnew();
        }
    }

    private void ListDriven()
    {
        _areDrivenListed = true;
        _driven.Clear();
        foreach (var joint in _joints)
            if (!joint.IsAtRest) _driven.Add(joint);
    }

    private void ListAttended()
    {
        if (_areAttendedListed) return;
        _areAttendedListed = true;
        _attended.Clear();
        foreach (var body in _bodies)
            if (body.IsAttended) _attended.Add(body);
    }

    /// <summary>Updates bodies that the solver has woken, as it does when something touches them.</summary>
    private void AttendActive()
    {
        var bodies = _solver.RigidBodies;
        for (var i = 0; i < bodies.ActiveCount; i++)
            if (bodies[i].Tag is Rigidbody body) Attend(body);
        ListAttended();
    }

    private void LeaveResting()
    {
        foreach (var body in _attended)
        {
            if (!body.IsAtRest) continue;
            body.IsAttended = false;
            _areAttendedListed = false;
        }
        ListAttended();
    }

    private void ReshapeBodies()
    {
        for (var i = 0; i < _changed.Count; i++) _ = _changed[i].Solid;
        _changed.Clear();
    }

    /// <summary>
    /// Sorts the bodies so that parents come before their children. Otherwise, a child that is already in its place would be moved again
    /// along with its parent.
    /// </summary>
    private void SortNow()
    {
        _isSorted = true;
        foreach (var body in _bodies) body.MeasureDepth();
        _bodies.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.InstanceId.CompareTo(b.InstanceId));
        _areAttendedListed = false;
    }

    private void BeforeSubstep()
    {
        foreach (var body in _pushedBodies) body.BeforeSubstep(1f / Substeps);
    }

    private void AfterSubstep()
    {
        _touches.AfterSubstep();
        foreach (var joint in _measuredJoints) joint.AfterSubstep();
    }

    private void BreakJoints()
    {
        foreach (var joint in _measuredJoints)
            if (joint.IsTorn()) _torn.Add(joint);
        foreach (var joint in _torn) joint.Break();
        _torn.Clear();
    }
}
