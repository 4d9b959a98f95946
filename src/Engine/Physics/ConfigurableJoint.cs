namespace CornerOffice.Engine;

public enum JointMotion
{
    Free,
    Limited,
    Locked,
}

/// <summary>A spring that pulls a joint toward its target, with the most force it may use.</summary>
public struct JointDrive(float spring, float damper = 0, float maxForce = float.PositiveInfinity)
{
    public float spring = spring;
    public float damper = damper;
    public float maxForce = maxForce;
}

/// <summary>Ties a body to another, or to the world, with every axis locked, limited, free or driven.</summary>
public sealed class ConfigurableJoint : Behaviour
{
    [Authored] private Rigidbody? _connectedBody;
    [Authored] private Vector3 _anchor;
    [Authored] private Vector3 _connectedAnchor;
    [Authored] private bool _autoConnectedAnchor = true;
    [Authored] private JointMotion _xMotion, _yMotion, _zMotion;
    [Authored] private JointMotion _angularXMotion, _angularYMotion, _angularZMotion;
    [Authored] private float _linearLimit;
    [Authored] private Vector2 _angularXLimit;
    [Authored] private float _angularYLimit, _angularZLimit;
    [Authored] private JointDrive _xDrive, _yDrive, _zDrive;
    [Authored] private JointDrive _angularXDrive, _angularYZDrive;
    [Authored] private float _breakForce = float.PositiveInfinity;

    /// <summary>Connecting anew makes the present pose the joint's zero.</summary>
    public Rigidbody? ConnectedBody { get => _connectedBody; set => _connectedBody = value; }

    public Vector3 Anchor { get => _anchor; set => _anchor = value; }
    public Vector3 ConnectedAnchor { get => _connectedAnchor; set => _connectedAnchor = value; }
    public bool AutoConfigureConnectedAnchor { get => _autoConnectedAnchor; set => _autoConnectedAnchor = value; }

    public JointMotion XMotion { get => _xMotion; set => _xMotion = value; }
    public JointMotion YMotion { get => _yMotion; set => _yMotion = value; }
    public JointMotion ZMotion { get => _zMotion; set => _zMotion = value; }
    public JointMotion AngularXMotion { get => _angularXMotion; set => _angularXMotion = value; }
    public JointMotion AngularYMotion { get => _angularYMotion; set => _angularYMotion = value; }
    public JointMotion AngularZMotion { get => _angularZMotion; set => _angularZMotion = value; }
    public float LinearLimit { get => _linearLimit; set => _linearLimit = value; }

    /// <summary>The least and the greatest turn about x, in degrees.</summary>
    public Vector2 AngularXLimit { get => _angularXLimit; set => _angularXLimit = value; }

    public float AngularYLimit { get => _angularYLimit; set => _angularYLimit = value; }
    public float AngularZLimit { get => _angularZLimit; set => _angularZLimit = value; }
    public JointDrive XDrive { get => _xDrive; set => _xDrive = value; }
    public JointDrive YDrive { get => _yDrive; set => _yDrive = value; }
    public JointDrive ZDrive { get => _zDrive; set => _zDrive = value; }
    public JointDrive AngularXDrive { get => _angularXDrive; set => _angularXDrive = value; }
    public JointDrive AngularYZDrive { get => _angularYZDrive; set => _angularYZDrive = value; }

    /// <summary>Measured from the pose at connection, as the inverse of the wanted turn.</summary>
    public Quaternion TargetRotation { get; set; } = Quaternion.Identity;

    public Vector3 TargetPosition { get; set; }

    /// <summary>A pull above this tears the joint, which then leaves and says so.</summary>
    public float BreakForce { get => _breakForce; set => _breakForce = value; }

    /// <summary>The pull in the last step.</summary>
    public Vector3 CurrentForce => throw new NotImplementedException();
}
