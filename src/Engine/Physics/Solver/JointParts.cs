using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// The solver's constraints that make up one joint. The first body is the connected one, and the second is the joint's own.
/// </summary>
internal sealed class JointParts
{
    // The least divisor in SpringOf. Without it, a drive that has neither spring nor damper would lead to a division by zero.
    private const float MinHold = 0.001f;

    // The smallest and the largest swing, in degrees. The solver's cone allows neither 0 nor 180.
    private const float MinSwing = 0.5f;
    private const float MaxSwing = 179;

    private static readonly JVector[] _axes = [JVector.UnitX, JVector.UnitY, JVector.UnitZ];

    private readonly RigidBody _first;
    private readonly RigidBody _second;
    private readonly JQuaternion _zero;
    private readonly List<Constraint> _all = [];
    private readonly LinearAxisServo?[] _rails = new LinearAxisServo?[3];
    private BallSocket? _socket;
    private DistanceLimit? _leash;
    private AngularServo? _spring;
    private TwistServo? _twist;
    private JVector _firstAnchor;
    private JVector _secondAnchor;
    private Quaternion _goal;
    private JVector _impulse;
    private float _step;

    public JointParts(ConfigurableJoint joint, RigidBody? first, RigidBody second, Quaternion zero)
    {
        _first = first ?? second.World.NullBody;
        _second = second;
        _zero = zero.ToSolver();
        HoldTogether(joint.XMotion, joint.YMotion, joint.ZMotion, joint.LinearLimit);
        InZeroPose(() => LimitTurns(joint));
    }

    /// <summary>The mean force on the second body in the last step, without the force of a linear limit.</summary>
    public Vector3 Force => _step == 0 ? default : _impulse.ToEngine() / _step;

    public void Remove()
    {
        foreach (var part in _all)
            if (part.IsValid) _first.World.Remove(part);
    }

    /// <summary>Sets the two anchors. Each is in the space of its body, measured from the centre of mass.</summary>
    public void SetAnchors(JVector first, JVector second)
    {
        (_firstAnchor, _secondAnchor) = (first, second);
        if (_socket is not null) (_socket.Data.LocalAnchor1, _socket.Data.LocalAnchor2) = (first, second);
        if (_leash is not null) (_leash.Data.LocalAnchor1, _leash.Data.LocalAnchor2) = (first, second);
        foreach (var rail in _rails)
            if (rail is not null) (rail.Data.LocalAnchor1, rail.Data.LocalAnchor2) = (first, second);
        Wake();
    }

    /// <summary>
    /// Adds the impulses of a substep to those of the step. Call this after each substep, because the next one overwrites the solver's
    /// values.
    /// </summary>
    public void AddImpulse()
    {
        if (_socket is not null) _impulse += _socket.Impulse;
        foreach (var rail in _rails)
            if (rail is not null) _impulse += rail.Axis * rail.Impulse;
    }

    /// <summary>Gives the solver the springs and their targets. Call this before each step.</summary>
    public void Drive(ConfigurableJoint joint, Quaternion goal, float step)
    {
        (_step, _impulse) = (step, default);
        if (_socket is null)
        {
            Slide(0, joint.XMotion, joint.XDrive, joint.TargetPosition.X, step);
            Slide(1, joint.YMotion, joint.YDrive, joint.TargetPosition.Y, step);
            Slide(2, joint.ZMotion, joint.ZDrive, joint.TargetPosition.Z, step);
        }
        Turn(joint.AngularXDrive, joint.AngularYZDrive, goal, step);
    }

    private void HoldTogether(JointMotion x, JointMotion y, JointMotion z, float limit)
    {
        if (x == JointMotion.Locked && y == JointMotion.Locked && z == JointMotion.Locked)
        {
            _socket = Create<BallSocket>();
            _socket.Initialize(default);
            return;
        }
        if (x == JointMotion.Limited || y == JointMotion.Limited || z == JointMotion.Limited)
        {
            _leash = Create<DistanceLimit>();
            _leash.Initialize(default, default, new(float.NegativeInfinity, limit));
            _leash.TargetDistance = 0;
        }
        if (x == JointMotion.Locked) CreateRail(0);
        if (y == JointMotion.Locked) CreateRail(1);
        if (z == JointMotion.Locked) CreateRail(2);
    }

    private LinearAxisServo CreateRail(int axis)
    {
        var rail = _rails[axis] = Create<LinearAxisServo>();
        rail.Initialize(_axes[axis], default, default);
        rail.Data.LocalAxis = JVector.Transform(_axes[axis], _zero);
        (rail.Data.LocalAnchor1, rail.Data.LocalAnchor2) = (_firstAnchor, _secondAnchor);
        rail.MaximumForce = float.PositiveInfinity;
        return rail;
    }

    private void Slide(int axis, JointMotion motion, in JointDrive drive, float target, float step)
    {
        if (motion == JointMotion.Locked) return;
        var rail = _rails[axis];
        if (rail is null)
        {
            if (!drive.Pulls) return;
            rail = CreateRail(axis);
        }
        var (softness, bias) = SpringOf(drive, step);
        ref var data = ref rail.Data;
        (data.Softness, data.BiasFactor, data.MaximumForce) = (softness, bias, MathF.Max(0, drive.maxForce));
        if (data.TargetPosition != target) rail.TargetPosition = target;
    }

