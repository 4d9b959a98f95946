namespace CornerOffice.Character;

/// <content>Finds things that the hands can hold: ledges, ladders, hanging objects and other characters.</content>
public sealed partial class CharacterMovement
{
    private static readonly Vector3 _reachOfHanging = new(0.8f, 0.6f, 1);

    private readonly List<Collider> _nearby = [];
    private readonly List<CharacterMovement> _currentEnemiesGrabbing = [];
    private Collider? _nearestLedgeCollider;
    private HangableObject? _nearbyHangableObject;

    public bool LeftHandIsGrabbing => _leftHandGrabber != null && _leftHandGrabber.HasGrabbed;
    public bool RightHandIsGrabbing => _rightHandGrabber != null && _rightHandGrabber.HasGrabbed;

    public CharacterMovement? GrabbedUnit
    {
        get
        {
            if (LeftHandIsGrabbing) return _leftHandGrabber!.GrabbedCharacter;
            return RightHandIsGrabbing ? _rightHandGrabber!.GrabbedCharacter : null;
        }
    }

    /// <summary>The enemies that hold on to this character.</summary>
    public List<CharacterMovement> CurrentEnemiesgrabbing => _currentEnemiesGrabbing;

    /// <summary>Whether the character is being helped through the platform above a ladder.</summary>
    public bool IsGuaranteeingLadderClimb => _guaranteeClimbingLadder != null && _guaranteeClimbingLadder.IsTurnedOn;

    /// <summary>Returns whether there is an edge ahead, with room above and in front of it.</summary>
    public bool IsNearLedge(Vector3 direction, float verticalOffset, float distanceInFront)
    {
        _nearestLedgeCollider = null;
        var raised = Center + Vector3.Up * verticalOffset;
        var ahead = raised + direction * distanceInFront;
        if (IsBlocked(Center, 0.1f, Vector3.Up, verticalOffset + 0.3f)) return false;
        if (!Physics.SphereCast(ahead, 0.2f, Vector3.Down, out var ledge, verticalOffset + 0.2f, LayerMasks.Ground)) return false;
        if (IsBlocked(ahead, 0.2f, Vector3.Up, 0.3f) || IsBlocked(raised, 0.2f, direction, distanceInFront + 0.2f)) return false;

        // The character hangs from a HangableObject instead of climbing it.
        if (HangableOn(ledge.Collider) != null) return false;
        _nearestLedgeCollider = ledge.Collider;
        return true;
    }

    public Collider? GetLastCalculatedLedgeCollider() => _nearestLedgeCollider;

    public bool IsNearHangingObject(Vector3 point)
    {
        foreach (var collider in Surroundings.InBox(point, _reachOfHanging, Quaternion.Identity, LayerMasks.Default))
        {
            if (HangableOn(collider) is not { } hangable) continue;
            _nearbyHangableObject = hangable;
            return true;
        }
        return false;
    }

    public HangableObject? GetLastCalculatedHangableObject() => _nearbyHangableObject;

    public bool IsOverLadder(float yOffset) => Physics.CheckSphere(Center + Vector3.Up * yOffset, 0.2f, LayerMasks.Ladder);
    public bool NoLadderBelow() => !IsOverLadder(-1.2f);
    public bool NoLadderAbove() => !IsOverLadder(1.3f);

    public void GuanteeClimbingLadder()
    {
        if (_guaranteeClimbingLadder != null) _guaranteeClimbingLadder.TurnOn();
    }

    public bool HasHandNearGround() =>
        IsBlocked(_leftFistEnd.Position, 0.14f, Vector3.Down, 0.2f) || IsBlocked(_rightFistEnd.Position, 0.14f, Vector3.Down, 0.2f);

    public bool AreHandsTouchingGround() =>
        Physics.CheckSphere(_leftFistEnd.Position, 0.3f, LayerMasks.Ground)
            || Physics.CheckSphere(_rightFistEnd.Position, 0.3f, LayerMasks.Ground);

    public bool AreHandsTouchingCharacter(out CharacterMovement? other)
    {
        _nearby.Clear();
        Physics.OverlapSphere(_leftFistEnd.Position, 0.33f, _nearby, LayerMasks.Characters);
        Physics.OverlapSphere(_rightFistEnd.Position, 0.33f, _nearby, LayerMasks.Characters);
        foreach (var collider in _nearby)
        {
            other = collider.GetComponentInParent<CharacterMovement>();
            if (other != null && other != this) return true;
        }
        other = null;
        return false;
    }

