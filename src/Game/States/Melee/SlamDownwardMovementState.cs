/*
 * Pushes the seat or the arms down until a tracked limb touches the ground, then bounces and shows
 * the impact. PerformAction puts trackers on the limbs that count and starts the striking through
 * the base class. Strike then pushes in each step and asks FindImpact, which needs both a recent
 * touch and a floor below. The trackers in _touchTrackers sit on the character's own bodies, so
 * this state must take them off again.
 */
namespace CornerOffice.States;

/// <summary>Comes down on the floor, with the seat or with both arms.</summary>
public sealed class SlamDownwardMovementState : StrikingMovementState
{
    private const int Floors = LayerMasks.Ground | LayerMasks.OneWayPlatform;
    private const float TouchMemory = 0.1f;

    /// <summary>
    /// Speed gained per second while striking, whereas bounceForce is applied once and in full at
    /// the impact.
    /// </summary>
    public Vector3 slamForce = Vector3.Down;
    public Vector3 bounceForce = Vector3.One;
    public Explosion? explosion;
    public DirectionalBlast? directionalBlast;
    /// <summary>
    /// Counts down on this instance with each impact; the one that brings it to 0 is the last.
    /// </summary>
    public int slamCount = 1;
    public bool triggerWithLegsToo;
    public bool isButtSlam;
    public bool isArmSlam;

    private readonly List<GroundTouchTracker> _touchTrackers = [];

    /// <summary>Down it goes: whatever strikes now feels for the ground.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        base.PerformAction(character, physics, data);
        // Removes trackers of an earlier call first, or the limbs would carry several.
        ClearTouchTrackers();
        // The seat takes precedence: with both kinds of slam switched on, both are pushed but the
        // torso is tracked, not the hands.
        if (isButtSlam) Track(character.Torso);
        else Track(character.LeftHand, character.RightHand);
        if (triggerWithLegsToo) Track(character.LeftLeg, character.RightLeg);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        // Without this the trackers would stay on the limbs after the state has ended.
        ClearTouchTrackers();
    }

    public void ClearTouchTrackers()
    {
        foreach (var tracker in _touchTrackers) Destroy(tracker);
        _touchTrackers.Clear();
    }

    protected override void Strike(CharacterMovement character, CharacterPhysics physics, float time)
    {
        if (isButtSlam) PushSeat(character, slamForce * Time.Delta, new(0, -0.3f, -0.1f));
        if (isArmSlam) PushArms(character, slamForce * Time.Delta);
        // Until there is an impact, a step does nothing but push.
        if (!FindImpact(character, out var ground)) return;

        Bounce(character);
        ShowImpact(character, ground + Vector3.Up * 0.05f);
        if (--slamCount > 0)
        {
            // The next PerformAction attaches new trackers, so touches from this slam cannot count
            // for the next.
            ClearTouchTrackers();
            WindUpAgain(physics, time);
        }
        else if (exitStateImmediately) character.ExitState();
        else ClearTouchTrackers();
    }

    private void Track(params ReadOnlySpan<Rigidbody> bodies)
    {
        foreach (var body in bodies)
        {
            var tracker = body.AddComponent<GroundTouchTracker>();
            tracker.SetOnlyTrackingGround(true);
            _touchTrackers.Add(tracker);
        }
    }

    private bool FindImpact(CharacterMovement character, out Vector3 point)
    {
        point = default;
        // An empty list gives false. That is how clearing the trackers after the last slam
        // prevents further impacts while the clip plays on.
        if (!_touchTrackers.Exists(static tracker => tracker.HasTouchedGroundMoreRecentlyThan(Time.Now - TouchMemory))) return false;
        // Starts half a unit above the hands, because a sphere cast misses a floor it already
        // overlaps at its start. From there it reaches about one unit below them.
        var from = isArmSlam ? character.BetweenHandsPosition + Vector3.Up * 0.5f : character.Torso.WorldCenterOfMass;
        if (!Physics.SphereCast(from, 0.1f, Vector3.Down, out var ground, 1.5f, Floors)) return false;
        point = ground.Point;
        return true;
    }

    private void Bounce(CharacterMovement character)
    {
        // Clears the sideways speed before the push, so that the sideways part of bounceForce
        // survives on the torso.
        character.Torso.Velocity = new(0, character.Torso.Velocity.Y, 0);
        if (isButtSlam) PushSeat(character, bounceForce, new(0, 0.6f, -0.1f));
        if (isArmSlam) PushArms(character, bounceForce);
    }

    private void ShowImpact(CharacterMovement character, Vector3 point)
    {
        EffectsController.CreateWhiteRing(point, Vector3.Up);
        if (explosion != null) EffectsController.SpawnExplosion(explosion, point, character);
        if (directionalBlast != null) EffectsController.MakeDirectionalBlast(directionalBlast, point, character.XZFacingDirection);
    }

    private static void PushSeat(CharacterMovement character, Vector3 push, Vector3 point) =>
        character.Torso.PushAt(point, push, ForceMode.VelocityChange);

    private static void PushArms(CharacterMovement character, Vector3 push)
    {
        // Both arms are pushed at one point of the torso, which can turn them as well as move
        // them.
        var point = character.Torso.Transform.TransformPoint(new(0, 0.3f, 0));
        character.LeftHand.AddForceAtPosition(push, point, ForceMode.VelocityChange);
        character.RightHand.AddForceAtPosition(push, point, ForceMode.VelocityChange);
    }
}