    /// <summary>
    /// Drives the rotation. One spring has the strength of the yz drive, and acts about all axes. A second one adds what the x drive has
    /// beyond that.
    /// </summary>
    private void Turn(in JointDrive x, in JointDrive yz, Quaternion goal, float step)
    {
        if (!x.Pulls && !yz.Pulls && _spring is null) return;
        if (!goal.Equals(_goal))
        {
            _goal = goal;
            Wake();
        }
        _spring ??= CreateSpring();
        var (softness, bias) = SpringOf(yz, step);
        ref var data = ref _spring.Data;

        // This constraint measures half angles.
        (data.Softness, data.BiasFactor, data.MaximumTorque) = (softness, 2 * bias, MathF.Max(0, yz.maxForce));
        data.TargetRelativeOrientation = goal.ToSolver();

        // If it began with the impulse of the step before, a stiff spring would shake.
        _spring.ResetWarmStart();

        var extra = new JointDrive(x.spring - yz.spring, x.damper - yz.damper, x.maxForce);
        if (extra.Pulls || _twist is not null) Twist(extra, goal, step);
    }

    private void Twist(in JointDrive drive, Quaternion goal, float step)
    {
        if (_twist is null)
            InZeroPose(() => (_twist = Create<TwistServo>()).Initialize(JVector.Transform(JVector.UnitX, _second.Data.Orientation)));
        var (softness, bias) = SpringOf(drive, step);
        var turn = Quaternion.Inverse(_zero.ToEngine()) * goal;
        ref var data = ref _twist!.Data;
        (data.Softness, data.BiasFactor, data.MaximumTorque) = (softness, bias, MathF.Max(0, drive.maxForce));
        data.TargetAngle = 2 * MathF.Atan2(turn.W < 0 ? -turn.X : turn.X, MathF.Abs(turn.W));
        _twist.ResetWarmStart();
    }

    private AngularServo CreateSpring()
    {
        var spring = Create<AngularServo>();
        spring.Initialize(_zero);
        return spring;
    }

    private void LimitTurns(ConfigurableJoint joint)
    {
        var (x, y, z) = (joint.AngularXMotion, joint.AngularYMotion, joint.AngularZMotion);
        var locked = (x == JointMotion.Locked ? 1 : 0) + (y == JointMotion.Locked ? 1 : 0) + (z == JointMotion.Locked ? 1 : 0);
        if (locked == 3)
        {
            Create<FixedAngle>().Initialize();
            return;
        }
        if (locked == 2)
        {
            var axis = 2;
            if (x != JointMotion.Locked) axis = 0;
            else if (y != JointMotion.Locked) axis = 1;
            Create<HingeAngle>().Initialize(WorldAxis(axis), HingeLimit(joint, axis));
            return;
        }
        if (x != JointMotion.Free)
            Create<TwistAngle>()
                .Initialize(WorldAxis(0), WorldAxis(0), x == JointMotion.Locked ? AngularLimit.Fixed : HingeLimit(joint, 0));
        if (y != JointMotion.Free || z != JointMotion.Free)
            Create<EllipticalConeLimit>()
                .Initialize(WorldAxis(0), WorldAxis(1), SwingLimit(z, joint.AngularZLimit), SwingLimit(y, joint.AngularYLimit));
    }

    private static AngularLimit HingeLimit(ConfigurableJoint joint, int axis) => axis switch
    {
        0 when joint.AngularXMotion == JointMotion.Limited => AngularLimit.FromDegree(joint.AngularXLimit.X, joint.AngularXLimit.Y),
        1 when joint.AngularYMotion == JointMotion.Limited => AngularLimit.FromDegree(-joint.AngularYLimit, joint.AngularYLimit),
        2 when joint.AngularZMotion == JointMotion.Limited => AngularLimit.FromDegree(-joint.AngularZLimit, joint.AngularZLimit),
        _ => AngularLimit.Full,
    };

    private static AngularLimit SwingLimit(JointMotion motion, float limit) => motion switch
    {
        JointMotion.Free => AngularLimit.FromDegree(0, MaxSwing),
        JointMotion.Locked => AngularLimit.FromDegree(0, MinSwing),
        _ => AngularLimit.FromDegree(0, Mathf.Clamp(limit, MinSwing, MaxSwing)),
    };

    /// <summary>
    /// Returns the solver's settings for the spring of a drive. The solver computes the spring's force for the end of the step, so the
    /// spring may be very stiff.
    /// </summary>
    private (float softness, float bias) SpringOf(in JointDrive drive, float step)
    {
        var hold = MathF.Max(drive.damper + step / _first.World.SubstepCount * drive.spring, MinHold);
        return (1 / hold, step * drive.spring / hold);
    }

    /// <summary>
    /// Runs an action while both bodies are in the joint's rest pose, because the solver measures angles from the pose in which a
    /// constraint is created.
    /// </summary>
    private void InZeroPose(Action make)
    {
        var orientation = _second.Data.Orientation;
        _second.Data.Orientation = _first.Data.Orientation * _zero;
        make();
        _second.Data.Orientation = orientation;
    }

    private JVector WorldAxis(int axis) => JVector.Transform(_axes[axis], _second.Data.Orientation);

    private T Create<T>() where T : Constraint, new()
    {
        var part = _first.World.CreateConstraint<T>(_first, _second);
        _all.Add(part);
        return part;
    }

    private void Wake()
    {
        _first.SetActivationState(true);
        _second.SetActivationState(true);
    }
}
