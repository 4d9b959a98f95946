namespace CornerOffice.Character;

/// <summary>A hand that sticks to a ledge. A spring pulls the fingertips to it, harder the longer the hand holds.</summary>
public sealed class ClimbingLimb : Behaviour
{
    private const float Reach = 2.5f;
    private const float Depth = 0.4f;
    private const float FullForce = 1900;
    private const float Damper = 50;

    [Authored] private Transform _jointEndPoint = null!;
    [Authored] private bool _leftLimb;
    [Authored] private bool _rightLimb;
    [Authored] private EffectSoundBank? _stickSound;

    private CharacterMovement _movement = null!;
    private Rigidbody _rigidbody = null!;
    private ConfigurableJoint? _joint;
    private bool _hasPlayedStickSound;
    private float _force;

    public bool HasStuck => _joint != null;
    public bool IsStuckToRigidBody => _joint != null && _joint.ConnectedBody != null;

    /// <summary>The x of the point that the hand holds, or of the hand itself if it holds nothing.</summary>
    public float AnchorX => _joint == null ? Transform.Position.X : AnchorOf(_joint).X;

    /// <summary>
    /// The side of the hand: 1 for left, -1 for right, or 0 if the template names neither. It decides how deep in the scene the hand
    /// holds on, since the left hand is farther from the viewer when the character faces right.
    /// </summary>
    private int Side
    {
        get
        {
            if (_rightLimb) return -1;
            return _leftLimb ? 1 : 0;
        }
    }

    protected override void OnCreate()
    {
        _movement = RequireComponentInParent<CharacterMovement>();
        _rigidbody = RequireComponent<Rigidbody>();
    }

    protected override void OnFrame()
    {
        if (_joint == null)
        {
            LookForLedge();
            return;
        }
        if (_force < FullForce) Tighten(_joint);
        PlayStickSound(_joint);
    }

    protected override void OnDisable() => UnStick();

    /// <summary>Takes hold of the nearest point of a ledge, if it is in reach.</summary>
    public void TryStickTo(Collider ledge)
    {
        UnStick();
        var depth = Side * Depth * _movement.FacingDirection;
        var tip = _jointEndPoint.Position;
        var above = (tip + new Vector3(-Depth * _movement.FacingDirection, 1.5f)).WithZ(depth);
        var hold = ledge.ClosestPoint(above);
        if (Vector3.Distance(hold, tip) < Reach) Stick(ledge.AttachedBody, hold.WithZ(depth));
    }

    public void UnStick()
    {
        Destroy(_joint);
        (_joint, _hasPlayedStickSound) = (null, false);
    }

    private void LookForLedge()
    {
        var ledge = _movement.GetLastCalculatedLedgeCollider();
        if (ledge == null && _movement.IsNearLedge(Vector3.Right * _movement.FacingDirection, verticalOffset: 1.6f, distanceInFront: 1))
            ledge = _movement.GetLastCalculatedLedgeCollider();
        if (ledge != null) TryStickTo(ledge);
    }

    private void Stick(Rigidbody? body, Vector3 hold)
    {
        // A hero who hangs below needs a stronger grip than one who comes from above.
        _force = _movement.Torso.WorldCenterOfMass.Y < hold.Y + 0.2f ? 650 : 450;
        _joint = GameObject.AddComponent<ConfigurableJoint>();
        _joint.Anchor = Transform.InverseTransformPoint(_jointEndPoint.Position);
        _joint.ConnectedBody = body;
        _joint.ConnectedAnchor = body == null ? hold : body.Transform.InverseTransformPoint(hold);
        SetForce(_joint);
    }

    private void Tighten(ConfigurableJoint joint)
    {
        if (_force < 1200 && AnchorOf(joint).Y > _rigidbody.WorldCenterOfMass.Y + 1)
            _force = Mathf.MoveTowards(_force, FullForce, 2300 * Time.Delta);
        _force = Mathf.MoveTowards(_force, FullForce, 3000 * Time.Delta);
        SetForce(joint);
    }

    private void SetForce(ConfigurableJoint joint) => joint.XDrive = joint.YDrive = joint.ZDrive = new(_force, Damper);

    private void PlayStickSound(ConfigurableJoint joint)
    {
        if (_hasPlayedStickSound || Vector3.Distance(Transform.TransformPoint(joint.Anchor), AnchorOf(joint)) >= 0.1f) return;
        _hasPlayedStickSound = true;
        _stickSound.Play(_rigidbody.WorldCenterOfMass);
    }

    private static Vector3 AnchorOf(ConfigurableJoint joint) =>
        joint.ConnectedBody == null ? joint.ConnectedAnchor : joint.ConnectedBody.Transform.TransformPoint(joint.ConnectedAnchor);
}
