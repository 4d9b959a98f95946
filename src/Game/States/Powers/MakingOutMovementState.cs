/*
 * Pulls a character towards the ally in attractiveUnit with physics pushes until the time is up.
 * EnterState picks the partner and the length of the embrace. On each step, RunState steers a leap
 * with Fly while _leapTime is positive and otherwise pulls the body in with Hug, and CountToKiss
 * decides at irregular intervals whether to kiss, to leap or to search again. Kiss can reach into
 * the partner's own instance of this state through BecomeAttractedTo, so the fields describe one
 * character, and two characters must not share an instance.
 */
namespace CornerOffice.States;

/// <summary>Embraces and kisses the nearest ally. If the ally does not want that, the character is embarrassed afterwards.</summary>
public sealed class MakingOutMovementState : SlowMovementMovementState
{
    private const float UsualSeconds = 4;
    private const float SearchSeconds = 0.4f;
    private const float SearchRange = 4;
    private const float LeapSeconds = 0.66f;
    private const float KissSpeed = 20;

    /// <summary>The state that is played if there is no ally.</summary>
    public CharacterMovementState fallBackState = null!;

    public string fullbodyCrawlingState = "";
    public string fullbodyLeapState = "";
    public float huggingForce = 20;
    public EffectSoundBank? kissSound;

    /// <summary>The average number of seconds between two attempts.</summary>
    public float kissRate = 0.6f;

    /// <summary>The distance between the two heads.</summary>
    public float kissRange = 0.8f;

    public CharacterMovementState[] embarressedStates = [];

    [NotAuthored] public float kissingTime;
    [NotAuthored] public Unit? attractiveUnit;

