namespace CornerOffice.Character;

/// <content>The parts of the body that the template names.</content>
public sealed partial class CharacterMovement
{
    private readonly List<StickBodyPartToWall> _stickingBodyParts = [];
    [Authored] private Rigidbody _torso = null!;
    [Authored] private Rigidbody _spine1 = null!;
    [Authored] private Rigidbody _spine2 = null!;
    [Authored] private Rigidbody _head = null!;
    [Authored] private Rigidbody _leftShoulder = null!;
    [Authored] private Rigidbody _rightShoulder = null!;
    [Authored] private Rigidbody _leftArm = null!;
    [Authored] private Rigidbody _rightArm = null!;
    [Authored] private Rigidbody _leftThigh = null!;
    [Authored] private Rigidbody _rightThigh = null!;
    [Authored] private Rigidbody _leftLeg = null!;
    [Authored] private Rigidbody _rightLeg = null!;

    /// <summary>A body that is pulled along when the character runs in a level that is seen from above. No template has one.</summary>
    [Authored] private Rigidbody? _extraAttachedBody;

    [Authored] private Transform _leftFootEnd = null!;
    [Authored] private Transform _rightFootEnd = null!;
    [Authored] private Transform _leftFistEnd = null!;
    [Authored] private Transform _rightFistEnd = null!;
    [Authored] private Transform _leftFistTip = null!;
    [Authored] private Transform _rightFistTip = null!;

    [Authored] private CollisionDamager _leftFistDamager = null!;
    [Authored] private CollisionDamager _rightFistDamager = null!;
    [Authored] private CollisionDamager _leftFootDamager = null!;
    [Authored] private CollisionDamager _rightFootDamager = null!;
    [Authored] private CollisionDamager _headDamager = null!;
    [Authored] private CollisionDamager _torsoDamager = null!;

    /// <summary>The right hand, then the left hand.</summary>
    [Authored] private ClimbingLimb[] _climbingHands = [];

    /// <summary>The left foot, then the right one.</summary>
    [Authored] private GroundTouchTracker[] _feetGroundCollisionTrackers = [];

    [Authored] private GroundTouchTracker[] _handGroundCollisionTrackers = [];

    private Rigidbody[] _allRigidbodies = [];
    private Rigidbody[] _limbs = [];
    private CollisionDamager[] _damagers = [];
    private HandGrabber? _leftHandGrabber;
    private HandGrabber? _rightHandGrabber;

    /// <summary>The point that other code uses as the character's position. It is a little above the hips.</summary>
    public Vector3 Position => _torso.Transform.Position + Vector3.Up * 0.1f;

    /// <summary>The point from which <c>UnitManager.GetHeroCenter</c> computes the middle of the heroes.</summary>
    public Vector3 GetFollowPosition => _torso.Transform.Position + Vector3.Up * 0.3f;

    public Vector3 BetweenHandsPosition => (_leftFistEnd.Position + _rightFistEnd.Position) / 2;
    public Vector3 BetweenLegsPosition => (_leftLeg.Transform.Position + _rightLeg.Transform.Position) / 2;

    public Rigidbody Torso => _torso;
    public Rigidbody Spine1 => _spine1;
    public Rigidbody Spine2 => _spine2;
    public Rigidbody Head => _head;
    public Rigidbody LeftShoulder => _leftShoulder;
    public Rigidbody RightShoulder => _rightShoulder;
    public Rigidbody LeftHand => _leftArm;
    public Rigidbody RightHand => _rightArm;
    public Rigidbody LeftThigh => _leftThigh;
    public Rigidbody RightThigh => _rightThigh;
    public Rigidbody LeftLeg => _leftLeg;
    public Rigidbody RightLeg => _rightLeg;
    public Rigidbody? ExtraAttachedBody => _extraAttachedBody.OrNull();
    public Transform LeftHandEnd => _leftFistEnd;
    public Transform RightHandEnd => _rightFistEnd;
    public Transform LeftHandTip => _leftFistTip;
    public Transform RightHandTip => _rightFistTip;
    public CollisionDamager LeftFistDamager => _leftFistDamager;
    public CollisionDamager RightFistDamager => _rightFistDamager;

    /// <summary>The centre of mass of the torso, from which most distances are measured.</summary>
    private Vector3 Center => _torso.WorldCenterOfMass;

    private void FindBodies()
    {
        _allRigidbodies = GetComponentsInChildren<Rigidbody>(true);
        _limbs = [_leftArm, _rightArm, _leftShoulder, _rightShoulder, _leftLeg, _leftThigh, _rightLeg, _rightThigh, _head];
        _damagers = [_leftFistDamager, _rightFistDamager, _leftFootDamager, _rightFootDamager, _headDamager, _torsoDamager];
        _leftHandGrabber = _leftArm.GetComponent<HandGrabber>();
        _rightHandGrabber = _rightArm.GetComponent<HandGrabber>();
    }

    /// <summary>Returns whether a body is a part of the character, or a weapon that it holds.</summary>
    public bool Carries(Rigidbody body) =>
        Array.IndexOf(_allRigidbodies, body) >= 0 || (body.TryGetComponent<Weapon>(out var weapon) && _weaponVisibility.Holds(weapon));

    public int StickingBodyPartCount => _stickingBodyParts.Count;

    public void AddStickyBodyPart(StickBodyPartToWall part) => _stickingBodyParts.Add(part);
    public void RemoveStickyBodyPart(StickBodyPartToWall part) => _stickingBodyParts.Remove(part);
}
