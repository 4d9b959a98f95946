/*
 * Takes the character through the steps of sitting down while a joint ties the hips to the seat.
 * PerformAction advances the step, and MoveOntoSeat, called from RunState, applies the forces that
 * suit it. FindSeat runs through all steps at once instead. Collisions with the furniture are
 * switched off on the way and back on when the character has settled; LeaveSeat undoes the hold
 * and lets the character pass again. Chair, joint and step are shared with the other methods of
 * the class, which rely on TakeSeat having made the joint before later steps use it.
 */
namespace CornerOffice.States;

/// <content>Finds the seat, moves the character onto it, and holds the hips there with a joint.</content>
public sealed partial class SitOnChairMovementState
{
    private const float SearchRadius = 1.4f;
    private const float SearchDepth = 1.1f;
    private const float JointDamper = 2;
    private const float SettleSpeed = 0.4f;
    private const float RestingDistance = 0.1f;
    private const float RestingSpeed = 0.5f;
    private const float RestingAngle = 45;

    /// <summary>The colliders of the chair and its table.</summary>
    private readonly List<Collider> _furnitureColliders = [];

    private Collider[]? _characterColliders;
    private ConfigurableJoint? _chairJoint;
    /// <summary>
    /// Only moves forward, and only in PerformAction, so a state object serves for sitting down
    /// once.
    /// </summary>
    private Step _step;

    /// <summary>Whether the chair is solid for the character, which then rests on it.</summary>
    private bool _isBorne;

    /// <summary>The steps of sitting down. Messages of the clip announce them one by one.</summary>
    private enum Step
    {
        Approaching,
        OnSeat,
        AtTable,
        Seated,
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        Log.Info($"PerformAction  {character.Name}");
        // Messages that come without a chair, while getting up or after the last step don't count.
        // This also keeps the step from running past Seated.
        if (_chair == null || _isExiting || _step == Step.Seated) return;
        // Raised before the checks, so each call carries out just the step it has reached.
        _step++;
        if (_step == Step.OnSeat) TakeSeat(character, physics, _chair);
        if (_step == Step.AtTable) RollToTable(character, physics, _chair);
        if (_step == Step.Seated) SettleDown(character, physics, _chair);
    }

    /// <summary>Puts the character on its chair at once. A character without a chair takes a free one nearby.</summary>
    private void FindSeat(CharacterMovement character, CharacterPhysics physics)
    {
        Log.Info($" _chair {_chair == null} teleportToSitting  {teleportToSitting} name {Name} character {character.Name}");
        // A chair already assigned to the character wins over a search.
        if (character.SittingOnChair == null) character.SittingOnChair = FindChairAround(character.Position);
        _chair = character.SittingOnChair;
        if (_chair == null) return;

        if (!isLyingDownOnABed) FaceAsChair(character, _chair);
        // If this fails, the step stays at Approaching, and with teleportToSitting the next
        // RunState tries again.
        if (!physics.SnapFacingDirection()) return;
        // The loop ends only because each call advances the step. That needs a chair, checked
        // above, and a character that isn't getting up, which RunState rules out. Moving the hips
        // first lets the joint form where they belong.
        physics.TeleportToPosition(_chair.ButtRotation, _chair.ButtPosition, stopMotion: true);
        while (_step < Step.Seated) PerformAction(character, physics, data: null);
    }

    /// <summary>
    /// Returns a free chair near a point, or null. In levels that are seen from the side, also finds chairs behind the lane.
    /// </summary>
    private static OfficeChair? FindChairAround(Vector3 point)
    {
        var chair = OfficeChair.FindFree(point, SearchRadius, LayerMasks.Ground);
        if (chair != null || LevelManager.MovingOnXZ) return chair;
        // The second search keeps X and Y but looks at depth 1.1, and in another layer.
        return OfficeChair.FindFree(point.WithZ(SearchDepth), SearchRadius, LayerMasks.Default);
    }