    /// <summary>
    /// Grows with time and triggers an attempt when it passes kissRate. It can go below zero after
    /// an attempt, which makes the next pause longer than kissRate.
    /// </summary>
    private float _kissCounter;
    /// <summary>
    /// Seconds left in the current leap. Zero or less means that Hug moves the character instead of
    /// Fly.
    /// </summary>
    private float _leapTime;

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, fullbodyCrawlingState, fullbodyLeapState];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        FindPartner(character);
        // The counter starts at up to 80% of kissRate, so the first attempt comes after 20% to
        // 100% of it. With 0.6, that is 0.12 to 0.6 s.
        _kissCounter = Random.Value * kissRate * 0.8f;
        // Gives an embrace of 3 to 5 seconds, drawn anew at each entry.
        kissingTime = UsualSeconds * Random.Range(0.75f, 1.25f);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (attractiveUnit != null)
        {
            if (_leapTime > 0) Fly(character, attractiveUnit);
            else Hug(character, attractiveUnit);
            character.ForceFacingDirection(Mathf.SideOf(attractiveUnit.X - character.Unit.X));
        }
        else if (time > SearchSeconds)
        {
            Log.Info("y'all ugly!");
            character.PlayMovementState(fallBackState, forceInterrupt: true);
            // The fallback has replaced this state, so the checks below must not end it or count
            // towards a kiss.
            return;
        }

        if (time > kissingTime) End(character);
        else CountToKiss(character);
    }

    public bool IsAttractedTo(CharacterMovement otherMovement) => attractiveUnit == otherMovement.Unit;

    /// <summary>
    /// Called by the partner's state after a kiss. It replaces whomever this character was
    /// attracted to and leaps at once. The first argument must be the character that runs this
    /// instance, since the leap changes its body and joints.
    /// </summary>
    public void BecomeAttractedTo(CharacterMovement thisCharacter, CharacterMovement attractiveCharacter)
    {
        Log.Info($"BecomeAttractedTo  {attractiveCharacter.Name}");
        attractiveUnit = attractiveCharacter.Unit;
        LeapTowards(thisCharacter, attractiveUnit.HeadPosition - thisCharacter.Unit.HeadPosition);
    }

    private static void PlayClip(CharacterMovement character, string clip)
    {
        if (clip.Length > 0) character.CharacterPhysics.animator.Play(clip, layer: 0, normalizedTime: 0);
    }

    /// <summary>
    /// Pushes the upper end of a body back in depth, in proportion to how far its up axis leans
    /// along Z. An upright body gets no push.
    /// </summary>
    private static void KeepInPlane(Rigidbody body) =>
        body.PushAt(Vector3.Up, Vector3.Back * (60 * body.Transform.Up.Z * Time.Delta), ForceMode.VelocityChange);

    private void FindPartner(CharacterMovement character) =>
        attractiveUnit = UnitManager.Instance.FindNearestAlly(character.Unit, character.Position, SearchRange);

    private void End(CharacterMovement character)
    {
        // The partner counts as unwilling if it is in some other state at the end. A partner that
        // makes out with someone else, or has no state, does not.
        var isRejected = attractiveUnit != null && attractiveUnit.Movement.CurrentMovementState is not (null or MakingOutMovementState);
        if (isRejected && embarressedStates.Length > 0) character.QueueMovementState(embarressedStates.ChooseRandom());
        character.ExitState();
    }

    private void Fly(CharacterMovement character, Unit partner)
    {
        _leapTime -= Time.Delta;
        // True only on the step in which the leap runs out. It swaps the leap's clip and joint
        // forces for those of the hug, and Hug takes over on the next step.
        if (_leapTime <= 0)
        {
            var physics = character.CharacterPhysics;
            PlayClip(character, fullbodyCrawlingState);
            physics.SetFacingForceM(facingDirectionM * 0.1f);
            physics.SetArmsJointForces(0.5f);
            physics.SetHeadJointForces(headJointFollowForceM);
            Log.Info("Start hugging ");
        }
        // The two pushes are equal and opposite and act on opposite ends, so they turn the torso's
        // front towards the partner rather than carry it there. The flight itself comes from the
        // single push in LeapTowards.
        var pull = (partner.Position - character.Unit.Position).Normalized * (huggingForce * Time.Delta);
        character.Torso.PushAt(Vector3.Forward, pull, ForceMode.VelocityChange);
        character.Torso.PushAt(Vector3.Back, -pull, ForceMode.VelocityChange);
    }

    private void Hug(CharacterMovement character, Unit partner)
    {
        var pull = huggingForce * Time.Delta;
        var fromHead = (partner.HeadPosition - character.Unit.HeadPosition).Normalized;
        var fromTorso = partner.HeadPosition - character.Unit.Position;
        character.Torso.PushAt(Vector3.Up, (fromHead + fromTorso.Normalized) * (pull / 2), ForceMode.VelocityChange);
        character.Head.PushAt(Vector3.Up, fromHead * pull, ForceMode.VelocityChange);
        KeepInPlane(character.Torso);
        KeepInPlane(character.Spine1);
        KeepInPlane(character.Spine2);

        // The hands aim one unit past the partner, not at the partner, so that the arms close
        // around the body.
        var behind = partner.Position + fromTorso.WithZ(0).Normalized;
        character.LeftHand.PushAt(Vector3.Up, (behind - character.LeftHandEnd.Position).Normalized * (2 * pull), ForceMode.VelocityChange);
        character.RightHand.PushAt(
            Vector3.Up, (behind - character.RightHandEnd.Position).Normalized * (2 * pull), ForceMode.VelocityChange);
    }

    private void CountToKiss(CharacterMovement character)
    {
        _kissCounter += Time.Delta;
        if (_kissCounter <= kissRate) return;
        // Takes off 0.5 to 1.5 times kissRate, which keeps the average pause at kissRate. With
        // 0.6, the next attempt follows after about 0.3 to 0.9 s.
        _kissCounter -= kissRate * (Random.Value + 0.5f);
        if (attractiveUnit == null)
        {
            FindPartner(character);
            return;
        }
        var way = attractiveUnit.HeadPosition - character.Unit.HeadPosition;
        // With a kissRange of 0.8, heads closer than 0.8 kiss, and heads between 1.23 and 1.8
        // apart cause a leap. In between and further away, nothing happens here, and the steady
        // pull of Hug has to close the gap.
        var missing = way.Magnitude - kissRange;
        if (missing < 0) Kiss(character, attractiveUnit.Movement, way.Normalized);
        else if (missing is > 0.43f and < 1) LeapTowards(character, way);
    }

    private void Kiss(CharacterMovement character, CharacterMovement partner, Vector3 direction)
    {
        var physics = character.CharacterPhysics;
        var head = character.Unit.HeadPosition;
        PlayClip(character, fullbodyCrawlingState);
        kissSound.Play(head);
        character.TalkingHead?.Talk(0.5f);
        character.Head.AddForce(direction * KissSpeed, ForceMode.VelocityChange);
        physics.SetLegJointForces(0.3f);
        physics.SetArmsJointForces(0.5f);
        physics.SetHoldUprightForce(0);
        physics.SetFacingForceM(0);
        Log.Info("Kiss ");
        EffectsController.MakeHeart(head, Vector3.Up, count: 1);
        // Without the IsAttractedTo check, each kiss would send a partner who already returns the
        // attraction into another leap.
        if (partner.CurrentMovementState is MakingOutMovementState other && !other.IsAttractedTo(character))
            other.BecomeAttractedTo(partner, character);
    }

    private void LeapTowards(CharacterMovement character, Vector3 headDiff)
    {
        var physics = character.CharacterPhysics;
        _leapTime = LeapSeconds;
        // A single push, hence no Time.Delta. With a huggingForce of 20 and a partner straight to
        // the right, it adds a speed of 12 sideways and 4 upwards.
        character.Torso.PushAt(Vector3.Up, (headDiff.Normalized * 0.6f + Vector3.Up * 0.2f) * huggingForce, ForceMode.VelocityChange);
        PlayClip(character, fullbodyLeapState);
        physics.SetMaintainHeightComponents(on: true);
        physics.SetHoldUprightForce(0);
        physics.SetFacingForceM(facingDirectionM * 1.6f);
        physics.SetArmsJointForces(1.5f);
        physics.SetLegJointForces(0.7f);
        physics.SetHeadJointForces(headJointFollowForceM * 0.4f);
        Log.Info("Leap and hug ");
    }
}
