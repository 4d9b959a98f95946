using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// Connects a body to another one or to the world. Every axis can be locked, limited, free or driven, and all of this may change while
/// the joint runs. The axes are those of the joint's own body at the moment of connection. The two bodies don't collide with each other.
/// </summary>
public sealed class ConfigurableJoint : Behaviour
{
    [Authored] private Rigidbody? _connectedBody;
    [Authored] private Vector3 _anchor;
    [Authored] private Vector3? _connectedAnchor;

    // The motion of all three axes. An axis can have a setting of its own in the next fields.
    [Authored] private JointMotion _linear;
    [Authored] private JointMotion? _x, _y, _z;
    [Authored] private float _linearLimit;
    [Authored] private JointDrive _linearDrive = new();
    [Authored] private JointDrive? _xDrive, _yDrive, _zDrive;

    // The turning about all three axes. An axis for which a limit is set is limited, unless it has a motion of its own.
    [Authored] private JointMotion _angular;
    [Authored] private JointMotion? _angularXMotion, _angularYMotion, _angularZMotion;
    [Authored] private Vector2? _angularX;
    [Authored] private float? _angularY, _angularZ;
    [Authored] private JointDrive _angularDrive = new();
    [Authored] private JointDrive? _angularXDrive, _angularYZDrive;
    [Authored] private float _breakForce = float.PositiveInfinity;

    private Rigidbody? _body;
    private Rigidbody? _other;
    private Quaternion? _zero;
    private Vector3 _foundAnchor;
    private JointParts? _parts;

    /// <summary>
    /// The other body, or null for the world. Setting it connects the joint anew, and the present pose becomes its rest pose. This also
    /// happens when the body stays the same.
    /// </summary>
    public Rigidbody? ConnectedBody
    {
        get => _connectedBody;
        set
        {
            Disconnect();
            (_connectedBody, _zero) = (value, null);
            Connect();
        }
    }

    /// <summary>The point at which the joint holds its own body, in that body's space.</summary>
    public Vector3 Anchor
    {
        get => _anchor;
        set
        {
            _anchor = value;
            PlaceAnchors();
        }
    }

    /// <summary>
    /// The point at which the joint holds the other body, in that body's space, or in the world. Until it is set, it is where the joint's
    /// own anchor is.
    /// </summary>
    public Vector3 ConnectedAnchor
    {
        get => _connectedAnchor ?? _foundAnchor;
        set
        {
            _connectedAnchor = value;
            PlaceAnchors();
        }
    }

    public JointMotion XMotion { get => _x ?? _linear; set { _x = value; Rebuild(); } }
    public JointMotion YMotion { get => _y ?? _linear; set { _y = value; Rebuild(); } }
    public JointMotion ZMotion { get => _z ?? _linear; set { _z = value; Rebuild(); } }
    public JointMotion AngularXMotion
    {
        get => _angularXMotion ?? LimitedBy(_angularX is not null);
        set { _angularXMotion = value; Rebuild(); }
    }
    public JointMotion AngularYMotion
    {
        get => _angularYMotion ?? LimitedBy(_angularY is not null);
        set { _angularYMotion = value; Rebuild(); }
    }
    public JointMotion AngularZMotion
    {
        get => _angularZMotion ?? LimitedBy(_angularZ is not null);
        set { _angularZMotion = value; Rebuild(); }
    }

    /// <summary>The greatest distance between the two anchors. It applies if at least one axis is limited.</summary>
    public float LinearLimit { get => _linearLimit; set { _linearLimit = value; Rebuild(); } }

    /// <summary>The smallest and the greatest turn about x, in degrees.</summary>
    public Vector2 AngularXLimit { get => _angularX ?? default; set { _angularX = value; Rebuild(); } }

    /// <summary>The greatest turn about y in either direction, in degrees.</summary>
    public float AngularYLimit { get => _angularY ?? 0; set { _angularY = value; Rebuild(); } }

    /// <summary>The greatest turn about z in either direction, in degrees.</summary>
    public float AngularZLimit { get => _angularZ ?? 0; set { _angularZ = value; Rebuild(); } }

    public JointDrive XDrive { get => _xDrive ?? _linearDrive; set => _xDrive = value; }
    public JointDrive YDrive { get => _yDrive ?? _linearDrive; set => _yDrive = value; }
    public JointDrive ZDrive { get => _zDrive ?? _linearDrive; set => _zDrive = value; }
    public JointDrive AngularXDrive { get => _angularXDrive ?? _angularDrive; set => _angularXDrive = value; }

    /// <summary>
    /// The drive for turns about y and z. Turns about x are driven at least as stiffly, even if <see cref="AngularXDrive"/> is weaker.
    /// </summary>
    public JointDrive AngularYZDrive { get => _angularYZDrive ?? _angularDrive; set => _angularYZDrive = value; }

