namespace CornerOffice.Moves;

/// <content>
/// Messages that change the behaviour of the body for a while: slower limbs, locked axes, loose joints, held limbs and landings.
/// </content>
public sealed partial class SendAnimationMessages
{
    private const float HeldAnimationSpeed = 0.4f;
    private const float LongestWaitForAHit = 6;

    private Routine? _armLockRoutine;
    private GameObject? _armAnchor;
    private Weapon? _lockedWeapon;

    public void SlowXVelocityForTime(float time)
    {
        SlowXForTime.Slow(_movement.Torso.GameObject, time, 15);
        SlowXForTime.Slow(_movement.Spine1.GameObject, time, 12);
        SlowXForTime.Slow(_movement.Spine2.GameObject, time, 9);
    }

    public void SlowVelocityForTime(float time) => StartRoutine(SlowVelocityForTimeRoutine(time));

    /// <summary>Slows down the spin of torso and spine. With <c>specialEffect</c>, that of the head and the limbs, too.</summary>
    public void SlowAngularSpeedForTime(AnimationMessageData data)
    {
        SlowSpin(_movement.Torso, data, 60);
        SlowSpin(_movement.Spine1, data, 32);
        SlowSpin(_movement.Spine2, data, 22);
        if (!data.specialEffect) return;

        SlowArmAngularSpeedForTime(data);
        SlowSpin(_movement.Head, data, 12);
        SlowSpin(_movement.LeftThigh, data, 12);
        SlowSpin(_movement.LeftLeg, data, 12);
        SlowSpin(_movement.RightThigh, data, 12);
        SlowSpin(_movement.RightLeg, data, 12);
    }

    public void SlowArmAngularSpeedForTime(AnimationMessageData data)
    {
        SlowSpin(_movement.LeftHand, data, 12);
        SlowSpin(_movement.LeftShoulder, data, 12);
        SlowSpin(_movement.RightHand, data, 12);
        SlowSpin(_movement.RightShoulder, data, 12);
    }

    /// <summary>Freezes the torso on the axes that the message lists.</summary>
    public void LockTorsoHeight(AnimationMessageData data) => _movement.LockTorsoHeight.LockForTime(data);
    public void LockTorsoHorizontalPosition(AnimationMessageData data) => LockTorsoHeight(data);
    public void ReleaseTorsoLocks() => _movement.LockTorsoHeight.Release();

    // Changes the strength of the joints until the next state sets it again.
    public void WeakenSpineForces() => Body.SetSpineJointForces(Body.SpineStrengthM * 0.3f);
    public void WeakenArmForces() => Body.SetArmsJointForces(Body.ArmsStrengthM * 0.2f);
    public void WeakenLegForces() => Body.SetLegJointForces(Body.LegsStrengthM * 0.2f);
    public void SetFacingForce(float facingForceM) => Body.SetFacingForceM(facingForceM);
    public void MultiplyCharacterPhysicsForces(AnimationMessageForcesData data) =>
        Body.SetArmsJointForces(Body.ArmsStrengthM * data.armsForcesM);

    /// <summary>Sets the strength of the joints to that of another state.</summary>
    public void AdjustAnimationForces(CharacterMovementState state)
    {
        Body.SetLegJointForces(state.legJointFollowForceM);
        Body.SetArmsJointForces(state.armsJointFollowForceM);
        Body.SetSpineJointForces(state.spineJointFollowForceM);
        Body.SetHeadJointForces(state.headJointFollowForceM);
        Body.SetFacingForceM(state.facingDirectionM);
    }

    public void SetFeetToLowFriction(float time) => Body.SetFeetToLowFriction(time);
    public void SwitchOffColliders() => SwitchColliders(false);
    public void SwitchOnColliders() => SwitchColliders(true);
    public void MakeHeadFragile(int fragile) => _movement.HeadBecomeFragile(fragile > 0);

    /// <summary>
    /// Keeps the right arm from turning for a number of seconds, or until the present state ends. In levels seen from above, and for
    /// aggressive staff, the arm is first pointed forward.
    /// </summary>
    public void LockRightArmForward(float time)
    {
        StopRoutine(_armLockRoutine);
        _armLockRoutine = StartRoutine(LockRightArmForwardCoroutine(time));
    }

    public void HoldAnimForLeftLeg(float time) => StartRoutine(HoldAnimWhileNotTouchingGround(_movement.GetLeftLegGroundTracker(), time));
    public void HoldAnimForRightLeg(float time) => StartRoutine(HoldAnimWhileNotTouchingGround(_movement.GetRightLegGroundTracker(), time));

    /// <summary>
    /// Pulls the torso to arm's length from the nearest enemy in sight, within 4 units. Does nothing if the enemy is nearer than 0.4
    /// units.
    /// </summary>
    public void CloseUponEnemy(float force) =>
        CloserForce.TryCloseUponEnemy(_movement.Unit, force, range: 4, Vector3.Zero, minRange: 0.4f, maxAngle: 70);

    public void CloseUponEnemyLongRange(float force) =>
        CloserForce.TryCloseUponEnemy(_movement.Unit, force, range: 12, Vector3.Zero, minRange: 0.4f, maxAngle: 70);

    /// <summary>
    /// Makes the enemies nearby fall when the left foot lands. With <c>specialEffect</c>, the character's arms have half their strength
    /// after that.
    /// </summary>
    public void SetupLeftFootStamp(AnimationMessageData data)
    {
        Log.Info("SetupLeftFootStamp enter");
        SlowXForTime.Slow(_movement.Torso.GameObject, time: 0.25f, m: 20);
        SlowXForTime.Slow(_movement.Spine1.GameObject, time: 0.25f, m: 15);
        SlowXForTime.Slow(_movement.Spine2.GameObject, time: 0.25f, m: 6);
        _movement.LeftLeg.GameObject.AddComponent<StampCollisionTriggerer>().Setup(data);
    }