    private static void FaceAsChair(CharacterMovement character, OfficeChair chair)
    {
        var forward = chair.Transform.Forward;
        if (LevelManager.MovingOnXZ)
        {
            Log.Info($"Chair forward XZ {forward}");
            character.ForceFacingDirection(forward);
            return;
        }
        Log.Info("Chair was null");
        TurnToSeat(character, chair);
    }

    /// <summary>
    /// Facing only knows left and right here, so a seat that points to X -0.3 gives -1. The exact
    /// direction then comes from the XZ plane, which the character uses even in levels seen from
    /// the side; ReturnToLane takes it back.
    /// </summary>
    private static void TurnToSeat(CharacterMovement character, OfficeChair chair)
    {
        character.ForceFacingDirection((int)Mathf.Sign(chair.Transform.Forward.X));
        character.SetMovingOnXZPlane(onXZ: true, chair.ButtForward);
    }

    private void MoveOntoSeat(CharacterMovement character, OfficeChair chair)
    {
        var torso = character.Torso;
        // Covers both Approaching and OnSeat. From AtTable on, Settle takes over, but not on a
        // bed, which RollToTable has made solid already.
        if (_step < Step.AtTable) Approach(torso, chair.Transform.Position);
        else if (!isLyingDownOnABed) Settle(character, chair);
        if (_step == Step.OnSeat && !teleportToSitting) torso.AddForce(Vector3.Up * (390 * Time.Delta), ForceMode.VelocityChange);
    }

    /// <summary>
    /// Leads the hips to the seat, which becomes solid for them once they rest on it. If it were solid earlier, it would throw the
    /// character off or fall over.
    /// </summary>
    private void Settle(CharacterMovement character, OfficeChair chair)
    {
        // Goes on after the chair has become solid. Without a body, the anchor is a point in the
        // world that is at the seat from the start, so there is nothing to slide.
        if (_chairJoint != null && chair.Body != null) SlideBack(_chairJoint, SeatPoint(chair, ahead: 0));
        if (_isBorne) return;

        _isBorne = RestsOn(chair, character.Torso);
        // Happens once, as the flag is never cleared. Until then the pull is proportional to the
        // distance: 0.1 away asks for 2.
        if (_isBorne) PassThrough(character, chair, passes: false);
        else character.Torso.Ease((chair.ButtPosition - character.Torso.Position) * 20, 60);
    }

    private static void SlideBack(ConfigurableJoint joint, Vector3 seat) =>
        joint.ConnectedAnchor = Vector3.MoveTowards(joint.ConnectedAnchor, seat, SettleSpeed * Time.Delta);

    /// <summary>
    /// All three must hold. Hips that race through the right spot, or arrive turned by 45 degrees
    /// or more, don't rest yet.
    /// </summary>
    private static bool RestsOn(OfficeChair chair, Rigidbody torso) =>
        Vector3.Distance(chair.ButtPosition, torso.Position) < RestingDistance
        && torso.Velocity.Magnitude < RestingSpeed
        && Vector3.Angle(torso.Transform.Forward, chair.ButtForward) < RestingAngle;

    private static void Approach(Rigidbody torso, Vector3 chair)
    {
        var way = chair - torso.WorldCenterOfMass;
        torso.EaseX(way.X * 14, 25);
        // Depth is corrected only within 0.4 of the chair along X. At 0.5 away, the hips still
        // move along X alone.
        if (MathF.Abs(way.X) < 0.4f) torso.EaseZ(way.Z * 24, 25);
    }

    /// <summary>Returns a point of the seat in the chair's own space.</summary>
    private static Vector3 SeatPoint(OfficeChair chair, float ahead) =>
        chair.Transform.InverseTransformPoint(chair.ButtPosition + chair.ButtForward * ahead);

    private void TakeSeat(CharacterMovement character, CharacterPhysics physics, OfficeChair chair)
    {
        var torso = character.Torso;
        if (!forceFacingDirection && !isLyingDownOnABed)
        {
            Log.Info($"SetMovingOnXZPlane  {character.Name}");
            TurnToSeat(character, chair);
        }
        // Frozen axes would keep the hips from moving in depth and from turning with the seat.
        torso.Constraints = RigidbodyConstraints.None;
        _chairJoint = TieToSeat(torso, chair);
        // These forces last for the way down; SettleDown puts the state's own values back.
        physics.SetLegJointForces(0.6f);
        physics.SetArmsJointForces(16);
        PassThroughTable(character, chair, passes: true);
        torso.Velocity = torso.Velocity.WithY(4);
        chair.Stop();
    }