    /// <summary>The target of the drives for turns. It is the inverse of the wanted turn from the pose at connection.</summary>
    public Quaternion TargetRotation { get; set; } = Quaternion.Identity;

    /// <summary>
    /// The target of the linear drives: the position of the joint's own anchor, measured from the connected one along the joint's axes.
    /// </summary>
    public Vector3 TargetPosition { get; set; }

    /// <summary>
    /// The force above which the joint breaks. A broken joint is removed from its object, and the object's behaviours get a callback.
    /// </summary>
    public float BreakForce
    {
        get => _breakForce;
        set
        {
            _breakForce = value;
            Physics.World.ListJointsAnew();
        }
    }

    /// <summary>Whether <see cref="CurrentForce"/> is computed. It always is for a joint that can break.</summary>
    public bool MeasuresForce
    {
        get => field || _breakForce < float.PositiveInfinity;
        set
        {
            field = value;
            Physics.World.ListJointsAnew();
        }
    }

    /// <summary>
    /// The mean force on the joint's own body in the last step, if <see cref="MeasuresForce"/> is true. It doesn't include the force that
    /// keeps the joint within its <see cref="LinearLimit"/>.
    /// </summary>
    public Vector3 CurrentForce => _parts?.Force ?? default;

    // Whether the other body was destroyed. The joint then does nothing. Without this check, it would hold its own body to the world.
    private bool IsBereft => _connectedBody is not null && _connectedBody == null;

    protected override void OnEnable()
    {
        Physics.World.Add(this);
        if (GetComponent<Rigidbody>() == null) Log.Error($"{Name} has a joint and no body that it could hold", this);
        Connect();
    }

    protected override void OnDisable()
    {
        Physics.World.Remove(this);
        Disconnect();
    }

    /// <summary>Whether the joint needs no work until it or one of its bodies is changed.</summary>
    internal bool IsAtRest => _parts is not null && IsRigid && !MeasuresForce;

    internal bool Ties(Rigidbody body) => ReferenceEquals(body, _body) || ReferenceEquals(body, _other);

    internal void Disconnect()
    {
        Rebuild();
        if (_body is not null) _body.Remove(this);
        if (_other is not null) _other.Remove(this);
        (_body, _other) = (null, null);
    }

    /// <summary>Makes the solver get new constraints before the next step.</summary>
    internal void Rebuild()
    {
        _parts?.Remove();
        _parts = null;
        Physics.World.ListJointsAnew();
    }

    /// <summary>Called after one of the bodies got another shape, and thus another centre of mass.</summary>
    internal void OnReshaped() => WriteAnchors();

    internal void BeforeStep(float step)
    {
        if (_body is null) Connect();
        if (_body is null || _zero is not { } zero) return;
        if (_parts is not null && IsRigid) return;
        if (_parts is null)
        {
            _parts = new(this, _other == null ? null : _other.Solid, _body.Solid!, zero);
            WriteAnchors();
        }
        _parts.Drive(this, zero * Quaternion.Inverse(TargetRotation), step);
    }

    internal void AfterSubstep()
    {
        if (!IsRigid) _parts?.AddImpulse();
    }

    /// <summary>Whether neither of the two bodies can be moved. Then the drives need not wake them.</summary>
    private bool IsRigid => _body is { IsKinematic: true } && _other is null or { IsKinematic: true };

    internal bool IsTorn() => _breakForce < float.PositiveInfinity && CurrentForce.Magnitude > _breakForce;

    internal void Break()
    {
        Disconnect();
        Enabled = false;
        Destroy(this);
        foreach (var behaviour in GetComponents<Behaviour>()) Callbacks.Tell(behaviour, this);
    }

    private void Connect()
    {
        if (!IsActiveAndEnabled || IsBereft || !TryGetComponent<Rigidbody>(out var body)) return;
        if (body.Solid is not { } solid || (_connectedBody != null && _connectedBody.Solid is null)) return;

        (_body, _other) = (body, _connectedBody);
        _body.Add(this);
        if (_other != null) _other.Add(this);
        if (_zero is not null) return;
        _zero = (_other == null ? Quaternion.Identity : Quaternion.Inverse(_other.Solid!.Orientation.ToEngine()))
            * solid.Orientation.ToEngine();
        PlaceAnchors();
    }

    private JointMotion LimitedBy(bool hasLimit) => hasLimit ? JointMotion.Limited : _angular;

    private void PlaceAnchors()
    {
        if (_body is null) return;
        var point = _body.WorldOf(_anchor);
        _foundAnchor = _other == null ? point : _other.LocalOf(point);
        WriteAnchors();
    }

    private void WriteAnchors()
    {
        if (_parts is null) return;
        _parts.SetAnchors(_other == null ? ConnectedAnchor.ToSolver() : _other.ToSolid(ConnectedAnchor), _body!.ToSolid(_anchor));
    }
}
