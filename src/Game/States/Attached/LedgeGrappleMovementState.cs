/*
 * Steers a hanging body with forces until it climbs over the ledge or lets go. RunState first
 * settles whether the hold goes on, then keeps the hands at the edge, and only after CatchSeconds
 * does it pull up or let the body dangle. Both of these need sticking hands; without them the
 * state reaches up and waits until GiveUpSeconds have passed. The ledge found, the clip shown and
 * the two strength factors carry over from call to call and are not reset here, so an object holds
 * the progress of a single hang.
 */
namespace CornerOffice.States;

/// <summary>Hangs from a ledge by sticky hands, and pulls the body over it while the player holds Up.</summary>
public sealed class LedgeGrappleMovementState : HangingMovementState
{
    private const float EarliestArrivalSeconds = 0.18f;
    private const float EarliestFlipEndSeconds = 0.55f;
    private const float FlipEndSpeed = 3.5f;

    private static readonly Vector3 _lowerBody = Vector3.Down * 0.5f;
    private static readonly Vector3 _upperBody = Vector3.Up * 0.5f;

    public string pullUpAnimationState = "Idle";

    /// <summary>
    /// Set by FindLedge. Until then HoldsLooseBody finds no body and answers false.
    /// </summary>
    private Collider? _ledgeCollider;
    private bool _pullingUp;
    /// <summary>
    /// Grows by 1.2 a second while pulling, so it gets from 0.8 to its limit of 2 in one second.
    /// Releasing Up doesn't lower it: the next pull goes on from the strength reached.
    /// </summary>
    private float _currentUpwardStrengthM = 0.8f;
    /// <summary>
    /// Falls from 1 to 0 in the first second after CatchSeconds, even if Up isn't held. A late pull
    /// therefore has no flip left, only the steady lift.
    /// </summary>
    private float _extraUpwardFlipForceM = 1;

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, pullUpAnimationState];

    private Vector3 Ahead => Vector3.Right * HoldDirection;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (character.FacingDirection != HoldDirection)
        {
            character.ExitState();
            return;
        }
        var isSticking = character.HandsAreSticking();
        if (time < ReachSeconds && !isSticking) ReachUp(character);
        if (ShouldLetGo(character, input, time))
        {
            LetGo(character);
            return;
        }

        var pullsUp = isSticking && input.HoldingUp();
        if (isSticking && !character.HandsAreStickingToARigidbody()) KeepHandsOnEdge(character, time);
        EaseLegs(physics, legJointFollowForceM * (pullsUp ? 8 : 1), rate: pullsUp ? 4 : 1);
        EaseSpine(physics, isSticking && !pullsUp ? 0 : 1);
        TireArms(character, physics, time);
        if (HandleButtons(character, input)) return;

        Catch(character, input, FindLedge(character), time);
        if (time <= CatchSeconds) return;
        _extraUpwardFlipForceM = Mathf.Clamp01(_extraUpwardFlipForceM - Time.Delta);
        ShowPullingUp(physics, pullsUp);
        if (pullsUp) PullUp(character, input, time);
        else if (isSticking) Dangle(character, input);
    }

    /// <summary>
    /// The order matters: the key away from the ledge counts at any time, and the check for hands
    /// that don't stick answers for good, so the checks after it can take a hold for granted.
    /// </summary>
    private bool ShouldLetGo(CharacterMovement character, CharacterInput input, float time)
    {
        if (input.HoldingDown() || (HoldDirection > 0 ? input.HoldingLeft() : input.HoldingRight())) return true;
        if (!character.HandsAreSticking()) return time > GiveUpSeconds;
        // Without the wait, a hang that begins with the feet still on the ground would end at
        // once.
        if (!input.HoldingUp() && time > CatchSeconds && IsStanding(character)) return true;
        if (input.HoldingUp() && time > EarliestArrivalSeconds && character.IsBodyAboveHands(0.2f)) return true;
        return character.HandsAreStickingToARigidbody() && HoldsLooseBody(character.Torso);
    }

    /// <summary>Returns whether the character has ground under its feet. Some ledges are so low that a hanging hero still does.</summary>
    private static bool IsStanding(CharacterMovement character) => !character.IsInAir(0.8f);

    /// <summary>Returns whether the hands hold a loose body that is falling with the character, or is being pulled up after it.</summary>
    private bool HoldsLooseBody(Rigidbody torso)
    {
        var body = _ledgeCollider == null ? null : _ledgeCollider.AttachedBody;
        // A body that has a ConfigurableJoint never counts as loose, however it moves.
        if (body == null || body.GetComponent<ConfigurableJoint>() != null) return false;
        if (torso.Velocity.Y < -2 && body.Velocity.Y < -2) return true;
        return body.Velocity.Y > 1.5f && torso.WorldCenterOfMass.Y > body.WorldCenterOfMass.Y + 0.1f;
    }

    private Collider? FindLedge(CharacterMovement character)
    {
        // The getter hands out the result of the last search, so it must directly follow
        // IsNearLedge.
        if (_ledgeCollider == null && character.IsNearLedge(Ahead, verticalOffset: 1.6f, distanceInFront: 1))
            _ledgeCollider = character.GetLastCalculatedLedgeCollider();
        return _ledgeCollider;
    }

    /// <summary>Pulls hands back to the edge if they have slid beyond it.</summary>
    private void KeepHandsOnEdge(CharacterMovement character, float time)
    {
        var holdX = character.HandsStickingToX();
        // The factor rises from 1 at the start to 7 after 1.2 seconds, so hands are drawn back
        // harder the longer the hang lasts.
        var push = (Vector3.Down * (50 * Time.Delta) - Ahead * 190) * (Mathf.Clamp(1 + 5 * time, 1, 7) * Time.Delta);
        // HoldDirection mirrors the test. With the ledge to the left (-1), a hold at 10 and a tip
        // at 9.9, the result is 0.1, so the hand is beyond the edge and is pushed back to the
        // right.
        if ((character.LeftHandTip.Position.X - holdX) * HoldDirection > 0) character.LeftHand.AddForce(push, ForceMode.Impulse);
        if ((character.RightHandTip.Position.X - holdX) * HoldDirection > 0) character.RightHand.AddForce(push, ForceMode.Impulse);
    }

    private void ShowPullingUp(CharacterPhysics physics, bool pullsUp)
    {
        // Plays a clip only on a change. Starting it in each step would keep it at its first
        // frame.
        if (pullsUp == _pullingUp) return;
        _pullingUp = pullsUp;
        physics.animator.Play(pullsUp ? pullUpAnimationState : fullBodyAnimationState, layer: 0, normalizedTime: 0);
    }

    private void PullUp(CharacterMovement character, CharacterInput input, float time)
    {
        var torso = character.Torso;
        _currentUpwardStrengthM = Mathf.Clamp(_currentUpwardStrengthM + 1.2f * Time.Delta, 0.4f, 2);
        var strength = _currentUpwardStrengthM * Time.Delta;
        // The upward part shrinks from 210 to 150 as the extra force runs out, before the strength
        // is applied.
        torso.PushAt(_lowerBody, (Vector3.Up * (_extraUpwardFlipForceM * 60 + 150) - Ahead * 30) * strength, ForceMode.Impulse);

        // A sideways key with a clear way ahead replaces the flip with a plain push over the edge.
        // If a wall is in the way, the flip goes on although the key is held.
        if (input.HoldsSideways() && IsClearAhead(character))
        {
            torso.AddForce(Ahead * (60 * Time.Delta), ForceMode.Impulse);
            return;
        }
        var flip = _extraUpwardFlipForceM * strength;
        // Pushing the lower body ahead and the upper body back turns the character over, while
        // both pushes also lift it.
        torso.PushAt(_lowerBody, (Ahead * 50 + Vector3.Up * 75) * flip, ForceMode.Impulse);
        torso.PushAt(_upperBody, (Vector3.Up * 75 - Ahead * 160) * flip, ForceMode.Impulse);
        if (time > EarliestFlipEndSeconds && torso.Velocity.Y > FlipEndSpeed && character.IsBodyAboveHands(0)) LetGo(character);
    }

    private bool IsClearAhead(CharacterMovement character) =>
        !character.IsNearWall(Ahead, 0.5f, distance: 1, sphereRadius: 0.2f)
        && !character.IsNearWall(Ahead, 0.8f, distance: 1, sphereRadius: 0.2f);

    private void Dangle(CharacterMovement character, CharacterInput input)
    {
        // The key away from the ledge has already ended the hold in ShouldLetGo, so this swings
        // toward the ledge.
        if (input.HoldsSideways()) Swing(character);
        else if (!character.HandsAreStickingToARigidbody() && AreHandsBehind(character)) SwingBack(character);
    }

    private void Swing(CharacterMovement character)
    {
        // Once the torso is tipped over, the turns change sign, and the thighs take over from the
        // lower legs.
        var isUpsideDown = character.Torso.Transform.Up.Y <= -0.2f;
        Pitch(character.Torso, isUpsideDown ? 1 : -1);
        Pitch(isUpsideDown ? character.LeftThigh : character.LeftLeg, isUpsideDown ? -0.3f : 0.3f);
        Pitch(isUpsideDown ? character.RightThigh : character.RightLeg, isUpsideDown ? -0.3f : 0.3f);
    }

    /// <summary>
    /// True if the hands are more than 0.3 behind the centre of mass. Facing right with hands at 10
    /// and the centre at 10.4, this gives -0.4 + 0.3 = -0.1.
    /// </summary>
    private bool AreHandsBehind(CharacterMovement character) =>
        (character.HandsStickingToX() - character.Torso.WorldCenterOfMass.X) * HoldDirection + 0.3f < 0;

    private void SwingBack(CharacterMovement character)
    {
        Log.Info("Swing back");
        Pitch(character.Head, 0.6f);
        Pitch(character.Torso, 3);
        Pitch(character.Spine1, 0.5f);
        Pitch(character.Spine2, 0.5f);
        Pitch(character.LeftThigh, -1);
        Pitch(character.RightThigh, -1);
    }
}