    public void MakeHandsSticky(bool isSticky)
    {
        foreach (var hand in _climbingHands) hand.Enabled = isSticky;
    }

    public void MakeHandsSticky(bool isSticky, Collider ledgeCollider)
    {
        MakeHandsSticky(isSticky);
        foreach (var hand in _climbingHands) hand.TryStickTo(ledgeCollider);
    }

    public bool IsBodyAboveHands(float amount) => Center.Y > MathF.Max(_leftFistEnd.Position.Y, _rightFistEnd.Position.Y) + amount;
    public bool IsHandsAreAboveBody(float amount) => MathF.Min(_leftFistEnd.Position.Y, _rightFistEnd.Position.Y) > Center.Y + amount;

    public bool RightHandIsSticking() => _climbingHands.Length > 0 && _climbingHands[0].HasStuck;
    public bool LeftHandIsSticking() => _climbingHands.Length > 1 && _climbingHands[1].HasStuck;
    public bool HandsAreSticking() => RightHandIsSticking() || LeftHandIsSticking();

    public bool HandsAreStickingToARigidbody()
    {
        foreach (var hand in _climbingHands)
            if (hand.IsStuckToRigidBody) return true;
        return false;
    }

    /// <summary>
    /// Returns the x of the point from which the character hangs. If the hands hold nothing, returns the character's own x.
    /// </summary>
    public float HandsStickingToX()
    {
        var (sum, count) = (0f, 0);
        foreach (var hand in _climbingHands)
            if (hand.HasStuck) (sum, count) = (sum + hand.AnchorX, count + 1);
        return count == 0 ? Center.X : sum / count;
    }

    /// <summary>
    /// Releases the character that this one holds. A grip that can't be broken is released only if this character is dead or
    /// <paramref name="forced"/> is true.
    /// </summary>
    public void ReleaseGrab(bool forced)
    {
        Release(_leftHandGrabber);
        Release(_rightHandGrabber);

        void Release(HandGrabber? hand)
        {
            if (hand != null && (forced || hand.CanBeBroken || !_health.IsAlive)) hand.Release();
        }
    }

    public void GrabWithBothHands(float time)
    {
        if (_leftHandGrabber != null) _leftHandGrabber.TryGrab(time);
        if (_rightHandGrabber != null) _rightHandGrabber.TryGrab(time);
    }

    public void AddAttachedEnemy(CharacterMovement enemy) => _currentEnemiesGrabbing.AddIfNotContained(enemy);

    public void RemoveAttachedEnemy(CharacterMovement enemy) => _currentEnemiesGrabbing.Remove(enemy);

    private bool IsGrabbing => LeftHandIsGrabbing || RightHandIsGrabbing;

    private static HangableObject? HangableOn(Collider collider) =>
        collider.AttachedBody is { } body ? body.GetComponent<HangableObject>() : null;

    private static bool IsBlocked(Vector3 from, float radius, Vector3 direction, float distance) =>
        Physics.SphereCast(from, radius, direction, out _, distance, LayerMasks.Ground);

    /// <summary>
    /// Starts to climb a ladder: up if the player holds Up and the ladder reaches the character's head, or down if the player holds Down
    /// above a ladder. Returns false if there is no such ladder, or if the character already climbs or plays an additive state. While the
    /// character rises from a jump, it can only start to climb down.
    /// </summary>
    private bool TryTakeLadder()
    {
        if (climbLadderState == null || _additiveMovementState != null) return false;
        if (_input.HoldingUp())
        {
            var isRising = Time.Now - _lastJumpTime <= 0.1f || _torso.Velocity.Y >= 0.6f * RunSpeed;
            return !isRising && TryClimb(_torso.Transform.TransformPoint(Vector3.Up), 0.2f);
        }
        return _input.HoldingDown() && IsInAir(1.5f) && IsOverLadder(-0.4f) && TryClimb(Center + Vector3.Down * 1.4f, 0.3f);
    }

    private bool TryClimb(Vector3 point, float radius)
    {
        if (IsClimbingLadder() || FindLadder(point.WithZ(0.6f), radius) is not { } ladder) return false;
        if (PlayMovementState(climbLadderState, false)) _currentMovementState?.SetLadder(this, ladder);
        return true;
    }

    private Ladder? FindLadder(Vector3 point, float radius)
    {
        _nearby.Clear();
        return Physics.OverlapSphere(point, radius, _nearby, LayerMasks.Ladder) == 0 ? null : _nearby[0].GetComponentInParent<Ladder>();
    }
}
