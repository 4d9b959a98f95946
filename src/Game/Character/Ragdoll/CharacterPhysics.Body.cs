namespace CornerOffice.Character;

/// <content>Changes the body as a whole: moves, freezes or loosens it, or lets it pass through things.</content>
public sealed partial class CharacterPhysics
{
    private const float LimpLimit = 150;
    private const float ChanceToBend = 0.66f;

    [Authored] private PhysicsMaterial _lowFrictionMaterial = null!;

    private readonly List<Rigidbody> _rigidbodies = [];
    private readonly List<Rigidbody> _canFreeze = [];
    private readonly List<Rigidbody> _heldAtStart = [];
    private readonly List<Collider> _allColliders = [];
    private readonly List<Collider> _armColliders = [];
    private readonly List<Collider> _leftArmColliders = [];
    private readonly List<Collider> _rightArmColliders = [];
    private readonly List<Collider> _legColliders = [];
    private PhysicsMaterial? _regularFriction;

    public bool IsFrozen { get; private set; }

    private Transform Torso => _maintainHeight.Transform;

    public void AddForce(Vector3 force, ForceMode mode)
    {
        foreach (var body in _rigidbodies) body.AddForce(force, mode);
    }

    /// <summary>Reduces the speed of each part of the body to a fraction. The spin stays.</summary>
    public void SlowMovement(float m)
    {
        foreach (var body in _canFreeze) body.Velocity *= m;
    }

    public void FreezeBodies()
    {
        IsFrozen = true;
        foreach (var body in _canFreeze) body.IsKinematic = true;
    }

    public void UnfreezeJoints()
    {
        IsFrozen = false;
        foreach (var body in _canFreeze) body.IsKinematic = false;
    }

    /// <summary>
    /// Releases the bodies, which are held from their creation to the first frame so that a character can be placed before it moves.
    /// </summary>
    public void UnfreezeStartingBodies()
    {
        if (_heldAtStart.Count == 0) return;

        // A character that was frozen meanwhile stays frozen.
        if (!IsFrozen)
            foreach (var body in _heldAtStart) body.IsKinematic = false;
        _heldAtStart.Clear();
    }

    /// <summary>
    /// Enables or disables all colliders except the torso's, which covers the hips. They are disabled while the character climbs.
    /// </summary>
    public void SetJointColliders(bool on) => Switch(_allColliders, on);
    public void SetArmColliders(bool on) => Switch(_armColliders, on);
    public void SetLeftArmColliders(bool on) => Switch(_leftArmColliders, on);
    public void SetRightArmColliders(bool on) => Switch(_rightArmColliders, on);

    /// <summary>Makes the feet slide for a number of seconds.</summary>
    public void SetFeetToLowFriction(float time) => StartRoutine(SlideFeet(time));

    /// <summary>Puts every body into its animated pose at once. The result is always false, and nothing uses it.</summary>
    public bool SnapToAnimation()
    {
        foreach (var follower in _followAnimations) follower.SnapToRotation();
        return false;
    }

    /// <summary>Turns the torso to its animated direction at once. Returns false when nothing was done.</summary>
    public bool SnapFacingDirection() => _facingAnimation != null && _facingAnimation.SnapFacing();

    /// <summary>Moves the joints that have a <see cref="ShiftJointPivot"/> to their anchors for climbing, or back.</summary>
    public void ShiftJointPivots(bool shiftToAlternatePose)
    {
        foreach (var pivot in _shiftPivots)
        {
            if (shiftToAlternatePose) pivot.ShiftToAlternatePivot();
            else pivot.ShiftToOriginalPivot();
        }
    }

    /// <summary>Moves the whole character by an offset.</summary>
    public void TeleportPosition(Vector3 teleportDiff, bool stopMotion) => Teleport(teleportDiff, Quaternion.Identity, stopMotion);

    /// <summary>
    /// Moves the centre of the torso to a position, and turns the whole character so that the torso has the given rotation.
    /// </summary>
    public void TeleportToPosition(Quaternion rotation, Vector3 position, bool stopMotion)
    {
        var offset = position - Torso.RequireComponent<Rigidbody>().WorldCenterOfMass;
        Teleport(offset, rotation * Quaternion.Inverse(Torso.Rotation), stopMotion);
        SnapToAnimation();
    }

    /// <summary>Loosens arms and legs for good.</summary>
    public void CrippleLimbs()
    {
        foreach (var joint in _joints)
        {
            if (!joint.isArm && !joint.isLeg) continue;
            joint.joint.AngularXLimit = new(-LimpLimit, LimpLimit);
            if (Random.Value < ChanceToBend && joint.isArm && joint.previousJoint != null) Bend(joint);
            if (joint.isArm) joint.drive.spring *= 0.2f;
        }
        _faceAnimationForce *= 0.12f;
    }

    /// <summary>Holds all bodies still until the first frame.</summary>
    private void HoldBodies()
    {
        GameObject.GetComponentsInChildren(true, _rigidbodies);
        foreach (var body in _rigidbodies)
        {
            if (body.IsKinematic) continue;
            _canFreeze.Add(body);
            _heldAtStart.Add(body);
            body.IsKinematic = true;
        }
    }

    private void AddColliders(CharacterJoint joint)
    {
        var colliders = joint.joint.GetComponentsInChildren<Collider>(true);
        _allColliders.AddRange(colliders);
        if (joint.isArm) _armColliders.AddRange(colliders);
        if (joint.isArm && joint.isLeft) _leftArmColliders.AddRange(colliders);
        if (joint.isArm && joint.isRight) _rightArmColliders.AddRange(colliders);
        if (joint.isLeg) _legColliders.AddRange(colliders);
    }

    /// <summary>Lets the parts of the body pass through each other, so that no limb gets caught.</summary>
    private void PassThroughItself()
    {
        var colliders = GetComponentsInChildren<Collider>(true);
        IgnoreColliderGroups.IgnoreColliders(colliders, colliders, true);
    }

    private void Teleport(Vector3 offset, Quaternion turn, bool stopMotion)
    {
        var pivot = Torso.Position;
        foreach (var body in _rigidbodies)
        {
            if (stopMotion) (body.Velocity, body.AngularVelocity) = (default, default);

            // Bodies further down are moved along with these.
            if (body.Transform.Parent != Transform) continue;
            body.Transform.SetPositionAndRotation(
                pivot + offset + turn * (body.Transform.Position - pivot), turn * body.Transform.Rotation);
        }

        // Without this, the legs would pull the character back to its old spot.
        if (_legCorrection != null && _legCorrection.Enabled) _legCorrection.SetTargets();
    }

    /// <summary>Makes a joint hold its limb at a wrong angle.</summary>
    private static void Bend(CharacterJoint limb)
    {
        Log.Info($"Cripple {limb.joint.Name}  next {limb.previousJoint!.Name}");
        var joint = limb.joint;
        var body = joint.ConnectedBody;
        joint.ConnectedBody = null;
        joint.Transform.RotateAround(joint.Transform.TransformPoint(joint.Anchor), joint.Transform.Right, -30);
        joint.ConnectedBody = body;
    }

    private IEnumerator SlideFeet(float time)
    {
        foreach (var collider in _legColliders) collider.Material = _lowFrictionMaterial;
        yield return Wait.Seconds(time);
        foreach (var collider in _legColliders) collider.Material = _regularFriction;
    }

    private static void Switch(List<Collider> colliders, bool on)
    {
        foreach (var collider in colliders) collider.Enabled = on;
    }
}
