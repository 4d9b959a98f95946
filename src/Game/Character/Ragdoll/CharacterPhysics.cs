/*
 * Scales the drives of the joints and the forces of the balance components by multipliers that
 * callers set. The setters for arms, legs, spine, head and extra strength only store a number,
 * which StrengthOf combines and OnFrame writes to the joints. The setters for balance write to
 * their component at once, scaling the value that FindBalance saved. Changes with a delay wait in
 * a DelayedValue that OnFrame polls, and setting the same value directly cancels them. OnCreate
 * holds the bodies still, and the first OnFrame releases them.
 */
namespace CornerOffice.Character;

/// <summary>
/// Drives the body of a character. Joints pull its parts toward an animated pose, as strongly as the present state wants. Other
/// components keep the torso upright, at its height, and facing its direction.
/// </summary>
public sealed partial class CharacterPhysics : Behaviour
{
    public Animator animator = null!;

    public float strengthM = 1;
    public float drunkStrengthM = 1;

    private readonly List<CharacterJoint> _joints = [];
    private readonly List<FollowAnimation> _followAnimations = [];

    private HoldUpright _holdUpright = null!;
    private MaintainHeight _maintainHeight = null!;
    private FaceTarget? _faceTarget;
    private FollowAnimationFacing? _facingAnimation;
    private LegCorrection? _legCorrection;
    private ShiftJointPivot[] _shiftPivots = [];

    // The authored values of the components.
    private float _uprightForce;
    private float _faceTargetForce;
    /// <summary>
    /// Not constant: CrippleLimbs cuts it to 0.12 of its value, which shows at the next call of
    /// SetFacingForceM.
    /// </summary>
    private float _faceAnimationForce;
    private float _baseHeight;

    private float _armsM = 1;
    private float _legsM = 1;
    private float _spineM = 1;
    private float _extraStrengthM;
    private float _extraHeight;
    private float _heightOffset;
    private DelayedValue _laterLegsM;
    private DelayedValue _laterUprightM;

    /// <summary>A value that takes effect after some seconds.</summary>
    private struct DelayedValue
    {
        private float _value;
        private float _delay;

        /// <summary>
        /// Replaces a value that is still waiting. The delay has to be above 0, because IsDue takes
        /// 0 for "nothing waits".
        /// </summary>
        public void Set(float value, float delay) => (_value, _delay) = (value, delay);
        public void Cancel() => _delay = 0;

        /// <summary>Returns true once, when the time has come.</summary>
        public bool IsDue(out float value)
        {
            // Filled in even when the result is false, so use it only after true.
            value = _value;
            if (_delay <= 0) return false;
            // Stopping at exactly 0 makes the comparison below true in a single call. A delay of
            // 0.05 with frames of 0.02 becomes 0.03, then 0.01, then 0, so the third call returns
            // true, and later ones leave at the line above.
            _delay = MathF.Max(0, _delay - Time.Delta);
            return _delay == 0;
        }
    }

    public IReadOnlyList<CharacterJoint> Joints => _joints;
    public float ArmsStrengthM => _armsM;
    public float LegsStrengthM => _legsM;
    public float SpineStrengthM => _spineM;

    /// <summary>
    /// How far the torso is turned to the viewer in levels that are seen from the side: 0 for not at all, 1 for 45 degrees.
    /// </summary>
    public float AdjustFacingAngleTowardsCamera { get; private set; }

    protected override void OnCreate()
    {
        HoldBodies();
        FindJoints();
        FindBalance();
    }

    protected override void OnFrame()
    {
        UnfreezeStartingBodies();
        // Written anew each frame, so a changed multiplier or a weakened drive takes effect here
        // without further calls.
        foreach (var joint in _joints) joint.SetStrength(StrengthOf(joint));
        // The loop above has already run, so a value for the legs that comes due now reaches the
        // joints one frame later.
        if (_laterLegsM.IsDue(out var legsM)) _legsM = legsM;
        // Unlike the legs, this goes straight to the component.
        if (_laterUprightM.IsDue(out var uprightM)) _holdUpright.force = _uprightForce * uprightM;
    }

    public void SetArmsJointForces(float m) => _armsM = m;
    public void SetSpineJointForces(float m) => _spineM = m;
    public float HeadStrengthM { get; private set; } = 1;

    public void SetHeadJointForces(float m) => HeadStrengthM = m;
    public void SetExtraStrength(float extra) => _extraStrengthM = extra;

    public void SetLegJointForces(float m)
    {
        _legsM = m;
        // Without this, a change that is still waiting would later overwrite the new value.
        _laterLegsM.Cancel();
    }

    /// <summary>
    /// The present strength stays until then. To set one value now and another later, call
    /// SetLegJointForces first, as it cancels what waits.
    /// </summary>
    public void ChangeLegForcesAfterTime(float m, float delay) => _laterLegsM.Set(m, delay);

    /// <summary>Weakens the joint of the head for good, which makes a big head nod.</summary>
    public void ReduceHeadJointForcesPermanently(float m)
    {
        foreach (var joint in _joints)
            if (joint.isHead) joint.drive.spring *= m;
    }