    private ConfigurableJoint TieToSeat(Rigidbody torso, OfficeChair chair)
    {
        if (isLyingDownOnABed) Log.Info("Massage table joint");
        var joint = torso.GameObject.AddComponent<ConfigurableJoint>();
        joint.ConnectedBody = chair.Body;
        joint.Anchor = Vector3.Zero;
        // A joint without a connected body reads this anchor in world space, otherwise in the
        // space of the chair. On a chair with a body, the hips are first held 0.3 ahead of the
        // seat, and at SettleSpeed SlideBack needs about 0.75 seconds to close that gap if the
        // chair isn't scaled.
        joint.ConnectedAnchor = chair.Body == null ? chair.ButtPosition : SeatPoint(chair, ahead: isLyingDownOnABed ? 0 : 0.3f);
        joint.XDrive = joint.YDrive = joint.ZDrive = new(500 * torso.Mass * torso.Mass, JointDamper);
        // A bed gets no turning spring, only damping. On a chair the weak spring of 4 lasts until
        // RollToTable replaces it.
        joint.AngularXDrive = joint.AngularYZDrive = new(isLyingDownOnABed ? 0 : 4, JointDamper);
        return joint;
    }

    private void RollToTable(CharacterMovement character, CharacterPhysics physics, OfficeChair chair)
    {
        physics.SetMaintainHeightComponents(on: false);
        // A bed becomes solid right at this step, whereas a chair waits in Settle until the hips
        // rest on it.
        if (isLyingDownOnABed) PassThrough(character, chair, passes: false);
        chair.TryEnterTable(forced: false);
        if (_chairJoint != null && !isLyingDownOnABed)
            _chairJoint.AngularXDrive = _chairJoint.AngularYZDrive = new(10 * character.Torso.Mass, JointDamper);
    }

    private void SettleDown(CharacterMovement character, CharacterPhysics physics, OfficeChair chair)
    {
        // The table blocks the character again only now, after the legs have had time to get under
        // it.
        PassThroughTable(character, chair, passes: false);
        if (chair.Table != null) physics.SetFacingForceM(0.8f);
        physics.SetArmsJointForces(armsJointFollowForceM);
        physics.SetLegJointForces(legJointFollowForceM);
    }

    /// <summary>Leaves the seat. The character passes through the chair and its table, which would block the way to the lane.</summary>
    private void LeaveSeat(CharacterMovement character)
    {
        if (_chairJoint != null) Destroy(_chairJoint);
        _chairJoint = null;
        character.SittingOnChair = null;
        if (_chair == null) return;
        PassThrough(character, _chair, passes: true);
        PassThroughTable(character, _chair, passes: true);
    }

    private void PassThroughTable(CharacterMovement character, OfficeChair chair, bool passes)
    {
        if (chair.Table != null) PassThrough(character, chair.Table, passes);
    }

    private void PassThrough(CharacterMovement character, Component furniture, bool passes)
    {
        var colliders = furniture.GetComponentsInChildren<Collider>(includeInactive: true);
        // Remembers what was touched, each collider once, because ExitState hands the list to
        // GetClearOfFurniture.
        foreach (var collider in colliders) _furnitureColliders.AddIfNotContained(collider);
        GetClearOfFurniture.Forget(character, colliders);
        IgnoreColliderGroups.IgnoreColliders(CollidersOf(character), colliders, passes);
    }

    /// <summary>
    /// Gathered once, on first use. Colliders added to the character later are not included, and
    /// the object must stay with one character.
    /// </summary>
    private Collider[] CollidersOf(CharacterMovement character) =>
        _characterColliders ??= character.GetComponentsInChildren<Collider>(includeInactive: true);
}