    /// <summary>Ends the state if either leg lands within the message's <c>time</c>.</summary>
    public void SetupGroundTriggerExitState(AnimationMessageData data)
    {
        var left = _movement.LeftLeg.GameObject.AddComponent<GroundTouchCollisionTriggerer>();
        var right = _movement.RightLeg.GameObject.AddComponent<GroundTouchCollisionTriggerer>();
        left.Setup(data, right);
        right.Setup(data, left);
    }

    /// <summary>At the first hit, calls the state's <c>PerformAction</c> and ends the state.</summary>
    public void SetupDamageDealtTriggerExitState() => StartRoutine(CheckDamageRoutine());

    private static void SlowSpin(Rigidbody body, AnimationMessageData data, float m) =>
        SlowAngularVelocityForTime.Slow(body.GameObject, data.time, data.multiplier * m);

    private void SwitchColliders(bool on)
    {
        foreach (var collider in GetComponentsInChildren<Collider>()) collider.Enabled = on;
    }

    private IEnumerator SlowVelocityForTimeRoutine(float time)
    {
        for (; time > 0; time -= Time.PhysicsStep)
        {
            _movement.SlowMovement(Time.PhysicsStep * 3);
            yield return Wait.PhysicsStep;
        }
    }

    /// <summary>After a delay, brakes the vertical movement of head and torso.</summary>
    private IEnumerator IncreaseYDragForTime(float delay, float time, float drag)
    {
        for (; delay > 0; delay -= Time.PhysicsStep) yield return Wait.PhysicsStep;
        for (; time > 0; time -= Time.PhysicsStep)
        {
            Brake(_movement.Head);
            Brake(_movement.Torso);
            yield return Wait.PhysicsStep;
        }

        void Brake(Rigidbody body) => body.Velocity = body.Velocity.WithY(body.Velocity.Y * (1 - Time.PhysicsStep * drag));
    }

    private IEnumerator CheckDamageRoutine()
    {
        var start = Time.Now;
        var state = _movement.CurrentMovementState;
        while (_movement.CurrentMovementState == state && Time.Now - start < LongestWaitForAHit)
        {
            yield return Wait.PhysicsStep;
            if (_movement.CurrentMovementState != state || !_movement.HasDealtDamageSince(start)) continue;
            _movement.PerformAction(null);
            Log.Info("Dealt damage -- exit state");
            _movement.ExitState();
        }
    }

    private IEnumerator LockRightArmForwardCoroutine(float time)
    {
        Log.Info($"LockRightArmForwardCoroutine {_movement.Name}");
        ReleaseRightArm();
        var arm = _movement.RightHand;
        if (HeldWeapon is { } weapon) (_lockedWeapon = weapon).SetLockInPositionVariable(locked: true);
        PointForward(arm.Transform);
        _armAnchor = AnchorAlong(arm);

        var state = _movement.CurrentMovementState;
        for (; time > 0 && _movement.CurrentMovementState == state; time -= Time.Delta) yield return null;
        ReleaseRightArm();
    }

    private void PointForward(Transform arm)
    {
        var straight = Quaternion.Euler(90, 0, 0);
        if (LevelManager.MovingOnXZ) arm.Rotation = Quaternion.LookRotation(_movement.XZFacingDirection, arm.Up) * straight;
        else if (_movement.AI is { IsAgressive: true } ai)
            arm.Rotation = Quaternion.LookRotation(ai.XYFacingDirection, Vector3.Down) * straight;
    }

    /// <summary>Returns an anchor that keeps the arm from turning. The arm can only slide along its own direction.</summary>
    private static GameObject AnchorAlong(Rigidbody arm)
    {
        var anchor = new GameObject("Arm Anchor");
        anchor.Transform.SetPositionAndRotation(arm.Position, Quaternion.LookRotation(arm.Transform.Up, arm.Transform.Forward));
        anchor.AddComponent<Rigidbody>().IsKinematic = true;
        var joint = anchor.AddComponent<ConfigurableJoint>();
        joint.ConnectedBody = arm;
        joint.XMotion = joint.YMotion = JointMotion.Locked;
        joint.AngularXMotion = joint.AngularYMotion = joint.AngularZMotion = JointMotion.Locked;
        return anchor;
    }

    private void ReleaseRightArm()
    {
        if (_lockedWeapon != null) _lockedWeapon.SetLockInPositionVariable(locked: false);
        if (_armAnchor != null) Destroy(_armAnchor);
        (_lockedWeapon, _armAnchor) = (null, null);
    }

    /// <summary>
    /// Slows down the clip while the foot touches a floor, despite the method's name. The clip is back at full speed when the last touch
    /// was half of <paramref name="maxTime"/> ago, or after <paramref name="maxTime"/>.
    /// </summary>
    private IEnumerator HoldAnimWhileNotTouchingGround(GroundTouchTracker groundTracker, float maxTime)
    {
        Body.animator.Speed = HeldAnimationSpeed;
        for (var left = maxTime; left > 0 && HasJustTouchedGround(); left -= Time.PhysicsStep) yield return Wait.PhysicsStep;
        PlayAtFullSpeed();

        bool HasJustTouchedGround() => groundTracker.HasTouchedHorizontalSurfaceMoreRecentlyThan(Time.Now - maxTime * 0.5f);
    }

    private void PlayAtFullSpeed() => Body.animator.Speed = 1;
}