    public void SetHoldUprightForce(float m)
    {
        // Starts from the saved force, not the present one, so repeated calls don't build on each
        // other.
        _holdUpright.force = _uprightForce * m;
        _laterUprightM.Cancel();
    }

    /// <summary>
    /// Call it after SetHoldUprightForce, which would cancel it.
    /// </summary>
    public void ChangeHoldUprightAfterTime(float m, float delay) => _laterUprightM.Set(m, delay);

    public void SetMaintainHeightComponents(bool on) => _maintainHeight.Enabled = on;

    public void SetMaintainHeightOffset(float offset)
    {
        _heightOffset = offset;
        SetMaintainHeightOffset();
    }

    /// <summary>Sets the height again, from all values that it depends on.</summary>
    public void SetMaintainHeightOffset() => _maintainHeight.height = _baseHeight + _extraHeight + _heightOffset;

    /// <summary>Raises the body of a character that has grown.</summary>
    public void SetExtraMaintainHeightHeight(float extra)
    {
        // The argument is a share of the base height: 0.2 raises the torso by a fifth of it. A new
        // call replaces the earlier share.
        _extraHeight = _baseHeight * extra;
        SetMaintainHeightOffset();
    }

    public void SetFacingForceM(float m)
    {
        // Either component can be missing; the one that exists is still scaled.
        if (_faceTarget != null) _faceTarget.force = _faceTargetForce * m;
        if (_facingAnimation == null) return;
        _facingAnimation.force = _faceAnimationForce * m;
        _facingAnimation.SetMaxAngularVelocity(m);
    }

    public void SetFacingSimpleFlip(bool simpleFlip)
    {
        if (_facingAnimation != null) _facingAnimation.simpleFlip = simpleFlip;
    }

    public void SetAdjustFacingAngleTowardsCamera(float amount) => AdjustFacingAngleTowardsCamera = amount;

    /// <summary>
    /// Not every character has a leg correction. Without one, this and the other setters for it do
    /// nothing.
    /// </summary>
    public void SetLegCorrection(bool on)
    {
        if (_legCorrection != null) _legCorrection.Enabled = on;
    }

    public void SetLegCorrection(bool on, float x)
    {
        SetLegCorrection(on);
        if (_legCorrection != null) _legCorrection.SetTargetPos(x);
    }

    public void SetLegCorrectionUpward(bool on)
    {
        if (_legCorrection != null) _legCorrection.straightenUpward = on;
    }

    public void SetLegCorrectionShift(float shift)
    {
        if (_legCorrection != null) _legCorrection.Shift(shift);
    }

    public void SetSpineDrag(float drag)
    {
        foreach (var joint in _joints)
            if (joint.isSpine) joint.rigidbody.Drag = drag;
    }

    /// <summary>
    /// Extra strength is added before the multipliers apply, so they scale it too. With a strength
    /// of 1, an extra 0.5, 0.4 for arms and 0.5 for drunkenness, an arm gets 1.5 * 0.4 * 0.5 = 0.3.
    /// Legs are spared the drunken factor. A joint whose name puts it into two groups gets both
    /// multipliers.
    /// </summary>
    private float StrengthOf(CharacterJoint joint)
    {
        var m = strengthM + _extraStrengthM;
        if (joint.isArm) m *= _armsM;
        if (joint.isLeg) m *= _legsM;
        if (joint.isSpine) m *= _spineM;
        if (joint.isHead) m *= HeadStrengthM;
        return joint.isHead || joint.isArm || joint.isSpine ? m * drunkStrengthM : m;
    }

    private void FindJoints()
    {
        foreach (var joint in GetComponentsInChildren<ConfigurableJoint>(true))
            if (joint.Tag != Tags.Ignore) _joints.Add(new(joint));
        // Needs a second pass, because the joint that gets the link may come anywhere in the list.
        // If several point to the same one, the last wins.
        foreach (var joint in _joints)
            foreach (var other in _joints)
                if (joint.previousJoint != null && other.joint == joint.previousJoint) other.nextJoint = joint.joint;
        foreach (var joint in _joints) AddColliders(joint);
        PassThroughItself();
        // Has to follow AddColliders, which fills the list, and needs at least one leg collider.
        // SlideFeet later gives this one material back to all of them.
        _regularFriction = _legColliders[0].Material;
    }

    private void FindBalance()
    {
        _followAnimations.AddRange(GetComponentsInChildren<FollowAnimation>(true));
        _shiftPivots = GetComponentsInChildren<ShiftJointPivot>(true);
        _holdUpright = RequireComponentInChildren<HoldUpright>();
        _maintainHeight = RequireComponentInChildren<MaintainHeight>();
        _faceTarget = GetComponentInChildren<FaceTarget>(true);
        _facingAnimation = GetComponentInChildren<FollowAnimationFacing>(true);
        _legCorrection = GetComponentInChildren<LegCorrection>(true);

        // Saved before any setter has changed them, since the setters use these values as their
        // base.
        _uprightForce = _holdUpright.force;
        _baseHeight = _maintainHeight.height;
        if (_faceTarget != null) _faceTargetForce = _faceTarget.force;
        if (_facingAnimation != null) _faceAnimationForce = _facingAnimation.force;
    }
}
